import { among } from '../engine/conditions';
import { type CompanyStore, type Draft, type TableName, tables } from '../schema/tables';
import { storeGood } from './storeEach';
import type { ServerRecord } from './toRow';

type Values = Readonly<Record<string, unknown>>;

const isSame = (stored: unknown, given: unknown): boolean =>
  given === undefined || stored === given || JSON.stringify(stored) === JSON.stringify(given);

/**
 * Converts server records and stores only those that changed. Reading is several times as fast as writing,
 * and listeners are notified only of real changes.
 */
export const storeChanged = <T extends TableName>(
  db: CompanyStore,
  table: T,
  key: keyof Draft<T> & string,
  records: readonly ServerRecord[],
  rowOf: (record: ServerRecord) => Draft<T>,
): boolean =>
  storeGood(db, records, (part) => {
    const drafts = part.map(rowOf);
    // All drafts have the same fields. `updated_at` is the time of arrival and always differs.
    const fields = Object.keys(drafts[0] ?? {}).filter((name) => name !== 'updated_at');
    const keys = drafts.map((draft) => draft[key] as string | number);
    const rows: readonly Values[] = db
      .from(table)
      .where(among(key, keys))
      .pick(...(fields as (keyof Draft<T> & string)[]));
    const { per } = tables[table];
    const idOf = (row: Values): string => JSON.stringify([row[key], per && row[per]]);
    const stored = new Map(rows.map((row) => [idOf(row), row]));
    const isNews = (draft: Values): boolean => {
      const row = stored.get(idOf(draft));
      return !row || fields.some((name) => !isSame(row[name], draft[name]));
    };
    db.upsert(table, drafts.filter(isNews));
  }) === records.length;
