import { memo } from 'react';
import { shownDate } from '@/foundation/helper/dateTexts';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { SavedCard } from '@/outbox/SavedCard';
import { Chip } from '@/widgets/Chip';
import { pictures } from '@/widgets/pictures/appPictures';
import { LuImage } from '@/widgets/pictures/LuImage';
import { useTexts } from '@/widgets/useTexts';
import { isChangeable, type SavedPaymentEntry } from './savedPayments';

interface SavedPaymentItemProps {
  itemSource: SavedPaymentEntry;
  onTransferClick: (paymentId: string) => void;
  onDeleteClick: (paymentId: string) => void;
  onDocumentClick: (payment: SavedPaymentEntry) => void;
}

/**
 * A saved payment in the list. If it was taken with a document, it is sent or deleted together with that. It
 * can only be sent separately when the back office accepted the document but not the payment. Payments made
 * online can't be deleted.
 */
export const SavedPaymentItem = memo(
  ({ itemSource, onTransferClick, onDeleteClick, onDocumentClick }: SavedPaymentItemProps) => {
    const texts = useTexts();
    const { payment_id, cust_company_name, payment_date, payment_amount } = itemSource;
    const { with_doc_id, goesWithIt, is_paid, standing } = itemSource;
    const isAlone = with_doc_id === '';
    const isLeftBehind = !isAlone && !goesWithIt && !is_paid;
    const document = { icon: 'description', text: with_doc_id } as const;
    const remove = { text: texts.del_caps, onPress: () => onDeleteClick(payment_id) };
    const transfer = { text: texts.tran_caps, onPress: () => onTransferClick(payment_id) };
    return (
      <SavedCard
        kind="payment"
        id={payment_id}
        number={payment_id || '-'}
        aside={is_paid && <LuImage source={pictures.paid} width={25} />}
        title={cust_company_name}
        facts={[{ icon: 'event', text: shownDate(payment_date) }, ...(isLeftBehind ? [document] : [])]}
        standing={standing}
        onOpen={isChangeable(itemSource) ? () => onDocumentClick(itemSource) : undefined}
        remove={is_paid ? undefined : remove}
        transfer={goesWithIt && !is_paid ? undefined : transfer}
        amount={shownAmount(payment_amount)}
        tag={isAlone || isLeftBehind ? undefined : <Chip text={with_doc_id} />}
      />
    );
  },
);
