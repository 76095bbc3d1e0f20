import { useState } from 'react';
import { amountToPay } from '@/documents/totals';
import { ask, notify, tell } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { send } from '@/outbox/send';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import type { CartContent } from '../cartContent';
import type { CartActions } from '../useCartActions';
import { DocumentPaymentModal } from './DocumentPaymentModal';
import { type OnlinePayment, PaymentGateway } from './PaymentGateway';
import { paymentText } from './paymentTexts';

interface CartPaymentProps extends Pick<CartActions, 'saveToPay'> {
  open: boolean;
  cart: CartContent;
  colour: string;
  onClose: () => void;
  /** After the payment page, or in its place: a new document is among the saved ones by then. */
  onPaid: () => void;
}

/** The money for the document in the cart: entered here and, where the company can, paid online at once. */
export const CartPayment = ({ open, cart, colour, saveToPay, onClose, onPaid }: CartPaymentProps) => {
  const texts = useTexts();
  const [online, setOnline] = useState<OnlinePayment>();

  /** The payment page needs both the payment and its document at the office. */
  const payOnline = async (payment: OnlinePayment): Promise<void> => {
    const answers = { yes: texts.yes.toUpperCase(), no: texts.cancel_caps };
    if (!(await ask(texts.collect_payment, answers))) return;
    const refuse = (reason = texts.no_connection) => tell(reason, 'danger');
    const { isTaken, reason } = await send(companyDB(), 'payment', payment.payment_id, 'draft');
    if (!isTaken) return void refuse(reason);
    await saveToPay(cart, (document) => {
      if (document.isTaken) return setOnline(payment);
      refuse(document.reason);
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
