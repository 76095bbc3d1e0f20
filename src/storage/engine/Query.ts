import type { SqlValue } from '@/platform/sqlTypes';
import {
  all,
  any,
  type Condition,
  eq,
  fieldOf,
  type Plain,
  quoted,
  type StoredValues,
  whereSql,
} from './conditions';
import type { DraftOf, LinkField, RowOf, Schema, TableName } from './fields';
import type { Snapshot } from './readRows';
import type { TableInfo } from './tableInfo';

export interface QuerySource {
  info(table: string): TableInfo;
  read(
    info: TableInfo,
    fields: readonly string[] | null,
    sql: string,
    values: readonly SqlValue[],
  ): Snapshot[];
  column(sql: string, values: readonly SqlValue[]): SqlValue[];
  patch(info: TableInfo, patch: object, where: string, values: readonly SqlValue[]): number;
  remove(info: TableInfo, where: string, values: readonly SqlValue[]): number;
}

interface Shape {
  readonly conditions: readonly Condition[];
  readonly order: readonly string[];
  readonly distinct: readonly string[];
  readonly limit?: number;
  readonly skip?: number;
}

/** Matches no row; stands for a value that is missing at run time. */
const NOTHING: Condition = any();

const matching = (match: object): Condition[] =>
  Object.entries(match).map(([field, value]) => (value === undefined ? NOTHING : eq(field, value)));

const EVERYTHING: Shape = { conditions: [], order: [], distinct: [] };

type FieldName<S extends Schema, T extends TableName<S>> = keyof S[T]['fields'] & string;

type Match<S extends Schema, T extends TableName<S>> = {
  readonly [F in keyof S[T]['fields']]?: RowOf<S, T>[F] extends Plain ? RowOf<S, T>[F] : never;
};

/** Rejects values that may be undefined: without the condition the query would match all rows. */
type Known<M> = { readonly [F in keyof M]: undefined extends M[F] ? never : unknown };

/** The table that a list of links points to; `never` for other fields. */
type Linked<S extends Schema, T extends TableName<S>, F extends keyof S[T]['fields']> =
  S[T]['fields'][F] extends LinkField<infer Of> ? Of & TableName<S> : never;

/**
 * An immutable query: each call returns a new one, and nothing is read before `all`, `pick`, `count` and the
 * like. Unsorted rows come in insertion order.
 */
export class Query<S extends Schema, T extends TableName<S>> {
  constructor(
    private readonly source: QuerySource,
    private readonly info: TableInfo,
    private readonly shape: Shape = EVERYTHING,
  ) {}

  private with(change: Partial<Shape>): Query<S, T> {
    return new Query(this.source, this.info, { ...this.shape, ...change });
  }

  where<M extends Match<S, T>>(match: M & Known<M>): Query<S, T>;
  where(...conditions: readonly Condition<FieldName<S, T>>[]): Query<S, T>;
  where(...given: readonly (Condition<FieldName<S, T>> | Match<S, T>)[]): Query<S, T> {
    const conditions = given.flatMap((part): Condition[] =>
      'test' in part && typeof part.test === 'string' ? [part as Condition] : matching(part),
    );
    return this.with({ conditions: [...this.shape.conditions, ...conditions] });
  }

  /** Keeps rows whose list `field` contains a row that matches all conditions. */
  having<F extends FieldName<S, T>, M extends Match<S, Linked<S, T, F>>>(
    field: F,
    match: M & Known<M>,
    ...conditions: readonly Condition<FieldName<S, Linked<S, T, F>>>[]
  ): Query<S, T> {
    const { of } = fieldOf(this.info.table, field);
    if (!of) throw new Error(`${field} is not a list of links`);
    const linked = new Query<S, Linked<S, T, F>>(this.source, this.source.info(of));
    const values: SqlValue[] = [];
    const where = linked.with({ conditions: [...matching(match), ...conditions] }).whereText(values);
    return this.where({ test: 'lists', field, where, values });
  }

  /** Repeated calls add further sort fields. */
  sort(field: FieldName<S, T>, direction: 'up' | 'down' = 'up'): Query<S, T> {
    fieldOf(this.info.table, field);
    return this.with({
      order: [...this.shape.order, `${quoted(field)} ${direction === 'up' ? 'ASC' : 'DESC'}`],
    });
  }

  /** Keeps the first of the rows that are equal in all these fields. */
  distinct(...fields: readonly FieldName<S, T>[]): Query<S, T> {
    return this.with({ distinct: fields });
  }

