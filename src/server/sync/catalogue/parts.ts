import { YES } from '@/foundation/constants/values';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { sendAction } from '../../action/client';
import type { Writer } from '../../writers/writer';
import type { DataSet, DownloadRequest } from '../dataSet';
import { isNone, NONE } from '../noRecords';
import { isPacked } from '../packing/packReply';
import { sendToWorker } from '../packing/sendToWorker';
import { withPlaces } from './withPlaces';

/** What the descriptions of data sets are made of. */

/** Asks by an action; `object` is what it is told beside its name and the company. */
export const byAction =
  (action: string, object?: (asked: DownloadRequest) => unknown): DataSet['ask'] =>
  (asked) =>
    sendAction<ServerRecord>(action, object ? { object: object(asked) } : {}, asked.work.client);

/** Nothing has changed only when the list is there and empty: without it the office has told nothing. */
export const asList = (value: unknown): readonly ServerRecord[] | undefined => {
  if (Array.isArray(value)) return recordsOf(value);
  return isNone(value) ? NONE : undefined;
};

/** For lists of thousands, which are read away from the page where that can be. */
export const byLargeReply =
  (action: string, object: (asked: DownloadRequest) => unknown): DataSet['ask'] =>
  (asked) =>
    sendAction<ServerRecord>(action, { object: object(asked) }, asked.work.client, { send: sendToWorker });

/** Products and prices come packed from there. */
export const storeLarge =
  (store: DataSet['store']): DataSet['store'] =>
  (work, rows, person) => {
    const packed = rows.filter(isPacked);
    for (const { rows: ready, pictures } of packed) {
      for (const address of pictures) work.pictures.add(address);
      work.db.upsertPacked(ready);
    }
    const others = rows.filter((row) => !isPacked(row));
    const outcome = others.length > 0 ? store(work, others, person) : YES;
    return packed.length > 0 ? YES : outcome;
  };

/** A list of this name in the reply's result. */
export const listIn =
  (name: string): DataSet['rowsIn'] =>
  ({ result }) =>
    asList(isNone(result) ? result : (result as ServerRecord | undefined)?.[name]);

export const resultList: DataSet['rowsIn'] = ({ result }) => asList(result);

/** For writers that need the whole reply at once, when its result holds what counts. */
export const wholeReply =
  (isGood: (result: ServerRecord) => unknown): DataSet['rowsIn'] =>
  (reply) => {
    const good = typeof reply.result === 'object' && reply.result && isGood(reply.result as ServerRecord);
    if (good === NONE) return NONE;
    return good ? [reply] : undefined;
  };

export const by =
  (write: Writer): DataSet['store'] =>
  (work, rows) =>
    write(work.db, rows, work.salesperson);

export const withPictures =
  (field: string, write: Writer): DataSet['store'] =>
  (work, rows) =>
    write(
      work.db,
      rows.map((row) => withPlaces(work.pictures, row, field)),
      work.salesperson,
    );
