import { get_device_file_path } from '@/foundation/helper/paths';
import { asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { sendAction } from '../../action/client';
import type { Writer } from '../../writers/writer';
import type { DataSet, DownloadRequest } from '../dataSet';
import type { Work } from '../work';

/** What the descriptions of data sets are made of. */

/** Asks by an action; `object` is what it is told beside its name and the company. */
export const byAction =
  (action: string, object?: (asked: DownloadRequest) => unknown): DataSet['ask'] =>
  (asked) =>
    sendAction<ServerRecord>(action, object ? { object: object(asked) } : {}, asked.work.client);

/** Nothing has changed only when the list is there and empty: without it the office has told nothing. */
export const asList = (value: unknown): ServerRecord[] | undefined =>
  Array.isArray(value) ? recordsOf(value) : undefined;

/** A list of this name in the reply's result. */
export const listIn =
  (name: string): DataSet['rowsIn'] =>
  ({ result }) =>
    asList((result as ServerRecord | null | undefined)?.[name]);

export const resultList: DataSet['rowsIn'] = ({ result }) => asList(result);

/** For writers that need the whole reply at once, when its result holds what counts. */
export const wholeReply =
  (isGood: (result: ServerRecord) => unknown): DataSet['rowsIn'] =>
  (reply) =>
    typeof reply.result === 'object' && reply.result && isGood(reply.result as ServerRecord)
      ? [reply]
      : undefined;

export const by =
  (write: Writer): DataSet['store'] =>
  (work, rows) =>
    write(work.db, rows, work.salesperson);

/** The record names the places where its pictures will be kept, instead of their addresses. */
export const withPlaces = (work: Work, record: ServerRecord, ...fields: readonly string[]): ServerRecord => {
  const places: Record<string, string> = {};
  for (const field of fields) {
    const address = asText(record[field]);
    if (address) work.pictures.add(address);
    places[field] = get_device_file_path(address);
  }
  return { ...record, ...places };
};

export const withPictures =
  (field: string, write: Writer): DataSet['store'] =>
  (work, rows) =>
    write(
      work.db,
      rows.map((row) => withPlaces(work, row, field)),
      work.salesperson,
    );
