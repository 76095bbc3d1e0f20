import { among, type Condition, not } from '@/storage/engine/conditions';
import { type FieldOf, type TableName, tables } from '@/storage/schema/tables';
import type { Job } from './Job';
import type { Work } from './work';

/**
 * Downloads a table again and deletes the rows matching the conditions that weren't downloaded. All rows are
 * kept if the download fails or returns none. Returns whether it succeeded.
 */
export const replaceRows = async <T extends TableName>(
  work: Work,
  table: T,
  download: Job,
  ...within: readonly Condition<FieldOf<T>>[]
): Promise<boolean> => {
  const written = new Set<string | number>();
  const stopWatching = work.db.onChange(table, ({ inserted, modified }) => {
    for (const key of [...inserted, ...modified]) if (key !== null) written.add(key);
  });
  const ending = await download.run(work, { full: true, quiet: true }).finally(stopWatching);
  if (ending === 'failed') return false;
  const { key } = tables[table];
  if (written.size > 0 && key !== null) {
    const others = not(among(key as FieldOf<T>, [...written]));
    work.db
      .from(table)
      .where(...within, others)
      .delete();
  }
  return true;
};
