import { randomId } from '@/foundation/helper/ids';
import { readDate } from '@/foundation/helper/readDate';
import { documentKey } from '@/server/pages/ageingDocument';
import { ownKey } from '@/storage/schema/ownKey';
import type { Draft, Row } from '@/storage/schema/tables';

/** A change of a saved payment, with its values before and after. */
export type PaymentLog = Draft<'salesperson_payment_log'>;

type Payment = Row<'salesperson_payment'>;
type Side = 'prev' | 'new';

/**
 * Copies the rows, since the next edit changes them. The picture is left out: it never changes and is large.
 */
const sideOf = (id: string, side: Side, payment: Payment) => {
  const owner = `${id}:${side}`;
  const [line] = payment.payment_dtl;
  const day = line?.payment_cheque_date;
  return {
    [`${side}_cust`]: payment.cust_code,
    [`${side}_amount`]: payment.payment_amount,
    [`${side}_outstanding`]: payment.outstanding_amount,
    [`${side}_date`]: payment.payment_date,
    [`${side}_dtl`]: payment.payment_dtl.map((own) => ({
      ...own,
      random_id: ownKey(owner, own.random_id),
      payment_attachment: '',
    })),
    [`${side}_doc`]: payment.payment_doc.map((own) => ({
      ...own,
      own_key: ownKey(owner, documentKey(own.doc_type, own.doc_code)),
    })),
    [`${side}_cheque`]: line?.payment_cheque_no,
    [`${side}_bank`]: line?.payment_received_in,
    [`${side}_method`]: line?.payment_method,
    [`${side}_cheque_date`]: day ? readDate(day) : null,
  };
};

export const paymentLog = (before: Payment, after: Payment): PaymentLog => {
  const random_id = String(randomId());
  return {
    random_id,
    payment_id: after.payment_id,
    ...sideOf(random_id, 'prev', before),
    ...sideOf(random_id, 'new', after),
  };
};
