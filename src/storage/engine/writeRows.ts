import type { SqlDatabase, SqlValue } from '@/platform/sqlTypes';
import { encode, RefusedRecord } from './codec';
import { foldedColumn, quoted } from './conditions';
import { fold } from './fields';
import type { Column, TableInfo } from './tableInfo';

/**
 * Writing records into one table. Records that bring the same fields share a statement: a few are
 * bound value by value, many travel as one JSON text unless the engine has a quicker way.
 */

export type Draft = Readonly<Record<string, unknown>>;

/** Neighbouring records that bring the same fields, with their values in the order of `given`. */
interface Group {
  /** For each of the table's fields. */
  readonly isGiven: readonly boolean[];
  readonly given: readonly Column[];
  readonly rows: SqlValue[][];
}

const FEW = 3;
const MANY = 5000;

/** Writes the records of link lists; answers the places of their rows, list by list. */
export type LinkRows = (table: string, lists: readonly (readonly Draft[])[]) => string[];

/** What the records bring for one column of links; the lists of all of them are written together. */
const linksOf = (
  { name, field }: Column,
  drafts: readonly Draft[],
  linkRows: LinkRows,
): Map<Draft, SqlValue> => {
  const given = drafts.filter((draft) => draft[name] !== undefined);
  const lists = given.map((draft) => {
    const list = draft[name];
    if (!Array.isArray(list)) throw new RefusedRecord(`${name} takes a list`);
    return list as readonly Draft[];
  });
  const isEmpty = lists.every((list) => list.length === 0);
  const places = isEmpty ? lists.map(() => '[]') : linkRows(field.of ?? '', lists);
  return new Map(given.map((draft, index) => [draft, places[index] ?? '[]']));
};

const groupByFields = (info: TableInfo, drafts: readonly Draft[], linkRows: LinkRows): Group[] => {
  const groups: Group[] = [];
  const links = new Map(
    info.columns
      .filter((column) => column.field.of)
      .map((column) => [column.name, linksOf(column, drafts, linkRows)]),
  );
  const startGroup = (draft: Draft): Group => {
    const isGiven = info.columns.map(({ name }) => draft[name] !== undefined);
    const group = { isGiven, given: info.columns.filter((_, index) => isGiven[index]), rows: [] };
    groups.push(group);
    return group;
  };
  const fits = (draft: Draft, { isGiven }: Group): boolean =>
    info.columns.every(({ name }, index) => (draft[name] !== undefined) === isGiven[index]);
  for (const draft of drafts) {
    const last = groups.at(-1);
    const group = last && fits(draft, last) ? last : startGroup(draft);
    const values = group.given.map(({ name, field }) =>
      field.of ? (links.get(name)?.get(draft) ?? '[]') : encode(name, field, draft[name]),
    );
    group.rows.push(values);
  }
  return groups;
};

const withFolded = (columns: readonly Column[], values: readonly SqlValue[]): SqlValue[] => {
  if (!columns.some((column) => column.searched)) return values as SqlValue[];
  const folded: SqlValue[] = [];
  columns.forEach((column, index) => {
    const value = values[index];
    if (column.searched) folded.push(typeof value === 'string' ? fold(value) : null);
  });
  return [...values, ...folded];
};

const withFoldedNames = (columns: readonly Column[]): string[] => [
  ...columns.map((column) => quoted(column.name)),
  ...columns.filter((column) => column.searched).map((column) => quoted(foldedColumn(column.name))),
];

const updatesOf = (info: TableInfo, given: readonly Column[]): string => {
  const names = withFoldedNames(given.filter((column) => !info.unique.includes(column.name)));
  const sets = names.map((name) => `${name} = excluded.${name}`).join(', ');
  // A row that brings its key alone changes nothing but has to be found.
  return sets || `${quoted(info.key ?? '')} = ${quoted(info.key ?? '')}`;
};

