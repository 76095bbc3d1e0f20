/*
 * Builds the record that settles a credit note against invoices. Lines without a chosen invoice
 * are left out; each of the others becomes a pair of what came back and what was sold. The pairs,
 * their total and the header fields form one record, which CreditNoteKnockOff.from returns only if
 * it has pairs.
 */
import { EMPTY } from '@/foundation/constants/values';
import { sumAmounts } from '@/foundation/helper/moneyTexts';
import { isObjEmpty } from '@/foundation/helper/values';
import { type LineRecords, recordOf } from '../lines/lineRecords';
import type { OrderItemObj } from '../records';
import type { DocumentToSend } from './wireRecord';

/** Links each returned item of a credit note to the invoice line on which it was sold. */

/** The back office may have changed the product's code since the invoice was chosen. */
type CodeNow = (code: string) => string;

/**
 * Takes the first invoice line with the same product and at least the returned quantity: for 3
 * returned and invoice lines of 2 and 5, the second. Both codes go through codeNow, so a renamed
 * product still matches. If none fits, the sold item's fields are undefined but the invoice's own
 * fields remain.
 */
const pairOf = (line: OrderItemObj, invoice: LineRecords['return_item'], codeNow: CodeNow) => {
  const product = codeNow(line.product_code ?? '');
  const sold = invoice.invoice_details?.find(
    (item) => codeNow(item.item_code ?? '') === product && Number(item.quantity) >= (line.quantity ?? 0),
  );
  return {
    cn_item: {
      ipad_item_id: line.order_item_id,
      product_code: product,
      product_name: line.product_name,
      unit_uom: line.unit_uom,
      unit_price: line.unit_price,
      quantity: line.quantity,
    },
    ko_item: {
      product_code: sold && product,
      product_name: sold?.item_name,
      unit_uom: sold?.uom,
      unit_price: sold?.item_price,
      quantity: sold?.quantity,
      invoice_amount: invoice.invoice_amount,
      invoice_date: invoice.invoice_date,
      outstanding_amount: invoice.outstanding_amount,
      invoice_code: invoice.invoice_code,
      other_ref: sold?.ref_no,
      source: invoice.source,
    },
  };
};

const knockOffRecord = (
  document: DocumentToSend,
  lines: readonly OrderItemObj[],
  cancel_status: number,
  codeNow: CodeNow,
) => {
  const paired = lines.flatMap((line) => {
    const invoice = recordOf(line, 'return_item');
    return isObjEmpty(invoice) ? [] : [{ line, pair: pairOf(line, invoice, codeNow) }];
  });
  // The amount covers paired lines only: with 10 on an invoice line and 4 on a line without one,
  // it is 10. The warehouse may be one value or a list, of which the first counts; null or an
  // empty list gives EMPTY.
  return {
    cn_ko_id: document.order_id,
    cn_ko_date: document.order_date,
    cn_code: document.order_id,
    cust_code: document.cust_code,
    cn_ko_amount: sumAmounts(paired.map(({ line }) => line.sub_total ?? 0)),
    cn_ko_remark: document.order_delivery_note,
    cn_ko_location: [document.warehouse].flat()[0] ?? EMPTY,
    cn_ko_udf: document.udf_fields ?? [],
    cn_ko_items: paired.map(({ pair }) => pair),
    cn_ko_status: document.order_status,
    salesperson_id: document.sales_person_id,
    cancel_status,
  };
};

export type CreditNoteKnockOffDocument = ReturnType<typeof knockOffRecord>;

export const CreditNoteKnockOff = {
  /** Returns one record, or none if no line refers to an invoice. */
  from: (
    document: DocumentToSend,
    lines: readonly OrderItemObj[],
    cancelStatus: number,
    codeNow: CodeNow = (code) => code,
  ): CreditNoteKnockOffDocument[] => {
    const record = knockOffRecord(document, lines, cancelStatus, codeNow);
    return record.cn_ko_items.length > 0 ? [record] : [];
  },
};
