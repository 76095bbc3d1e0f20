import { JString } from '@/foundation/JString';

export interface Passwords {
  readonly old: string;
  readonly new: string;
  readonly retyped: string;
}

const SHORTEST = 4;

/** Rejects missing values that were converted to text, such as "undefined". */
const isText = (value: string): boolean => new JString(value).isValid();

export const mayBeSaved = ({ old, new: next, retyped }: Passwords): boolean =>
  isText(old) && isText(next) && next.length >= SHORTEST && next === retyped && next !== old;

/** False until both passwords are filled in. */
export const differs = ({ new: next, retyped }: Passwords): boolean =>
  isText(next) && isText(retyped) && next !== retyped;
