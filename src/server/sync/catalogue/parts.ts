import { YES } from '@/foundation/constants/values';
import { isList, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { sendAction } from '../../action/client';
import type { Writer } from '../../writers/writer';
import type { DataSet, DownloadRequest } from '../dataSet';
import { isNone, NONE } from '../noRecords';
import { isPacked } from '../packing/packReply';
import { sendToWorker } from '../packing/sendToWorker';
import { withPlaces } from './withPlaces';

/** Building blocks for data sets. */

/** Requests an action; `object` is sent besides its name and the company. */
export const byAction =
  (action: string, object?: (asked: DownloadRequest) => unknown): DataSet['request'] =>
  (asked) =>
    sendAction<ServerRecord>(action, object ? { object: object(asked) } : {}, asked.work.client);

/** Only an empty list means that there are no changes. If the list is missing, the reply is invalid. */
export const asList = (value: unknown): readonly ServerRecord[] | undefined => {
  if (isList(value)) return recordsOf(value);
  return isNone(value) ? NONE : undefined;
};

/** For lists of thousands of records. In browsers, a worker reads them. */
export const byLargeReply =
  (action: string, object: (asked: DownloadRequest) => unknown): DataSet['request'] =>
  (asked) =>
    sendAction<ServerRecord>(action, { object: object(asked) }, asked.work.client, {
      send: sendToWorker,
      signal: asked.work.watchdog.signal,
    });

/** Products and prices from the worker are already packed. */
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

/** The list with this name in the reply's result. Without any rows, some servers send [] for the result. */
export const listIn =
  (name: string): DataSet['rowsIn'] =>
  ({ result }) => {
    if (isNone(result) || (Array.isArray(result) && result.length === 0)) return NONE;
    return asList((result as ServerRecord | undefined)?.[name]);
  };

export const resultList: DataSet['rowsIn'] = ({ result }) => asList(result);

/** For writers that need the whole reply. `isGood` checks that its result is complete. */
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
