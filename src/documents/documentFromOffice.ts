/*
 * Turns the server's text of one document into the object used for display, printing and sharing.
 * The text is parsed, its first record becomes the header, and each entry of orderItemArr goes
 * through lineOf, which normalises the discounts before toRow shapes the row. The store is only
 * read, to look up products and the warehouse. The server's own totals travel separately as
 * officeTotals.
 */
import {
  API_DiscountMoneyType,
  API_DiscountPercentType,
  DELETED,
  EMPTY,
  SALES,
  TAG_FOC,
} from '@/foundation/constants/values';
import type { DiscountForm } from '@/foundation/discounts/discountKind';
import { discountKind } from '@/foundation/discounts/kinds';
import { toLocalDateTime } from '@/foundation/helper/dates';
import { randomId } from '@/foundation/helper/ids';
import { fixed } from '@/foundation/helper/numbers';
import { parseJson } from '@/foundation/helper/parseJson';
import { asNumber, asText, recordsOf, type ServerRecord, toRow } from '@/storage/access/toRow';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { UdfFields } from './fields/udf';
import type { LoadedLine, OrderListObj } from './records';
import type { DocumentTotals } from './totals';

/** Converts documents from the server to the stored form, for display, printing and sharing. */

/** The server converts a single percentage to an amount. */
const fromMoney = (line: ServerRecord): ServerRecord => {
  const { disc_1, disc_2: discount_2, disc_3: discount_3 } = line;
  const isMoney = line.discount_method === API_DiscountMoneyType;
  // False for any other discount method, and a zero amount is falsy too, so both fall back to
  // disc_1 below. With a disc_1 of 10, a money amount of 5 gives discount_1 = 5, while an amount
  // of 0 leaves 10.
  const money = isMoney && Number(fixed(asNumber(line.discount_amount)));
  return { discount_1: money || disc_1, discount_2, discount_3 };
};

/**
 * The form comes from discountKind(), not from the line. Each result is spread over the line in
 * lineOf, so a key returned here replaces the line's own. Only `percentages` sets the discount
 * method; the other two leave it as received.
 */
const DISCOUNTS: Readonly<Record<DiscountForm, (line: ServerRecord) => ServerRecord>> = {
  value: fromMoney,
  percentages: ({ disc_1, disc_2, disc_3 }) => ({
    discount_method: API_DiscountPercentType,
    discount_1: disc_1,
    discount_2: disc_2,
    discount_3: disc_3,
  }),
  text: fromMoney,
};

const lineOf = (db: CompanyStore, line: ServerRecord): LoadedLine => {
  const product = db.get('product_table', asText(line.product_code));
  // Later keys win: the converted discounts replace the received ones, and status is taken from
  // cancel_status even if the line has a status. The cast leaves out children, attributes and log
  // because they are filled in below.
  const row = toRow('order_item_table', {
    ...line,
    ...DISCOUNTS[discountKind().form](line),
    mix_discount: line.mix_discount ?? line.discount_amount,
    status: line.cancel_status,
    random: line.random_id ?? randomId(),
  }) as Omit<Row<'order_item_table'>, 'children' | 'attributes' | 'log'>;
  return {
    ...row,
    // For gifts the server returns the regular amount.
    sub_total: row.unit_price === 0 ? 0 : row.sub_total,
    hasFoc: row.parent === TAG_FOC,
    children: recordsOf(line.children).map(
      (child) => toRow('order_cart_child', child) as LoadedLine['children'][number],
    ),
    attributes: recordsOf(line.attribute_remark) as LoadedLine['attributes'],
    log: [],
    QR_code: asText(line.QR_code) || (product?.QR_code ?? EMPTY),
    category_id: asNumber(line.category_id) || (product?.category_id ?? 0),
  };
};

/** `undefined` unless the document has both totals. An untaxed one has only the first. */
const totalsOf = ({ grand_total, gst_amount }: ServerRecord): DocumentTotals | undefined => {
  const total = asNumber(grand_total);
  // A tax total of 0 counts as given and passes this test; the next line then repeats the first
  // total. So 100 with 0 gives 100 and 100, and 100 with 106 gives 100 and 106.
  if (total === 0 || gst_amount === undefined || gst_amount === null) return undefined;
  return { grand_total: total, grand_total_tax: asNumber(gst_amount) || total };
};

/**
 * Parses a JSON list that starts with the document, as the server's pages contain it. Returns `undefined` if
 * there is none.
 */
export const documentFromOffice = (
  db: CompanyStore,
  text: string,
  doc_type: string = SALES,
): OrderListObj | undefined => {
  const [document] = recordsOf(parseJson(text));
  if (!document) return undefined;
  const header = toRow('order_table', document) as Row<'order_table'>;
  // Bundle orders and customers' own orders have no total with tax: their prices are final.
  const isUntaxed = asNumber(document.gst_amount ?? document.grand_total) === 0;
  // Deleted lines can be dropped only after conversion, because lineOf is what fills status from
  // cancel_status. The item counts below therefore leave them out.
  const lines = recordsOf(document.orderItemArr)
    .map((line) => ({ ...lineOf(db, line), isUntaxed }))
    .filter(({ status }) => status !== DELETED);
  const warehouse = db.get('client_warehouse', asText(document.warehouse_code));
  // The payment may be one record or a list of them. Wrapping and flattening by one level makes a
  // list of both; the first entry is used, or an empty record if there is none.
  const [payment = {}] = recordsOf([document.payment].flat());
  // The header is spread first so that the fields below override it. The random is new for each
  // conversion, and doc_type is what the caller passed, whatever the document says.
  return {
    ...header,
    random: String(randomId()),
    order_delivery_date: asText(document.delivery_date),
    sales_person_id: header.salesperson_id,
    cust_id: 0,
    cust_code: asText(document.cust_code),
    cust_name: asText(document.cust_company_name),
    branch_name: asText(document.branch_name),
    branch_code: asText(document.branch_code),
    consignment_type: 1,
    OrderItemsList: lines,
    officeTotals: totalsOf(document),
    udf_fields: recordsOf(parseJson(document.order_udf)) as unknown as UdfFields[],
    warehouse: warehouse ? [warehouse] : [],
    log: [],
    has_event_items: false,
    event_items: [],
    payment,
    checkin: [],
    updated_at: toLocalDateTime(asText(document.order_status_last_update_date)),
    num_of_dob_items: lines.filter((line) => line.is_dob).length,
    num_of_exchange_items: lines.filter((line) => line.is_exchange).length,
    doc_type,
  };
};
