/*
 * Turns condition text into a Condition in two steps. wordsOf splits the text into words and
 * attaches values to literals and parameters; readPredicate then folds the words into joiners and
 * parts of field, operator and value, and hands these to readParts with the table. Parameters are
 * never pasted into the text, so their content can't add words or joiners.
 */
import type { Condition, Plain } from '../engine/conditions';
import type { FieldOf, TableName } from '../schema/tables';
import { type Part, readParts, UnreadableCondition } from './grammar';

/**
 * Conditions as text, for example from the back office:
 * `product_status == 1 AND (product_name CONTAINS[c] $0 OR product_code == "A-1")`.
 */

const WORD =
  /\s*(?:\$(?<place>\d+)|(?<number>-?\d+(?:\.\d+)?)|(?<quoted>"(?:[^"\\]|\\.)*"|'(?:[^'\\]|\\.)*')|(?<sign>(?:<>|[<>=!]=?)(?:\[c\])?|&&|\|\||[()])|(?<name>[a-z_]\w*(?:\[c\])?))\s*/iy;

const CONSTANTS: Readonly<Record<string, Plain>> = { TRUE: true, FALSE: false, NULL: null, NIL: null };
const JOINERS: Readonly<Record<string, Part>> = {
  AND: 'AND',
  '&&': 'AND',
  OR: 'OR',
  '||': 'OR',
  NOT: 'NOT',
  '!': 'NOT',
  '(': '(',
  ')': ')',
};

interface Word {
  readonly text: string;
  /** Set for literals and parameters only. */
  readonly value?: Plain;
}

const wordsOf = (text: string, values: readonly Plain[]): Word[] => {
  const words: Word[] = [];
  let at = 0;
  while (at < text.length) {
    // WORD is shared and sticky: a match has to start exactly at lastIndex, so an unknown
    // character stops the reading instead of being skipped.
    WORD.lastIndex = at;
    const groups = WORD.exec(text)?.groups;
    if (!groups) throw new UnreadableCondition(`The condition can't be read at ${text.slice(at, at + 20)}`);
    at = WORD.lastIndex;
    const { place, number, quoted, sign, name } = groups;
    const word = place ?? number ?? quoted ?? sign ?? name ?? '';
    // A place beyond the given values yields undefined, and the test expects such a condition to
    // throw.
    if (place !== undefined) words.push({ text: word, value: values[Number(place)] });
    else if (number !== undefined) words.push({ text: word, value: Number(number) });
    else if (quoted !== undefined)
      words.push({ text: word, value: quoted.slice(1, -1).replace(/\\(.)/gs, '$1') });
    else if (name !== undefined && Object.hasOwn(CONSTANTS, name.toUpperCase()))
      words.push({ text: word, value: CONSTANTS[name.toUpperCase()] });
    else words.push({ text: word });
  }
  return words;
};

/** Parses a condition, replacing `$0`, `$1` … by the given values. Throws if the text is invalid. */
export const readPredicate = <T extends TableName>(
  table: T,
  text: string,
  values: readonly Plain[] = [],
): Condition<FieldOf<T>> => {
  const words = wordsOf(text, values);
  const parts: Part[] = [];
  for (let at = 0; at < words.length; at += 1) {
    const word = words[at]?.text ?? '';
    // Quoted words keep their quotes in text, so a literal "AND" can't be taken for a joiner.
    const joiner = JOINERS[word.toUpperCase()];
    if (joiner) parts.push(joiner);
    else {
      // Takes three words at once: product_status == 1 AND category_id != 3 has seven words and
      // gives three parts. Words missing at the end become '' or undefined.
      parts.push({ field: word, operator: words[at + 1]?.text ?? '', value: words[at + 2]?.value });
      at += 2;
    }
  }
  return readParts(table, parts);
};
