import type { PlainCopy } from '@/foundation/helper/records';
import type { Row } from '@/storage/schema/tables';

type Payment = PlainCopy<Row<'salesperson_payment'>>;

/** The credit note that already reduces the document, as parsed values; "" if it can't be parsed. */
const knownCreditNote = (text: unknown): unknown => {
  if (typeof text !== 'string') return text ?? '';
  try {
    const { amount, document } = JSON.parse(text);
    const { cn_ko_location, cn_ko_items, cn_ko_udf } = document;
    return {
      amount,
      document: {
        ...document,
        cn_ko_location: JSON.parse(cn_ko_location),
        cn_ko_items: JSON.parse(cn_ko_items),
        cn_ko_udf: JSON.parse(cn_ko_udf),
      },
    };
  } catch {
    return '';
  }
};

/** Converts a payment's documents to the server's format. */
export const convertPaymentDetails = (payment: Payment) => ({
  ...payment,
  payment_doc: payment.payment_doc.map((row) => ({ ...row, cn_ko_doc: knownCreditNote(row.cn_ko_doc) })),
});
