import { report } from '@/platform/report';
import { RefusedRecord } from '../engine/codec';
import type { CompanyStore, Draft, TableName } from '../schema/tables';
import type { ServerRecord } from './toRow';

/**
 * Stores all valid records and returns their number. If a batch is rejected, it is halved until only the
 * invalid records remain. Other errors, such as a full disk, are thrown and nothing is stored.
 */
export const storeGood = <R>(
  db: CompanyStore,
  records: readonly R[],
  store: (records: readonly R[]) => void,
): number => {
  const isLast = records.length === 1;
  const refused = (error: unknown): void => {
    if (!(error instanceof RefusedRecord)) throw error;
    if (isLast) report(error, 'storing a record, which was skipped');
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

/** Returns whether all were stored. */
export const storeEach = <T extends TableName>(
  db: CompanyStore,
  table: T,
  drafts: readonly Draft<T>[],
): boolean => storeGood(db, drafts, (part) => db.upsert(table, part)) === drafts.length;

/** Converts and stores server records. Returns whether all were stored. */
export const storeRecords = <T extends TableName>(
  db: CompanyStore,
  table: T,
  records: readonly ServerRecord[],
  rowOf: (record: ServerRecord) => Draft<T>,
): boolean => storeGood(db, records, (part) => db.upsert(table, part.map(rowOf))) === records.length;
