import { NO, type YesNo } from '@/foundation/constants/values';
import { storeGood } from '@/storage/access/storeEach';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Draft, TableName } from '@/storage/schema/tables';
import { yesNo } from '../replyFlags';

/**
 * Stores a list from the server for a salesperson. The database is passed as a parameter, because downloads
 * continue after the user switches companies. Throws if it can't write at all.
 */
export type Writer = (db: CompanyStore, list: unknown, salesperson: number) => YesNo;

/** Single invalid records are skipped, but a list without any valid record counts as a failure. */
export const outcomeOfList = (given: readonly unknown[], stored: number): YesNo =>
  yesNo(stored > 0 || given.length === 0);

/** Creates a writer for one table. It skips invalid records and those without the `needs` field. */
export const writerOf =
  <T extends TableName>(table: T, rowOf: (record: ServerRecord) => Draft<T>, needs?: string): Writer =>
  (db, list) => {
    const given = recordsOf(list);
    const records = given.filter((record) => !needs || record[needs]);
    return outcomeOfList(
      given,
      storeGood(db, records, (part) => db.upsert(table, part.map(rowOf))),
    );
  };

export interface Reply {
  readonly result?: unknown;
}

/** Reads a list by name from the reply's result. */
export const inResult =
  (name: string) =>
  ({ result }: Reply): unknown =>
    recordsOf([result])[0]?.[name];

/** Creates a function that stores a list for the current user. `listOf` extracts it from a reply. */
export const intoActiveDB =
  <Given = unknown>(write: Writer, listOf: (given: Given) => unknown = (given) => given) =>
  (given: Given): Promise<YesNo> => {
    const salesperson = activeSalesperson();
    return withCompanyDB((db) => write(db, listOf(given), salesperson), NO);
  };
