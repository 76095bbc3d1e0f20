import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { SavedCard } from '@/outbox/SavedCard';
import { Chip } from '@/widgets/Chip';
import { IconFact } from '@/widgets/IconFact';
import { PlainText } from '@/widgets/PlainText';
import { pictures } from '@/widgets/pictures/appPictures';
import { LuImage } from '@/widgets/pictures/LuImage';
import { shade, space, type } from '@/widgets/theme';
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
        standing={standing}
        onOpen={isAlone && !is_paid ? () => onDocumentClick(payment_id) : undefined}
        remove={is_paid ? undefined : remove}
        transfer={isAlone || is_paid ? transfer : undefined}
        amount={ifNegative(payment_amount, false)}
        tag={isAlone ? undefined : <Chip text={with_doc_id} />}
      >
        <View style={styles.row}>
          <IconFact icon="local-offer" text={payment_id || '-'} />
          {is_paid && <LuImage source={pictures.paid} width={25} />}
        </View>
        <PlainText style={styles.customer}>{cust_company_name}</PlainText>
        <IconFact icon="event" text={getDisplayDate(payment_date)} />
      </SavedCard>
    );
  },
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  customer: { ...type.title, color: shade.accent },
});
