import { NOT_DELETED } from '@/foundation/constants/flags';
import { currentDocument } from '@/foundation/state/currentDocument';
import { flags } from '@/foundation/state/flags';
import type { Query } from '../engine/Query';
import { withActiveDB } from '../files/activeStore';
import type { CompanyStore, Row, Tables } from '../schema/tables';
import { type Id, wholeNumber } from './ids';
import { taxRates } from './taxRates';

/** The lines of a cart or of a saved document, in the order in which they are shown, printed and sent. */

type CartRow = Row<'order_cart_table'>;
type DocumentRow = Row<'order_item_table'>;

/** With the product's own tax in per cent, where the company shows tax. */
type Taxed<Line> = Line & { readonly sst_amount?: number };
export type CartLine = Taxed<CartRow>;
export type DocumentLine = Taxed<DocumentRow>;

const withTaxRates = <Line extends CartRow | DocumentRow>(
  db: CompanyStore,
  lines: readonly Line[],
): Taxed<Line>[] => {
  if (String(flags.apr_has_tax ?? '') === '') return [...lines];
  const rateOf = taxRates(
    db,
    lines.map((line) => line.product_code),
  );
  return lines.map((line) => Object.assign(line, { sst_amount: rateOf(line.product_code) }));
};

/** By a field, or as the lines were arranged: each has an order key, and equal ones go by their id. */
const sorted = <T extends 'order_cart_table' | 'order_item_table'>(
  lines: Query<Tables, T>,
  field: string | undefined,
  descending: boolean,
  arranged: (a: Row<T>, b: Row<T>) => number,
): Row<T>[] => (field ? lines.sort(field, descending ? 'down' : 'up').all() : lines.all().sort(arranged));

/** The salesperson's lines in the cart of the current document type. */
export const getCartItemsForSalesperson = (
  salespersonId: Id,
  sortField?: keyof CartRow,
  descending = false,
): Promise<CartLine[]> =>
  withActiveDB((db) => {
    const lines = db
      .from('order_cart_table')
      .where({ salesperson_id: wholeNumber(salespersonId), doc_type: currentDocument.doc() ?? '' });
    const byKey = (a: CartRow, b: CartRow) => a.random_id - b.random_id || a.cart_id - b.cart_id;
    return withTaxRates(db, sorted(lines, sortField, descending, byKey));
  }, []);

/** Keeps an order that was chosen; writes nothing when the lines stand in it already. */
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

/** The document's lines that are not deleted. A chosen sort becomes the lines' own order. */
export const getOrderListItemByOrderId = (
  order_id: string,
  sortField?: keyof DocumentRow,
  descending = false,
): Promise<DocumentLine[]> =>
  withActiveDB((db) => {
    const live = db.from('order_item_table').where({ order_id, status: NOT_DELETED });
    const byKey = (a: DocumentRow, b: DocumentRow) =>
      Number(a.random) - Number(b.random) || a.order_item_id - b.order_item_id;
    const lines = sorted(live, sortField, descending, byKey);
    return withTaxRates(db, sortField ? keepOrder(db, lines) : lines);
  }, []);

export const getChildCartItems = (childCartId: Id): Promise<Row<'order_cart_child'>[]> =>
  withActiveDB(
    (db) =>
      db
        .from('order_cart_child')
        .where({ child_cart_id: wholeNumber(childCartId) })
        .all(),
    [],
  );
