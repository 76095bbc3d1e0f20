/**
 * How a table is declared. Its SQL, its row type, its defaults and its conversions all follow
 * from this one declaration.
 */

export type Kind = 'integer' | 'real' | 'text' | 'boolean' | 'date' | 'values' | 'links';

export interface Field<V = unknown> {
  readonly kind: Kind;
  /** May hold no value. */
  readonly optional: boolean;
  /** Taken by a new row that comes without the field; a function is asked at each write. */
  readonly fallback?: V | (() => V);
  /** Table that a list of links points to. */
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
/** Ordered plain values, kept inside the row. */
export const texts = field<string[]>('values', false, []);
export const integers = field<number[]>('values', false, []);
/** Ordered rows of another table. */
export const links = <T extends string>(of: T): LinkField<T> => ({ kind: 'links', optional: false, of });

type Fields = Readonly<Record<string, Field>>;

export interface Table<F extends Fields = Fields> {
  /** Unique field by which rows are found and replaced; null: rows are only added. */
  readonly key: string | null;
  /** Field by whose value each key has a row of its own: one for each person, say. */
  readonly per: string | null;
  readonly fields: F;
  /** Text fields that contains-searches run on; they are kept folded as well. */
  readonly search: readonly string[];
  /** Further look-ups: a field or several, compared exactly or (`~field`) without letter case. */
  readonly index: readonly (string | readonly string[])[];
}

export const table = <F extends Fields>(
  key: (keyof F & string) | null,
  fields: F,
  options: {
    per?: keyof F & string;
    search?: readonly (keyof F & string)[];
    index?: readonly (string | readonly string[])[];
  } = {},
): Table<F> => ({
  key,
  per: options.per ?? null,
  fields,
  search: options.search ?? [],
  index: options.index ?? [],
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

/** A row as it is read: a plain snapshot. */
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

/** What is written: any of the fields. Those left out keep their value, or take their default. */
export type DraftOf<S extends Schema, T extends keyof S> = {
  [F in keyof S[T]['fields']]?: DraftValueOf<S, S[T]['fields'][F]> | undefined;
};

/** Lower case, no accents: the form in which texts are compared by contains-searches. */
export const fold = (value: string): string =>
  value.normalize('NFD').replace(/\p{M}/gu, '').normalize('NFC').toLowerCase();
