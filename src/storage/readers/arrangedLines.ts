import { NOT_DELETED } from '@/foundation/constants/values';
import { flags } from '@/foundation/state/flags';
import type { Query } from '../engine/Query';
import type { CompanyStore, FieldOf, Row, Tables } from '../schema/tables';
import { taxRates } from './taxRates';

/** Cart and document lines in the order in which they are shown, printed and sent. */

type CartRow = Row<'order_cart_table'>;
type DocumentRow = Row<'order_item_table'>;

/** `sst_amount` is the product's tax rate in per cent. It is set only if the company shows tax. */
type Taxed<Line> = Line & { readonly sst_amount?: number };
export type CartLine = Taxed<CartRow>;
export type DocumentLine = Taxed<DocumentRow>;

const withTaxRates = <Line extends CartRow | DocumentRow>(
  db: CompanyStore,
  lines: readonly Line[],
): Taxed<Line>[] => {
  if (String(flags.apr_has_tax ?? '') === '') return [...lines];
  const goodsOf = (line: Line) => ({
    code: line.product_code,
    order_id: 'order_id' in line ? line.order_id : undefined,
  });
  const rateOf = taxRates(db, lines.map(goodsOf));
  return lines.map((line) => Object.assign(line, { sst_amount: rateOf(goodsOf(line)) }));
};

/** An order chosen by the user. Without one, lines are sorted by their stored position, then by id. */
export interface LineSort {
  readonly field: string;
  readonly descending?: boolean;
}

const sorted = <T extends 'order_cart_table' | 'order_item_table'>(
  lines: Query<Tables, T>,
  sort: LineSort | undefined,
  byPlace: (a: Row<T>, b: Row<T>) => number,
): Row<T>[] =>
  sort
    ? lines.sort(sort.field as FieldOf<T>, sort.descending ? 'down' : 'up').all()
    : lines.all().sort(byPlace);

export const cartLines = (
  db: CompanyStore,
  doc_type: string,
  salesperson_id: number,
  sort?: LineSort,
): CartLine[] => {
  const lines = db.from('order_cart_table').where({ salesperson_id, doc_type });
  const byPlace = (a: CartRow, b: CartRow) => a.random_id - b.random_id || a.cart_id - b.cart_id;
  return withTaxRates(db, sorted(lines, sort, byPlace));
};

/** Stores the chosen order, unless the lines are already stored that way. */
const keepOrder = (db: CompanyStore, lines: readonly DocumentRow[]): DocumentRow[] => {
  const isKept = lines.every((line, at) => at === 0 || Number(lines[at - 1]?.random) < Number(line.random));
  if (isKept) return [...lines];
  const now = Date.now();
  const keys = lines.map((line, at) => ({
    order_item_id: line.order_item_id,
    random: String(now + at + 1),
  }));
  db.upsert('order_item_table', keys);
  return lines.map((line, at) => Object.assign(line, keys[at]));
};

/** A document's lines without the deleted ones. A chosen order is stored with the lines. */
export const documentLines = (db: CompanyStore, order_id: string, sort?: LineSort): DocumentLine[] => {
  const live = db.from('order_item_table').where({ order_id, status: NOT_DELETED });
  const byPlace = (a: DocumentRow, b: DocumentRow) =>
    Number(a.random) - Number(b.random) || a.order_item_id - b.order_item_id;
  const lines = sorted(live, sort, byPlace);
  return withTaxRates(db, sort ? keepOrder(db, lines) : lines);
};
