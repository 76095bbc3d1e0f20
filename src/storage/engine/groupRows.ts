import type { SqlValue } from '@/platform/sqlTypes';
import { encode, RefusedRecord } from './codec';
import { fold } from './fields';
import type { Column, TableInfo } from './tableInfo';

export type Draft = Readonly<Record<string, unknown>>;

/** Consecutive records with the same fields, and their values in the order of `given`. */
export interface Group {
  /** One flag for each of the table's fields. */
  readonly isGiven: readonly boolean[];
  readonly given: readonly Column[];
  readonly rows: SqlValue[][];
}

/** Writes the records of link lists and returns a JSON list of row ids for each. */
export type LinkRows = (table: string, lists: readonly (readonly Draft[])[]) => string[];

/** Writes the linked records of one column for all drafts together. */
const linksOf = (
  { name, field }: Column,
  drafts: readonly Draft[],
  linkRows: LinkRows,
): Map<Draft, SqlValue> => {
  const given = drafts.filter((draft) => draft[name] !== undefined);
  const lists = given.map((draft) => {
    const list = draft[name];
    if (!Array.isArray(list)) throw new RefusedRecord(`${name} must be a list`);
    return list as readonly Draft[];
  });
  const isEmpty = lists.every((list) => list.length === 0);
  const places = isEmpty ? lists.map(() => '[]') : linkRows(field.of ?? '', lists);
  return new Map(given.map((draft, index) => [draft, places[index] ?? '[]']));
};

export const groupByFields = (info: TableInfo, drafts: readonly Draft[], linkRows: LinkRows): Group[] => {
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

export const withFolded = (columns: readonly Column[], values: readonly SqlValue[]): SqlValue[] => {
  if (!columns.some((column) => column.searched)) return values as SqlValue[];
  const folded: SqlValue[] = [];
  columns.forEach((column, index) => {
    const value = values[index];
    if (column.searched) folded.push(typeof value === 'string' ? fold(value) : null);
  });
  return [...values, ...folded];
};

/** The columns of an insert: the given ones, then the others with their defaults. */
export const columnsOf = (info: TableInfo, given: readonly Column[]): Column[] => [
  ...given,
  ...info.columns.filter((column) => !given.includes(column)),
];

/** A required column that is not given. */
export const missingColumn = (info: TableInfo, { given }: Group): Column | undefined =>
  info.columns.find((column) => column.initial === undefined && !given.includes(column));

/** Complete rows for an insert, followed by their folded texts. */
export const wholeRows = (info: TableInfo, { given, rows }: Group): SqlValue[][] => {
  const columns = columnsOf(info, given);
  const initials = columns.slice(given.length).map((column) => column.initial as SqlValue);
  return rows.map((values) => withFolded(columns, initials.length === 0 ? values : [...values, ...initials]));
};
