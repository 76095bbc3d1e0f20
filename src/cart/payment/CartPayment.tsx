import { useState } from 'react';
import { amountToPay } from '@/documents/totals';
import { ask, notify, offerToRetry, tell, tellMissing } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { send } from '@/outbox/send';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { type CartContent, readCart } from '../cartContent';
import type { CartActions } from '../useCartActions';
import { DocumentPaymentModal } from './DocumentPaymentModal';
import { type OnlinePayment, PaymentGateway } from './PaymentGateway';
import { paymentText } from './paymentTexts';

interface CartPaymentProps extends Pick<CartActions, 'saveToPay'> {
  open: boolean;
  cart: CartContent;
  colour: string;
  onOpen: () => void;
  onClose: () => void;
  /** Called after the payment page closes, or if it isn't needed. A new document was saved by then. */
  onPaid: () => void;
}

/**
 * Takes a payment for the document in the cart. Where the company supports it, the customer can pay online at
 * once.
 */
export const CartPayment = ({ open, cart, colour, saveToPay, onOpen, onClose, onPaid }: CartPaymentProps) => {
  const texts = useTexts();
  const [online, setOnline] = useState<OnlinePayment>();

  /** Whether goods were added or removed while the payment was being sent. */
  const hasNewTotal = (): boolean => {
    const now = readCart(companyDB(), cart.document);
    return now?.number === cart.number && amountToPay(now.totals) !== amountToPay(cart.totals);
  };

  /** The payment page needs both the payment and its document at the back office. */
  const payOnline = async (payment: OnlinePayment): Promise<void> => {
    const answers = { yes: texts.yes.toUpperCase(), no: texts.cancel_caps };
    if (!(await ask(texts.collect_payment, answers))) return;
    const { isTaken, reason } = await send(companyDB(), 'payment', payment.payment_id, 'draft');
    if (!isTaken) return offerToRetry(reason ?? texts.no_connection, () => payOnline(payment));
    if (hasNewTotal()) return tellMissing(paymentText('new_total', { number: cart.number }), onOpen);
    await saveToPay(cart, (document) => {
      if (document.isTaken) return setOnline(payment);
      tell(document.reason ?? texts.no_connection, 'danger');
      onPaid();
    });
  };

  return (
    <>
      <DocumentPaymentModal
        open={open && cart.number !== ''}
        docId={cart.number}
        docType={cart.document.type}
        grandTotal={amountToPay(cart.totals)}
        custCode={cart.customer.cust_code}
        docColor={colour}
        language={texts}
        onClose={(payment) => {
          onClose();
          if (payment && isOn(flags.app_payment_online)) void payOnline(payment);
        }}
      />
      {online && (
        <PaymentGateway
          payment={online}
          onDismiss={(isPaid) => {
            setOnline(undefined);
            if (isPaid) notify(paymentText('is_paid'));
            else tell(paymentText('not_paid'), 'warning');
            onPaid();
          }}
        />
      )}
    </>
  );
};
