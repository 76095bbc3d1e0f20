import { NOT_DELETED } from '@/foundation/constants/values';
import { taxRates } from '@/storage/readers/taxRates';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { bundleLines } from './bundles/bundleLines';
import { alignPayment } from './companionTies';
import { asOrdered, totalsOfLines } from './totals';

/** The document's tax rates, with the present ones of products that were added. */
const taxRatesOf = (
  db: CompanyStore,
  order_id: string,
  lines: readonly Pick<Row<'order_item_table'>, 'product_code' | 'children'>[],
): string => {
  const codes = lines.flatMap((line) => [
    line.product_code,
    ...line.children.map((child) => child.child_code),
  ]);
  const goods = codes.map((code) => ({ code, order_id }));
  const rateOf = taxRates(db, goods);
  return JSON.stringify(Object.fromEntries(goods.map((each) => [each.code, rateOf(each)])));
};

/** Updates the totals of a saved document and its payment. Call it after every change of lines or bundles. */
export const updateTotals = (db: CompanyStore, order_id: string): void => {
  const document = db.from('order_table').where({ order_id });
  const [header] = document.pick('order_id', 'doc_type', 'has_event_items', 'order_from');
  if (!header) return;
  const lines = header.has_event_items
    ? document.pick('order_id', 'event_items').flatMap(bundleLines)
    : db.from('order_item_table').where({ order_id, status: NOT_DELETED }).all();
  document.update({
    tax_rates: taxRatesOf(db, order_id, lines),
    ...totalsOfLines(db, header.doc_type, asOrdered(lines, header.order_from)),
  });
  alignPayment(db, order_id);
};
