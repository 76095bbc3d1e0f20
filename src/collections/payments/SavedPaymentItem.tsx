import { memo } from 'react';
import { shownDate } from '@/foundation/helper/dateTexts';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { SavedCard } from '@/outbox/SavedCard';
import { Chip } from '@/widgets/Chip';
import { pictures } from '@/widgets/pictures/appPictures';
import { LuImage } from '@/widgets/pictures/LuImage';
import { useTexts } from '@/widgets/useTexts';
import type { SavedPaymentEntry } from './savedPayments';

interface SavedPaymentItemProps {
  itemSource: SavedPaymentEntry;
  onTransferClick: (paymentId: string) => void;
  onDeleteClick: (paymentId: string) => void;
  onDocumentClick: (paymentId: string) => void;
}

/**
 * A saved payment in the list. One that was taken with a document can only go with it, or be given up; money
 * that was paid online is never given up.
 */
export const SavedPaymentItem = memo(
  ({ itemSource, onTransferClick, onDeleteClick, onDocumentClick }: SavedPaymentItemProps) => {
    const texts = useTexts();
    const { payment_id, cust_company_name, payment_date, payment_amount, with_doc_id, is_paid, standing } =
      itemSource;
    const isAlone = with_doc_id === '';
    const remove = { text: texts.del_caps, onPress: () => onDeleteClick(payment_id) };
    const transfer = { text: texts.tran_caps, onPress: () => onTransferClick(payment_id) };
    return (
      <SavedCard
        kind="payment"
        id={payment_id}
        number={payment_id || '-'}
        aside={is_paid && <LuImage source={pictures.paid} width={25} />}
        title={cust_company_name}
        facts={[{ icon: 'event', text: shownDate(payment_date) }]}
        standing={standing}
        onOpen={isAlone && !is_paid ? () => onDocumentClick(payment_id) : undefined}
        remove={is_paid ? undefined : remove}
        transfer={isAlone || is_paid ? transfer : undefined}
        amount={ifNegative(payment_amount, false)}
        tag={isAlone ? undefined : <Chip text={with_doc_id} />}
      />
    );
  },
);
