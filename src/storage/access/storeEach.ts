import { report } from '@/platform/report';
import { RefusedRecord } from '../engine/codec';
import type { CompanyStore, Draft, TableName } from '../schema/tables';
import type { ServerRecord } from './toRow';

/**
 * Stores records of which some may be refused: they are halved until the refused ones stand alone, so
 * that the others still travel together. Answers how many were stored. What is no fault of a record,
 * such as a full disk, is thrown and leaves nothing stored.
 */
export const storeGood = <R>(
  db: CompanyStore,
  records: readonly R[],
  store: (records: readonly R[]) => void,
): number => {
  const isLast = records.length === 1;
  const refused = (error: unknown): void => {
    if (!(error instanceof RefusedRecord)) throw error;
    if (isLast) report(error, 'storing a record, which was passed over');
  };
  return db.write(() => {
    if (records.length === 0 || db.attempt(() => store(records), refused)) return records.length;
    if (isLast) return 0;
    const half = Math.ceil(records.length / 2);
    return [records.slice(0, half), records.slice(half)]
      .map((part) => storeGood(db, part, store))
      .reduce((sum, stored) => sum + stored, 0);
  });
};

/** Answers whether all were stored. */
export const storeEach = <T extends TableName>(
  db: CompanyStore,
  table: T,
  drafts: readonly Draft<T>[],
): boolean => storeGood(db, drafts, (part) => db.upsert(table, part)) === drafts.length;

/** Stores what `rowOf` makes of server records; answers whether all were stored. */
export const storeRecords = <T extends TableName>(
  db: CompanyStore,
  table: T,
  records: readonly ServerRecord[],
  rowOf: (record: ServerRecord) => Draft<T>,
): boolean => storeGood(db, records, (part) => db.upsert(table, part.map(rowOf))) === records.length;
