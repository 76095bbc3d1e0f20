/*
 * Picks out the lines to return by asking the product table once for the codes of all lines and
 * comparing each line with the codes that came back.
 */
import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartListObj } from '../records';
import { hasMembers } from './lineAmount';

type Line = Pick<CartListObj, 'product_code' | 'parent'> & {
  readonly children: readonly Pick<CartListObj['children'][number], 'child_code'>[];
};

/** Lines with products that the company no longer sells. */
export const unsoldLines = <Sold extends Line>(db: CompanyStore, lines: readonly Sold[]): Sold[] => {
  // A line for which `hasMembers` holds is judged by its children's codes alone, not by its own.
  const codesIn = (line: Sold) =>
    hasMembers(line) ? line.children.map(({ child_code }) => child_code) : [line.product_code];
  const codes = lines.flatMap(codesIn).flatMap((code) => code ?? []);
  const sold = db.from('product_table').where({ product_status: 1 }).where(among('product_code', codes));
  const known = new Set(sold.pick('product_code').map(({ product_code }) => product_code));
  // One missing child is enough to return the whole line, while a line without a code is never
  // returned.
  return lines.filter((line) => codesIn(line).some((code) => code && !known.has(code)));
};
