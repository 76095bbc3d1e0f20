import { convertPaymentDetails as converted } from '@/documents/payments/convertPaymentDetails';
import { NO } from '@/foundation/constants/values';
import { send } from '@/outbox/send';
import { transferPaymentToAPI as post } from '@/server/action/transfers';
import { withCompanyDB } from '@/storage/files/activeStore';

/** Sends payments. */

type Payment = Parameters<typeof converted>[0];

/** Converts a payment to the server's format. Without a method line it is returned unchanged. */
export const convertPaymentDetails = <Given extends object | null | undefined>(payment: Given): Given => {
  const { payment_dtl, payment_doc } = (payment ?? {}) as Partial<Payment>;
  if (!payment_dtl) return payment;
  const lists = { payment_dtl: Object.values(payment_dtl), payment_doc: Object.values(payment_doc ?? {}) };
  return converted({ ...(payment as Payment), ...lists }) as Given;
};

/** Returns the payment's number if the server accepted it, or else "0". */
export const transferPaymentToAPI = (
  payment: Parameters<typeof post>[0],
  options?: Parameters<typeof post>[1],
): ReturnType<typeof post> => post(convertPaymentDetails(payment), options);

interface PaymentToSend {
  readonly payment_id: string;
  /** 1 for the final transfer, after which the payment leaves the device. */
  readonly status?: number;
}

/** Sends a payment as stored, not as given. Returns its number if the server accepted it, or else "0". */
export const transferPayment = ({ payment_id, status }: PaymentToSend): Promise<string> =>
  withCompanyDB<string>(async (db) => {
    if (!db.get('salesperson_payment', payment_id)) return NO;
    const { isTaken } = await send(db, 'payment', payment_id, status === 1 ? 'final' : 'draft');
    return isTaken ? payment_id : NO;
  }, NO);
