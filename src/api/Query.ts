/*
 * Builds a query on one table from chained calls, then reads or updates the matching rows. The
 * builder records conditions as a list of parts, and `modify` has them parsed and hands the rows
 * to a `QueryResult`. `get` is a shortcut that goes through `modify` and reads at once. The type
 * parameters follow the chain, so the result type reflects the chosen fields, the number of rows
 * and the conversion.
 */
import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { withStraightQuotes } from '@/foundation/helper/text';
import type { Plain } from '@/storage/engine/conditions';
import type { Query as Rows } from '@/storage/engine/Query';
import { companyDB } from '@/storage/files/companyDB';
import { type Part, readParts } from '@/storage/query/grammar';
import {
  type CompanyStore,
  type Draft,
  type Row,
  type TableName,
  type Tables,
  tables,
} from '@/storage/schema/tables';

/** Synchronously reads and updates single tables of the active company's database. */

type Field<T extends TableName> = keyof Row<T> & string;

/**
 * Splits a literal at its commas: "a,b" becomes "a" | "b". Spaces stay part of a name.
 */
type Named<Fields extends string> = Fields extends `${infer Head},${infer Tail}`
  ? Head | Named<Tail>
  : Fields;

type Which = 'all' | 'first' | 'last';

/** For a single row: an empty record if there is none. */
type Found<T extends TableName, F extends Field<T>, W extends Which> = W extends 'all'
  ? Pick<Row<T>, F>[]
  : Partial<Pick<Row<T>, F>>;

/**
 * Keeps the rows together with the way to read them, so one result can serve for reading and for
 * writing.
 */
export class QueryResult<T extends TableName, F extends Field<T>, W extends Which> {
  constructor(
    private readonly database: CompanyStore,
    private readonly rows: Rows<Tables, T>,
    /** `null` for all fields. */
    private readonly fields: readonly F[] | null,
    private readonly which: Which,
  ) {}

  /** Returns rows without conversion, so dates stay `Date` objects. */
  raw(): Found<T, F, W> {
    // `null` and an empty list differ: `null` reads whole rows, a list picks its fields.
    const found = this.fields ? this.rows.pick(...this.fields) : this.rows.all();
    return (this.which === 'all' ? found : (found[0] ?? {})) as Found<T, F, W>;
  }

  get(): PlainCopy<Found<T, F, W>> {
    return plainCopy(this.raw(), true);
  }

  /**
   * Writes one value into all rows of the query, inside a transaction of `database`.
   */
  write<Changed extends Field<T>>(field: Changed, value: Row<T>[Changed]): void {
    this.database.write(() => {
      const changed = this.rows.update({ [field]: value } as Draft<T>);
      // Just `first` and `last` insist on a row. An update of all matches may change none.
      if (changed === 0 && this.which !== 'all') throw new Error('No matching row');
    });
  }
}

/** Methods change the builder and return it. */
export class QueryBuilder<
  T extends TableName,
  F extends Field<T> = Field<T>,
  W extends Which = 'all',
  Raw extends boolean = false,
> {
  private readonly rows: Rows<Tables, T>;
  private database: CompanyStore;
  /**
   * Conditions, AND, OR and parentheses in the order of the calls. They aren't checked before
   * `modify`.
   */
  private readonly parts: Part[] = [];
  private inGroup = false;
  private fields: readonly F[] | null = null;
  private which: Which = 'all';
  /**
   * Chooses between `raw` and `get` of the result, in step with the type parameter `Raw`.
   */
  private live = false;

  constructor(private readonly table: T) {
    // The active company's database is taken once, so a builder keeps it even if another company
    // becomes active later.
    this.database = companyDB();
    this.rows = this.database.from(table);
  }

  where(field: string, value: Plain, operator = '=='): this {
    // Curly quotes in the value become straight, so a search typed with “O” finds a name stored
    // with "O".
    this.parts.push({ field, operator, value: withStraightQuotes(value) });
    return this;
  }

  /**
   * Becomes a chain of ORs without parentheses: for A and B, `field == A OR field == B`. Combined
   * with AND it needs `group` around it, as AND binds tighter. An empty list adds nothing, so it
   * doesn't restrict the rows.
   */
  where_in(field: string, values: readonly Plain[], operator = '=='): this {
    values.forEach((value, index) => {
      if (index > 0) this.or();
      this.where(field, value, operator);
    });
    return this;
  }

  and(): this {
    this.parts.push('AND');
    return this;
  }

  or(): this {
    this.parts.push('OR');
    return this;
  }

  /** Opens a parenthesis; the next call closes it. */
  group(): this {
    this.parts.push(this.inGroup ? ')' : '(');
    this.inGroup = !this.inGroup;
    return this;
  }

  /** Selects fields by their names, separated by commas without spaces. */
  select<Fields extends string>(fields: Fields): QueryBuilder<T, Named<Fields> & Field<T>, W, Raw> {
    // Unknown names are dropped silently. `hasOwn` keeps inherited names such as "toString" from
    // passing as fields.
    const known = fields.split(',').filter((field) => Object.hasOwn(tables[this.table].fields, field));
    this.fields = known as F[];
    return this as unknown as QueryBuilder<T, Named<Fields> & Field<T>, W, Raw>;
  }

  first(): QueryBuilder<T, F, 'first', Raw> {
    this.which = 'first';
    return this as unknown as QueryBuilder<T, F, 'first', Raw>;
  }

  last(): QueryBuilder<T, F, 'last', Raw> {
    this.which = 'last';
    return this as unknown as QueryBuilder<T, F, 'last', Raw>;
  }

  /** Makes `get` return rows without conversion. */
  asRaw(): QueryBuilder<T, F, W, true> {
    this.live = true;
    return this as unknown as QueryBuilder<T, F, W, true>;
  }

  /** Makes `write` use this database's transaction. */
  withDatabase(database: CompanyStore): this {
    // This changes the transaction alone; the rows still come from the database taken in the
    // constructor.
    this.database = database;
    return this;
  }

  get(): Raw extends true ? Found<T, F, W> : PlainCopy<Found<T, F, W>> {
    const result = this.modify();
    return (this.live ? result.raw() : result.get()) as ReturnType<QueryBuilder<T, F, W, Raw>['get']>;
  }

  modify(): QueryResult<T, F, W> {
    const matching = this.rows.where(readParts(this.table, this.parts));
    // The last row is found as the first one in reverse order, so a limit of 1 serves both cases.
    const one = this.which === 'last' ? matching.backwards() : matching;
    const rows = this.which === 'all' ? matching : one.limit(1);
    return new QueryResult(this.database, rows, this.fields, this.which);
  }
}

export const Query = <T extends TableName>(table: T): QueryBuilder<T> => new QueryBuilder(table);
