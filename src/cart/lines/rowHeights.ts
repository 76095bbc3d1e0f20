import type { CartListObj } from '@/documents/records';
import { infoOf, lineTitles } from './lineTexts';

/**
 * Row heights, so that a long list can open at its end: measured once a row is rendered, estimated before.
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
    /** The offset and height of the row at `index`. */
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
