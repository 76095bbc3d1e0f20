/** Table declarations. SQL, row types, defaults and conversions follow from them. */

export type Kind = 'integer' | 'real' | 'text' | 'boolean' | 'date' | 'values' | 'links';

export interface Field<V = unknown> {
  readonly kind: Kind;
  /** Allows null. */
  readonly optional: boolean;
  /** Default for new rows; a function is called for each write. */
  readonly fallback?: V | (() => V);
  /** The table that a list of links points to. */
  readonly of?: string;
}

export interface LinkField<T extends string> extends Field<never> {
  readonly kind: 'links';
  readonly of: T;
}

interface FieldBuilder<V> extends Field<V> {
  readonly maybe: FieldBuilder<V | null>;
  or(fallback: NonNullable<V> | (() => NonNullable<V>)): FieldBuilder<V>;
}

const field = <V>(kind: Kind, optional = false, fallback?: V | (() => V)): FieldBuilder<V> => ({
  kind,
  optional,
  ...(fallback === undefined ? {} : { fallback }),
  get maybe() {
    return field<V | null>(kind, true, fallback);
  },
  or: (value) => field<V>(kind, optional, value),
});

export const integer = field<number>('integer');
export const real = field<number>('real');
export const text = field<string>('text');
export const boolean = field<boolean>('boolean');
export const date = field<Date>('date');
/** An ordered list of plain values, stored in the row itself. */
export const texts = field<string[]>('values', false, []);
export const integers = field<number[]>('values', false, []);
/** An ordered list of rows of another table. */
export const links = <T extends string>(of: T): LinkField<T> => ({ kind: 'links', optional: false, of });

type Fields = Readonly<Record<string, Field>>;

export interface Table<F extends Fields = Fields> {
  /** Unique field for look-ups and upserts. Tables with null only get new rows. */
  readonly key: string | null;
  /** A second field of the unique key: with the salesperson, for example, each of them has a row per key. */
  readonly per: string | null;
  readonly fields: F;
  /** Text fields for `contains`; a folded copy of each is stored. */
  readonly search: readonly string[];
  /** Further indexes on one or several fields; `~field` ignores case. */
  readonly index: readonly (string | readonly string[])[];
  /** Tables that the rows describe. When one of them changes, all rows are deleted. */
  readonly describes: readonly string[];
  /** The field that names the table a row is about. When that table gets a column, the row is deleted. */
  readonly about: string | null;
}

export const table = <F extends Fields>(
  key: (keyof F & string) | null,
  fields: F,
  options: {
    per?: keyof F & string;
    search?: readonly (keyof F & string)[];
    index?: readonly (string | readonly string[])[];
    describes?: readonly string[];
    about?: keyof F & string;
  } = {},
): Table<F> => ({
  key,
  per: options.per ?? null,
  fields,
  search: options.search ?? [],
  index: options.index ?? [],
  describes: options.describes ?? [],
  about: options.about ?? null,
});

export type Schema = Readonly<Record<string, Table>>;
export type TableName<S extends Schema> = keyof S & string;

type ValueOf<S extends Schema, F> =
  F extends LinkField<infer T>
    ? T extends keyof S
      ? RowOf<S, T>[]
      : never
    : F extends Field<infer V>
      ? V
      : never;

export type RowOf<S extends Schema, T extends keyof S> = {
  [F in keyof S[T]['fields']]: ValueOf<S, S[T]['fields'][F]>;
};

type DraftValueOf<S extends Schema, F> =
  F extends LinkField<infer T>
    ? T extends keyof S
      ? readonly DraftOf<S, T>[]
      : never
    : F extends Field<infer V>
      ? V
      : never;

/** A record to write. Omitted fields keep their value, or get their default in a new row. */
export type DraftOf<S extends Schema, T extends keyof S> = {
  [F in keyof S[T]['fields']]?: DraftValueOf<S, S[T]['fields'][F]> | undefined;
};

/** Lower case without accents, as `contains` compares texts. */
export const fold = (value: string): string =>
  value.normalize('NFD').replace(/\p{M}/gu, '').normalize('NFC').toLowerCase();
