import type { PlainCopy } from '@/foundation/helper/records';
import { transferPaymentToAPI } from '@/server/action/transfers';
import { withoutOwnKeys } from '@/storage/schema/ownKey';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { type Item, type Kind, replyTo, storedIn } from '../kind';

/** Collected payments, also those that were taken with a document. */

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

const wireRecord = (db: CompanyStore, { id, as }: Item) => {
  const stored = db.get('salesperson_payment', id);
  if (!stored) return undefined;
  const payment: Payment = withoutOwnKeys(stored);
  return {
    ...payment,
    payment_doc: payment.payment_doc.map((row) => ({ ...row, cn_ko_doc: knownCreditNote(row.cn_ko_doc) })),
    cancel_status: as === 'cancelled' ? 1 : payment.cancel_status,
    // What was taken with a document is as final as that.
    ...(!stored.with_doc_id && { status: as === 'final' ? 1 : 0 }),
  };
};

export const payment: Kind = {
  ...storedIn('salesperson_payment', 'payment_id', 'salesperson_id'),
  wireRecord,
  post: (record: Payment, options) =>
    replyTo(record.payment_id, (onRefused) => transferPaymentToAPI(record, { ...options, onRefused })),
};