const conflictSql = (info: TableInfo, given: readonly Column[]): string => {
  if (info.key === null) return '';
  const updates = updatesOf(info, given);
  const onKey = ` ON CONFLICT(${info.unique.map(quoted).join(', ')}) DO UPDATE SET ${updates}`;
  // The one row without a key value is guarded by an index of its own.
  return info.byName.get(info.key)?.field.optional ? `${onKey} ON CONFLICT DO UPDATE SET ${updates}` : onKey;
};

const insertRows = (database: SqlDatabase, info: TableInfo, group: Group, replace: boolean): void => {
  const initial = info.columns.filter((column) => !group.given.includes(column));
  const columns = [...group.given, ...initial];
  const initials = initial.map((column) => column.initial as SqlValue);
  const names = withFoldedNames(columns);
  const conflict = replace ? conflictSql(info, group.given) : '';
  const head = `INSERT INTO ${quoted(info.name)} (${names.join(', ')})`;
  const complete = (values: SqlValue[]): SqlValue[] =>
    withFolded(columns, initials.length === 0 ? values : [...values, ...initials]);

  const single = `${head} VALUES (${names.map(() => '?').join(', ')})${conflict}`;
  if (group.rows.length <= FEW) {
    for (const values of group.rows) database.run(single, complete(values));
    return;
  }
  if (database.runEach) {
    database.runEach(single, group.rows.map(complete));
    return;
  }
  const picked = names.map((_, index) => `value ->> ${index}`).join(', ');
  const sql = `${head} SELECT ${picked} FROM json_each(?) WHERE 1${conflict}`;
  database.run(sql, [JSON.stringify(group.rows.map(complete))]);
};

/** Records that lack a required field can only change rows that are there already. */
const updateRows = (database: SqlDatabase, info: TableInfo, group: Group, missing: Column): void => {
  const keyAt = group.given.findIndex((column) => column.name === info.key);
  const names = withFoldedNames(group.given);
  const sets = names.map((name) => `${name} = ?`).join(', ');
  const sql = `UPDATE ${quoted(info.name)} SET ${sets} WHERE ${quoted(info.key ?? '')} IS ?`;
  for (const values of group.rows) {
    const key = values[keyAt];
    const changed = key === undefined ? 0 : database.run(sql, [...withFolded(group.given, values), key]);
    if (changed === 0) throw new RefusedRecord(`${info.name}: a new row needs ${missing.name}`);
  }
};

const writePart = (
  database: SqlDatabase,
  info: TableInfo,
  drafts: readonly Draft[],
  linkRows: LinkRows,
  replace: boolean,
): void => {
  for (const group of groupByFields(info, drafts, linkRows)) {
    const missing = info.columns.find(
      (column) => column.initial === undefined && !group.given.includes(column),
    );
    if (!missing) insertRows(database, info, group, replace);
    else if (replace) updateRows(database, info, group, missing);
    else throw new RefusedRecord(`${info.name}: a new row needs ${missing.name}`);
  }
};

/** Part by part: copies of all rows at once would fill the memory. */
export const writeRows = (
  database: SqlDatabase,
  info: TableInfo,
  drafts: readonly Draft[],
  linkRows: LinkRows,
  replace: boolean,
): void => {
  for (let from = 0; from < drafts.length; from += MANY) {
    writePart(database, info, drafts.slice(from, from + MANY), linkRows, replace);
  }
};

/** Changes given fields of the rows that the WHERE text picks. */
export const patchRows = (
  database: SqlDatabase,
  info: TableInfo,
  patch: Draft,
  linkRows: LinkRows,
  where: string,
  whereValues: readonly SqlValue[],
): number => {
  const [group] = groupByFields(info, [patch], linkRows);
  if (!group || group.given.length === 0) return 0;
  const sets = withFoldedNames(group.given)
    .map((name) => `${name} = ?`)
    .join(', ');
  const values = withFolded(group.given, group.rows[0] ?? []);
  return database.run(`UPDATE ${quoted(info.name)} SET ${sets} WHERE ${where}`, [...values, ...whereValues]);
};
