import { databaseTime } from './clock';

export type Row = Record<string, unknown>;

/** The change time of all initial rows. */
const SEEDED_AT = '2020-01-01 00:00:00';

/** Rows in the format in which they are sent, with the time of each row's last change. */
export class Table<R extends Row = Row> {
  private readonly places = new Map<string, number>();
  private readonly changes = new Map<string, string>();

  constructor(
    readonly key: keyof R & string,
    readonly rows: R[],
  ) {
    for (const [place, row] of rows.entries()) this.places.set(String(row[key]), place);
  }

  get(id: unknown): R | undefined {
    return this.rows[this.places.get(String(id)) ?? -1];
  }

  /** Returns the rows changed at or after a time. Clients may send it without leading zeros. */
  since(moment: unknown): R[] {
    const start = String(moment ?? '').replace(/\b\d\b/g, '0$&');
    if (start <= SEEDED_AT) return this.rows;
    return this.rows.filter((row) => (this.changes.get(String(row[this.key])) ?? SEEDED_AT) >= start);
  }

  /** Changes or adds a row and updates its change time. The row can also get another id. */
  change(id: unknown, fields: Partial<R>): R {
    const place = this.places.get(String(id)) ?? this.rows.length;
    const row = { ...(this.rows[place] ?? { [this.key]: id }), ...fields } as R;
    this.rows[place] = row;
    const present = String(row[this.key]);
    this.places.delete(String(id));
    this.places.set(present, place);
    this.changes.set(present, databaseTime());
    return row;
  }
}

/** Looks up a name from a request without matching inherited properties such as `toString`. */
export const entryOf = <T>(entries: Record<string, T>, name: unknown): T | undefined =>
  Object.hasOwn(entries, String(name)) ? entries[String(name)] : undefined;

export const same = (one: unknown, other: unknown) => String(one) === String(other);

/** Splits lines of "a | b | c" into trimmed values. */
export const readLines = (text: string) =>
  text
    .trim()
    .split('\n')
    .map((line) => line.split('|').map((part) => part.trim()));

/**
 * The real office sends the same column sometimes as a number, sometimes as text. This does so for every
 * second row.
 */
export const mixNumbers = <R extends Row>(rows: R[]): R[] =>
  rows.map((row, place) => (place % 2 ? (numbersAsTexts(row) as R) : row));

function numbersAsTexts(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  if (Array.isArray(value)) return value.map(numbersAsTexts);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, numbersAsTexts(member)]));
}

/** Groups rows by the value of a column. */
export function groupBy<R, Column extends keyof R>(rows: R[], column: Column): Map<R[Column], R[]> {
  const groups = new Map<R[Column], R[]>();
  for (const row of rows) {
    const group = groups.get(row[column]);
    if (group) group.push(row);
    else groups.set(row[column], [row]);
  }
  return groups;
}
