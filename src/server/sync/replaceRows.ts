import { among, type Condition, not } from '@/storage/engine/conditions';
import type { Key } from '@/storage/engine/Store';
import { type CompanyStore, type FieldOf, type TableName, tables } from '@/storage/schema/tables';
import type { Job } from './Job';
import type { Work } from './work';

const isKey = (key: Key): key is string | number => key !== null;

/** Notes what is written to a table. `dropOthers` ends that and deletes the other rows. */
const watchWritten = <T extends TableName>(
  db: CompanyStore,
  table: T,
  within: readonly Condition<FieldOf<T>>[],
) => {
  const written = new Set<Key>();
  const stop = db.onChange(table, ({ inserted, modified }) => {
    for (const key of [...inserted, ...modified]) written.add(key);
  });
  const dropOthers = (): void => {
    const { key } = tables[table];
    if (written.size === 0 || key === null) return;
    const others = not(among(key as FieldOf<T>, [...written].filter(isKey)));
    db.from(table)
      .where(...within, others)
      .delete();
  };
  return { stop, dropOthers };
};

/**
 * Downloads tables anew and then drops those of their rows, within the conditions, that did not come
 * again. When the download fails, all stay; a table for which nothing came keeps its rows. Answers whether
 * it succeeded.
 */
export const replaceRows = async <T extends TableName>(
  work: Work,
  names: readonly T[],
  download: Job,
  ...within: readonly Condition<FieldOf<T>>[]
): Promise<boolean> => {
  const watches = names.map((table) => watchWritten(work.db, table, within));
  const ending = await download.run(work, { full: true, quiet: true }).finally(() => {
    for (const { stop } of watches) stop();
  });
  if (ending === 'failed') return false;
  work.db.write(() => {
    for (const { dropOthers } of watches) dropOthers();
  });
  return true;
};
