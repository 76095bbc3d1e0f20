/*
 * Turns a list of parts, already split, into one condition for a table by recursive descent.
 * `either` reads operands through `both`, and `both` through `single`, which calls `either` again
 * inside parentheses; this nesting gives the precedence. All of them advance the same position
 * `at`. Whatever doesn't fit ends the reading with an `UnreadableCondition`, so no partly read
 * condition is returned.
 */
import {
  all,
  among,
  any,
  type Condition,
  contains,
  containsExactly,
  eq,
  fieldOf,
  gt,
  gte,
  lt,
  lte,
  ne,
  not,
  type Plain,
  same,
} from '../engine/conditions';
import { type FieldOf, type TableName, tables } from '../schema/tables';

/** Parses conditions made of comparisons, AND, OR, NOT and parentheses. */

export class UnreadableCondition extends Error {
  override readonly name = 'UnreadableCondition';
}

interface Comparison {
  readonly field: string;
  readonly operator: string;
  readonly value: Plain | undefined;
}

/**
 * Comparisons are objects and all other parts are strings; the parser tells them apart by
 * `typeof`.
 */
export type Part = Comparison | 'AND' | 'OR' | 'NOT' | '(' | ')';

const OPERATORS: Readonly<Record<string, (field: string, value: Plain) => Condition>> = {
  '=': eq,
  '!=': ne,
  '<': lt,
  '<=': lte,
  '>': gt,
  '>=': gte,
};

/** "[c]" ignores case. */
const TEXT_OPERATORS: Readonly<Record<string, (field: string, value: string) => Condition>> = {
  CONTAINS: containsExactly,
  'CONTAINS[C]': contains,
  '=[C]': same,
  '!=[C]': (field, value) => not(same(field, value)),
};

const SPELLINGS: Readonly<Record<string, string>> = {
  '==': '=',
  '<>': '!=',
  '==[C]': '=[C]',
  '<>[C]': '!=[C]',
};

const conditionOf = (table: TableName, { field, operator, value }: Comparison): Condition => {
  const { kind } = fieldOf(tables[table], field);
  if (kind === 'links' || kind === 'values') throw new UnreadableCondition(`${field} is a list`);
  const upper = operator.toUpperCase();
  // For example, '<>[c]' becomes '<>[C]', then '!=[C]', which negates `same`.
  const name = SPELLINGS[upper] ?? upper;
  if (value === undefined) throw new UnreadableCondition(`${field} is compared with nothing`);
  const compare = OPERATORS[name];
  if (compare) return compare(field, value);
  const compareTexts = TEXT_OPERATORS[name];
  // A number after CONTAINS ends up at the error below.
  if (compareTexts && typeof value === 'string') return compareTexts(field, value);
  throw new UnreadableCondition(`${field} can't be compared by ${operator}`);
};

/** Merges equality tests of the same field into one list, since SQLite limits the length of a chain. */
const anyOf = (conditions: readonly Condition[]): Condition => {
  // Only neighbours are merged: a = 1 OR a = 2 OR b > 3 OR a = 4 gives a list of 1 and 2, the
  // comparison of b, and a list of 4.
  const joined: Condition[] = [];
  let values: (string | number)[] = [];
  let listed = '';
  for (const condition of conditions) {
    const value = condition.test === 'compare' && condition.by === '=' ? condition.value : null;
    if (typeof value !== 'string' && typeof value !== 'number') {
      joined.push(condition);
      listed = '';
    } else if (condition.test === 'compare' && condition.field === listed) {
      // Extends the array already handed to `among`, so this relies on the condition holding that
      // same array.
      values.push(value);
    } else if (condition.test === 'compare') {
      listed = condition.field;
      values = [value];
      joined.push(among(listed, values));
    }
  }
  return any(...joined);
};

/** SQLite allows 1,000 levels, and each parenthesis adds several. */
const DEEPEST = 100;

/** AND binds more tightly than OR. An empty condition matches every row. */
export const readParts = <T extends TableName>(table: T, parts: readonly Part[]): Condition<FieldOf<T>> => {
  let at = 0;
  // Moves on only if the part matches, so a failed attempt costs nothing.
  const next = (wanted: Part): boolean => {
    if (parts[at] !== wanted) return false;
    at += 1;
    return true;
  };
  const refuse = (): never => {
    const part = parts[at];
    const found = typeof part === 'object' ? part.field : (part ?? 'the end');
    throw new UnreadableCondition(`The condition can't be read at ${found}`);
  };
  let depth = 0;
  const nested = (inner: () => Condition): Condition => {
    depth += 1;
    // Each NOT and each parenthesis counts: 100 levels pass, the next is refused.
    if (depth > DEEPEST) throw new UnreadableCondition('The condition is nested too deep');
    const condition = inner();
    depth -= 1;
    return condition;
  };
  const single = (): Condition => {
    // NOT takes only the next operand: NOT a AND b means (NOT a) AND b.
    if (next('NOT')) return not(nested(single));
    if (next('(')) {
      const inner = nested(either);
      return next(')') ? inner : refuse();
    }
    const part = parts[at];
    if (typeof part !== 'object') return refuse();
    at += 1;
    return conditionOf(table, part);
  };
  // Collects a chain into one flat list, so a long AND or OR adds no depth. A lone operand is
  // returned as it is.
  const joined = (word: Part, operand: () => Condition, join: (of: Condition[]) => Condition): Condition => {
    const first = operand();
    const more: Condition[] = [];
    while (next(word)) more.push(operand());
    return more.length === 0 ? first : join([first, ...more]);
  };
  const both = (): Condition => joined('AND', single, (of) => all(...of));
  const either = (): Condition => joined('OR', both, anyOf);

  // Parts left over are refused: in a = 1 ) reading stops at position 1 of 2.
  const whole = parts.length === 0 ? all() : either();
  // `conditionOf` has checked every field against the table.
  return at === parts.length ? (whole as Condition<FieldOf<T>>) : refuse();
};
