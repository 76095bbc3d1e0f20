import { isObject } from '@/foundation/TypeChecks';
import { report } from '@/platform/report';
import type { Key } from '@/storage/engine/Store';
import { type CompanyStore, type Draft, type TableName, tables } from '@/storage/schema/tables';

/** Copies a row with its linked rows, so that it isn't treated as a row of the other database. */
const copyOf = (row: object): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(row).map(([name, value]) => [
      name,
      Array.isArray(value) ? value.map((entry) => (isObject(entry) ? copyOf(entry) : entry)) : value,
    ]),
  );

const copyTable = <T extends TableName>(from: CompanyStore, to: CompanyStore, table: T): void => {
  const { key } = tables[table];
  // Rows without a key are copied with the rows that link to them.
  if (key === null) return;
  const rows = from.from(table).all().map(copyOf);
  const missing = rows.filter((row) => !to.get(table, row[key] as Key));
  to.upsert(table, missing as Draft<T>[]);
};

/** Copies the rows whose keys are missing in the other database. Tables that can't be copied are skipped. */
export const copyMissingRows = (from: CompanyStore, to: CompanyStore, names: readonly TableName[]): void =>
  to.write(() => {
    for (const table of names) {
      to.attempt(
        () => copyTable(from, to, table),
        (error) => report(error, `copying rows of ${table}`),
      );
    }
  });
