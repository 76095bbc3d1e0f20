import type { CartListObj } from '@/documents/records';
import { infoOf, lineTitles } from './lineTexts';

/**
 * How high the rows of the lines are, so that a long list can open at its end: as they were drawn, else
 * as they should be.
 */

const FRAME = 47;
const TITLE = 22;
const INFO = 18;
const CHILD = 48;

const expectedHeight = (line: CartListObj, fields: readonly string[]): number =>
  FRAME +
  lineTitles(line, 0, fields).length * TITLE +
  infoOf(line, fields).length * INFO +
  line.children.length * CHILD;

export const rowHeights = () => {
  const drawn = new Map<number, number>();
  let offsets: number[] = [];
  let measured: readonly CartListObj[] | undefined;

  return {
    note: ({ cart_id }: CartListObj, height: number): void => {
      if (drawn.get(cart_id) === height) return;
      drawn.set(cart_id, height);
      measured = undefined;
    },
    /** Where the row of the line at this place begins, and its height. */
    layoutOf: (lines: readonly CartListObj[], fields: readonly string[], index: number) => {
      if (measured !== lines) {
        let end = 0;
        offsets = lines.map((line) => {
          const offset = end;
          end += drawn.get(line.cart_id) ?? expectedHeight(line, fields);
          return offset;
        });
        offsets.push(end);
        measured = lines;
      }
      const offset = offsets[index] ?? 0;
      return { index, offset, length: (offsets[index + 1] ?? offset) - offset };
    },
  };
};
