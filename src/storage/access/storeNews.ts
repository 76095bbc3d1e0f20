import { among } from '../engine/conditions';
import { type CompanyStore, type Draft, type TableName, tables } from '../schema/tables';
import { storeGood } from './storeEach';
import type { ServerRecord } from './toRow';

type Values = Readonly<Record<string, unknown>>;

const isSame = (stored: unknown, given: unknown): boolean =>
  given === undefined || stored === given || JSON.stringify(stored) === JSON.stringify(given);

/** Whether a draft says more than its row does; the time at which it came is no news. */
const isNews = (row: Values | undefined, draft: Values): boolean =>
  !row || Object.entries(draft).some(([name, value]) => name !== 'updated_at' && !isSame(row[name], value));

/**
 * Stores what `rowOf` makes of server records that mostly repeat what is stored: reading is several times
 * as fast as writing, and who watches the table hears of real changes only.
 */
export const storeNews = <T extends TableName>(
  db: CompanyStore,
  table: T,
  key: keyof Draft<T> & string,
  records: readonly ServerRecord[],
  rowOf: (record: ServerRecord) => Draft<T>,
): boolean =>
  storeGood(db, records, (part) => {
    const drafts = part.map(rowOf);
    const keys = drafts.map((draft) => draft[key] as string | number);
    const rows: readonly Values[] = db.from(table).where(among(key, keys)).all();
    const { per } = tables[table];
    const idOf = (row: Values): string => JSON.stringify([row[key], per && row[per]]);
    const stored = new Map(rows.map((row) => [idOf(row), row]));
    db.upsert(
      table,
      drafts.filter((draft) => isNews(stored.get(idOf(draft)), draft)),
    );
  }) === records.length;
