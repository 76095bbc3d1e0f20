import { among, type Condition, not } from '@/storage/engine/conditions';
import type { Key } from '@/storage/engine/Store';
import { type CompanyStore, type TableName, tables } from '@/storage/schema/tables';

const isKey = (key: Key): key is string | number => key !== null;

/**
 * Downloads a table in full and then drops those of its rows, within the conditions, that did not come
 * again. When the download fails or brings nothing, all stay.
 */
export const replaceRows = async (
  db: CompanyStore,
  table: TableName,
  download: () => Promise<boolean>,
  ...within: readonly Condition[]
): Promise<boolean> => {
  // A table without a date is downloaded from its beginning.
  db.from('updateLog').where({ table }).delete();
  const written = new Set<Key>();
  const stop = db.onChange(table, ({ inserted, modified }) => {
    for (const key of [...inserted, ...modified]) written.add(key);
  });
  const isStored = await download().finally(stop);
  const { key } = tables[table];
  if (isStored && written.size > 0 && key !== null) {
    db.from(table)
      .where(...within, not(among(key, [...written].filter(isKey))))
      .delete();
  }
  return isStored;
};