  /** The rows that are listed in `field` of these rows. */
  linked<F extends FieldName<S, T>>(field: F): Query<S, Linked<S, T, F>> {
    const { of } = fieldOf(this.info.table, field);
    if (!of) throw new Error(`${field} is not a list of links`);
    const values: SqlValue[] = [];
    const lists = `SELECT ${quoted(field)} AS list FROM ${quoted(this.info.name)} WHERE ${this.picked(values)}`;
    const select = `SELECT link.value FROM (${lists}), json_each(list) AS link`;
    const placed: Condition = { test: 'placed', select, values };
    return new Query(this.source, this.source.info(of), { ...EVERYTHING, conditions: [placed] });
  }

  limit(count: number, skip = 0): Query<S, T> {
    return this.with({ limit: count, skip });
  }

  all(): RowOf<S, T>[] {
    return this.read(null) as RowOf<S, T>[];
  }

  pick<F extends FieldName<S, T>>(...fields: readonly F[]): Pick<RowOf<S, T>, F>[] {
    return this.read(fields) as Pick<RowOf<S, T>, F>[];
  }

  /** Like `pick`, in parts of `size` rows, each of which is read when its function is called. */
  parts<F extends FieldName<S, T>>(size: number, ...fields: readonly F[]): (() => Pick<RowOf<S, T>, F>[])[] {
    const values: SqlValue[] = [];
    const places = this.source.column(`SELECT _row ${this.tail(values)}`, values);
    const { order } = this.shape;
    return Array.from({ length: Math.ceil(places.length / size) }, (_, part) => () => {
      const own = JSON.stringify(places.slice(part * size, (part + 1) * size));
      const placed: Condition = { test: 'placed', select: 'SELECT value FROM json_each(?)', values: [own] };
      return this.with({ ...EVERYTHING, order, limit: undefined, conditions: [placed] }).pick(...fields);
    });
  }

  first(): RowOf<S, T> | undefined {
    return this.limit(1, this.shape.skip).all()[0];
  }

  /** Reverses the insertion order. */
  backwards(): Query<S, T> {
    return this.with({ order: ['_row DESC'] });
  }

  /** The last row in insertion order. */
  last(): RowOf<S, T> | undefined {
    return this.backwards().first();
  }

  /**
   * What these rows have in the fields, for a further query by `among` or `sameAsStored`: thousands need not be read
   * for it.
   */
  valuesOf(...fields: readonly FieldName<S, T>[]): StoredValues {
    for (const field of fields) fieldOf(this.info.table, field);
    const values: SqlValue[] = [];
    return { select: `SELECT ${fields.map(quoted).join(', ')} ${this.tail(values)}`, values };
  }

  count(): number {
    const values: SqlValue[] = [];
    return Number(this.source.column(`SELECT count(*) FROM (SELECT 1 ${this.tail(values)})`, values)[0]);
  }

  exists(): boolean {
    return this.limit(1).count() > 0;
  }

  /** Returns the number of updated rows. */
  update(patch: DraftOf<S, T>): number {
    this.refuseMissing();
    const values: SqlValue[] = [];
    return this.source.patch(this.info, patch, this.picked(values), values);
  }

  /** Returns the number of deleted rows. */
  delete(): number {
    this.refuseMissing();
    const values: SqlValue[] = [];
    return this.source.remove(this.info, this.picked(values), values);
  }

  private refuseMissing(): void {
    if (this.shape.conditions.includes(NOTHING)) {
      throw new Error(`${this.info.name}: a condition's value is missing, so nothing was changed`);
    }
  }

  private read(fields: readonly string[] | null): Snapshot[] {
    const values: SqlValue[] = [];
    return this.source.read(this.info, fields, this.tail(values), values);
  }

  private whereText(values: SqlValue[]): string {
    const { name, table } = this.info;
    const where = whereSql(all(...this.shape.conditions), name, table, values);
    if (this.shape.distinct.length === 0) return where;
    const fields = this.shape.distinct.map((field) => {
      fieldOf(table, field);
      return quoted(field);
    });
    return `_row IN (SELECT min(_row) FROM ${quoted(name)} WHERE ${where} GROUP BY ${fields.join(', ')})`;
  }

  private tail(values: SqlValue[]): string {
    const { order, limit, skip } = this.shape;
    const sql = `FROM ${quoted(this.info.name)} WHERE ${this.whereText(values)} ORDER BY ${[...order, '_row'].join(', ')}`;
    if (limit === undefined) return sql;
    values.push(limit, skip ?? 0);
    return `${sql} LIMIT ? OFFSET ?`;
  }

  /** A condition for UPDATE and DELETE, which take no LIMIT. */
  private picked(values: SqlValue[]): string {
    if (this.shape.limit === undefined) return this.whereText(values);
    return `_row IN (SELECT _row ${this.tail(values)})`;
  }
}
