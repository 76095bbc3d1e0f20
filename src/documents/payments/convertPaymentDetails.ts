import type { PlainCopy } from '@/foundation/helper/records';
import type { Row } from '@/storage/schema/tables';

type Payment = PlainCopy<Row<'salesperson_payment'>>;

/** The credit note that reduces the document already, as values; "" when it can't be read. */
const knownCreditNote = (text: string | null): unknown => {
  try {
    const { amount, document } = JSON.parse(text ?? '');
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

/** A payment's documents as the office takes them. */
export const convertPaymentDetails = (payment: Payment) => ({
  ...payment,
  payment_doc: payment.payment_doc.map((row) => ({ ...row, cn_ko_doc: knownCreditNote(row.cn_ko_doc) })),
});
