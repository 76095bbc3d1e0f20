/*
 * Maps server records of last selling prices, consignment remarks, outstanding orders and invoice
 * lines to rows of one table each. The first two use plain writers from `writerOf`. Outstanding
 * orders need the salesperson added to each row and judge success differently, so they have their
 * own writer. Invoice lines replace the former ones instead of being merged with them.
 */
import { SALES } from '@/foundation/constants/values';
import { toLocalDate } from '@/foundation/helper/dates';
import { randomId } from '@/foundation/helper/ids';
import {
  code,
  date,
  dateOr,
  each,
  from,
  id,
  now,
  number,
  rowOf,
  text,
  whole,
} from '@/storage/access/rows/recordColumns';
import { storeGood, storeRecords } from '@/storage/access/storeEach';
import { asNumber, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { sameAsAny } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import { yesNo } from '../replyFlags';
import { type Writer, writerOf } from './writer';

/** Earlier sales to customers and their outstanding orders. */

const lastPriceRow = rowOf<'last_sellingprice_table'>({
  last_selling_id: id,
  ...each(whole, 'salesperson_id', 'product_id', 'uom_id', 'cust_id'),
  ...each(text, 'product_code', 'unit_uom', 'cust_code', 'discount_method'),
  ...each(number, 'product_unit_price', 'quantity'),
  last_selling_date: from('date', text),
  discount_1: from('product_disc_1', number),
  discount_2: from('product_disc_2', number),
  discount_3: from('product_disc_3', number),
  // An empty type counts as a sale, just like a missing one.
  doc_type: (record, name) => text(record, name) || SALES,
  sp_remark: from('remark', text),
});

const remarkRow = rowOf<'consignment_last_remark'>({
  remark_id: from('m_remark_id', code),
  ...each(whole, 'salesperson_id', 'cust_id', 'product_id'),
  remark: text,
  updated_at: now,
});

/**
 * `so_salesperson_id` is named as a column that this mapping leaves out, because it comes from the
 * writer's parameter and not from the record.
 */
const outstandingRow = rowOf<'outstanding_so', 'so_salesperson_id'>({
  so_docno: code,
  ...each(text, 'so_dockey', 'so_product_code', 'so_cust_code', 'so_branch_code'),
  ...each(number, 'so_ori_qty', 'so_out_qty', 'so_trans_qty'),
  so_doc_date: date,
  active_status: whole,
});

export const storeLastSellingPrices = writerOf('last_sellingprice_table', lastPriceRow);
export const storeConsignRemarks = writerOf('consignment_last_remark', remarkRow);

/** `NO` if no order was stored. */
export const storeOutstandingOrders: Writer = (db, list, so_salesperson_id) => {
  const records = recordsOf(list);
  const rowFor = (record: ServerRecord) => ({ ...outstandingRow(record), so_salesperson_id });
  // An empty list gives `NO` here, whereas writers made by `writerOf` report success for it.
  return yesNo(storeGood(db, records, (part) => db.upsert('outstanding_so', part.map(rowFor))) > 0);
};

/** Reads up to three discounts from texts such as "5/10/2%" or "5+3". */
const discountsOf = (line: ServerRecord): number[] => {
  const discount = text(line, 'discount');
  // A slash takes precedence as the separator: "5/10/2%" gives 5, 10 and 2. Without one the text
  // is split at plus signs, so "5+3" gives 5 and 3, and a single discount stays one part.
  return discount.split(discount.includes('/') ? '/' : '+').map((part) => asNumber(part.replaceAll('%', '')));
};

const templateRow = rowOf<'cust_doc_template'>({
  doc_id: from('invoice_code', code),
  // A missing or zero id is replaced by a random one, so such a line gets a different id each time
  // it is stored.
  doc_item_id: (line) => whole(line, 'id') || randomId(),
  cust_code: text,
  product_name: from('item_name', text),
  product_code: from('item_code', text),
  quantity: number,
  unit_price: from('item_price', number),
  unit_uom: from('uom', text),
  // Places without a discount become 0: "5+3" is stored as 5, 3 and 0. A fourth part would be
  // ignored.
  discount_1: (line) => discountsOf(line)[0] ?? 0,
  discount_2: (line) => discountsOf(line)[1] ?? 0,
  discount_3: (line) => discountsOf(line)[2] ?? 0,
  sub_total: from('total_price', number),
  date: (line) => dateOr(toLocalDate(text(line, 'invoice_date')), null),
  // Keeps the whole line as sent, including fields that have no column here.
  udf_values: (line) => JSON.stringify(line),
});

/**
 * Lines of customers' last invoices, used as templates for new documents. Replaces those of the given
 * customers, by default all.
 */
export const storeDocumentTemplates = (
  db: CompanyStore,
  lines: readonly unknown[],
  customers?: readonly string[],
): void =>
  db.write(() => {
    const former = db.from('cust_doc_template');
    // Only leaving out `customers` empties the table. An empty array is truthy and still goes
    // through the filter.
    (customers ? former.where(sameAsAny('cust_code', customers)) : former).delete();
    // The invoice code becomes `doc_id`, so lines without one are left out.
    const known = recordsOf(lines).filter((line) => line.invoice_code);
    storeRecords(db, 'cust_doc_template', known, templateRow);
  });
