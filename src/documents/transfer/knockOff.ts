import { EMPTY } from '@/foundation/constants/values';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { isJSONparsable } from '@/foundation/helper/values';
import { isObject } from '@/foundation/TypeChecks';
import type { OrderItemObj } from '../records';
import type { DocumentToSend } from './wireRecord';

/** Which invoices a credit note reduces: each returned item is knocked off against the line it was sold on. */

/** What product entry notes of the invoice that returned goods come from. */
interface ChosenInvoice {
  readonly invoice_code?: string;
  readonly invoice_amount?: number | string;
  readonly invoice_date?: string;
  readonly outstanding_amount?: number | string;
  readonly source?: string;
  readonly invoice_details?: readonly {
    readonly item_code?: string;
    readonly item_name?: string;
    readonly uom?: string;
    readonly item_price?: number | string;
    readonly quantity?: number | string;
    readonly ref_no?: string;
  }[];
}

/** Nothing chosen is noted as an empty record. */
const invoiceOf = (line: OrderItemObj): ChosenInvoice | undefined => {
  const invoice = isJSONparsable(line.return_item);
  return isObject(invoice) && Object.keys(invoice).length > 0 ? (invoice as ChosenInvoice) : undefined;
};

const pairOf = (line: OrderItemObj, invoice: ChosenInvoice) => {
  const sold = invoice.invoice_details?.find(
    (item) => item.item_code === line.product_code && Number(item.quantity) >= (line.quantity ?? 0),
  );
  return {
    cn_item: {
      ipad_item_id: line.order_item_id,
      product_code: line.product_code,
      product_name: line.product_name,
      unit_uom: line.unit_uom,
      unit_price: line.unit_price,
      quantity: line.quantity,
    },
    ko_item: {
      product_code: sold?.item_code,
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

const recordOf = (document: DocumentToSend, lines: readonly OrderItemObj[], cancel_status: number) => {
  const paired = lines.flatMap((line) => {
    const invoice = invoiceOf(line);
    return invoice ? [{ line, pair: pairOf(line, invoice) }] : [];
  });
  return {
    cn_ko_id: document.order_id,
    cn_ko_date: document.order_date,
    cn_code: document.order_id,
    cust_code: document.cust_code,
    cn_ko_amount: trimTrailingDecimal(paired.reduce((total, { line }) => total + (line.sub_total ?? 0), 0)),
    cn_ko_remark: document.order_delivery_note,
    cn_ko_location: [document.warehouse].flat()[0] ?? EMPTY,
    cn_ko_udf: document.udf_fields ?? [],
    cn_ko_items: paired.map(({ pair }) => pair),
    cn_ko_status: document.order_status,
    salesperson_id: document.sales_person_id,
    cancel_status,
  };
};

export type CreditNoteKnockOffDocument = ReturnType<typeof recordOf>;

export const CreditNoteKnockOff = {
  /** One record, or none when no line comes from an invoice. */
  from: (
    document: DocumentToSend,
    lines: readonly OrderItemObj[],
    cancelStatus: number,
  ): CreditNoteKnockOffDocument[] => {
    const record = recordOf(document, lines, cancelStatus);
    return record.cn_ko_items.length > 0 ? [record] : [];
  },
};
