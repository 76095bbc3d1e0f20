import { RefusedRecord } from '../engine/codec';
import type { CompanyStore, Draft, TableName } from '../schema/tables';
import type { ServerRecord } from './toRow';

/**
 * Stores records of which some may be refused: they are halved until the refused ones stand alone, so
 * that the others still travel together. Answers whether all were stored. What is no fault of a record,
 * such as a full disk, is thrown and leaves nothing stored.
 */
export const storeGood = <R>(
  db: CompanyStore,
  records: readonly R[],
  store: (records: readonly R[]) => void,
): boolean => {
  const isLast = records.length === 1;
  const refused = (error: unknown): void => {
    if (!(error instanceof RefusedRecord)) throw error;
    if (isLast) console.warn('[VTv2] passed over:', error.message);
  };
  return db.write(() => {
    if (records.length === 0 || db.attempt(() => store(records), refused)) return true;
    if (isLast) return false;
    const half = Math.ceil(records.length / 2);
    return [records.slice(0, half), records.slice(half)]
      .map((part) => storeGood(db, part, store))
      .every(Boolean);
  });
};

export const storeEach = <T extends TableName>(
  db: CompanyStore,
  table: T,
  drafts: readonly Draft<T>[],
): boolean => storeGood(db, drafts, (part) => db.upsert(table, part));

/** Stores what `rowOf` makes of server records. */
export const storeRecords = <T extends TableName>(
  db: CompanyStore,
  table: T,
  records: readonly ServerRecord[],
  rowOf: (record: ServerRecord) => Draft<T>,
): boolean => storeGood(db, records, (part) => db.upsert(table, part.map(rowOf)));
