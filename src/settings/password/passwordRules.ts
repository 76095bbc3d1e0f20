import { JString } from '@/foundation/JString';

export interface Passwords {
  readonly old: string;
  readonly new: string;
  readonly retyped: string;
}

const SHORTEST = 4;

/** A missing value that became a text on its way here is no password. */
const isText = (value: string): boolean => new JString(value).isValid();

export const mayBeSaved = ({ old, new: next, retyped }: Passwords): boolean =>
  isText(old) && isText(next) && next.length >= SHORTEST && next === retyped && next !== old;

/** Not while the second one is still to be typed. */
export const differs = ({ new: next, retyped }: Passwords): boolean =>
  isText(next) && isText(retyped) && next !== retyped;
