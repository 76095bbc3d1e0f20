import type { CompanyStore, Draft, TableName } from '../schema/tables';

/** Stores records of which some may be refused: the others are kept. Answers whether all were stored. */
export const storeEach = <T extends TableName>(
  db: CompanyStore,
  table: T,
  drafts: readonly Draft<T>[],
): boolean =>
  db.write(() => {
    if (db.attempt(() => db.upsert(table, drafts))) return true;
    const warn = (error: unknown): void => console.warn(`[VTv2] ${table}`, error);
    return drafts.map((draft) => db.attempt(() => db.upsert(table, draft), warn)).every(Boolean);
  });
