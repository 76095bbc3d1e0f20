import { NO, type YesNo } from '@/foundation/constants/values';
import { storeGood } from '@/storage/access/storeEach';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Draft, TableName } from '@/storage/schema/tables';
import { yesNo } from '../verdicts';

/**
 * Stores a page of what the back office sends for a salesperson, in the database it is given: a download
 * goes on while the user moves to another company. It throws when it can't write at all.
 */
export type Writer = (db: CompanyStore, list: unknown, salesperson: number) => YesNo;

/** One odd record never spoils a list, but a list of which nothing could be stored is no success. */
export const outcomeOfList = (given: readonly unknown[], stored: number): YesNo =>
  yesNo(stored > 0 || given.length === 0);

/** A writer of one table. Entries without the `needs` field are passed over, and so are refused ones. */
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

export const resultOf = ({ result }: Reply): unknown => result;

/** The list that a reply's result holds under a name. */
export const inResult =
  (name: string) =>
  ({ result }: Reply): unknown =>
    recordsOf([result])[0]?.[name];

/** Stores a list, or the one that `listOf` finds in a reply, for whoever is at work when it is called. */
export const intoActiveDB =
  <Given = unknown>(write: Writer, listOf: (given: Given) => unknown = (given) => given) =>
  (given: Given): Promise<YesNo> => {
    const salesperson = activeSalesperson();
    return withCompanyDB((db) => write(db, listOf(given), salesperson), NO);
  };
