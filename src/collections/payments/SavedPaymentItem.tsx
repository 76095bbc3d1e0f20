import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { Button } from '@/widgets/Button';
import { Chip } from '@/widgets/Chip';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { pictures } from '@/widgets/pictures/appPictures';
import { LuImage } from '@/widgets/pictures/LuImage';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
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
    const progress = useProgress('payment', payment_id);
    const isBusy = progress !== undefined;
    const isAlone = with_doc_id === '';
    const remove = (
      <Button
        kind="danger"
        text={texts.del_caps}
        disabled={isBusy}
        onPress={() => onDeleteClick(payment_id)}
        style={[styles.button, styles.first]}
      />
    );
    const transfer = (
      <Button
        kind="secondary"
        text={texts.tran_caps}
        disabled={isBusy}
        onPress={() => onTransferClick(payment_id)}
        style={[styles.button, isAlone ? styles.last : styles.first]}
      />
    );
    return (
      <View style={styles.card}>
        <Touch
          disabled={isBusy || !isAlone || is_paid}
          onPress={() => onDocumentClick(payment_id)}
          style={styles.content}
        >
          <View style={styles.row}>
            <Icon name="local-offer" size={16} color={shade.quiet} />
            <PlainText style={styles.info}>{payment_id || '-'}</PlainText>
            {is_paid && <LuImage source={pictures.paid} width={25} />}
          </View>
          <PlainText style={styles.customer}>{cust_company_name}</PlainText>
          <View style={styles.row}>
            <Icon name="event" size={16} color={shade.quiet} />
            <PlainText style={styles.info}>{getDisplayDate(payment_date)}</PlainText>
          </View>
          {standing && <StandingLine standing={standing} progress={progress} />}
        </Touch>
        <View style={[styles.row, styles.foot]}>
          {is_paid ? !isAlone && transfer : remove}
          <PlainText numberOfLines={1} style={styles.amount}>
            {ifNegative(payment_amount, false)}
          </PlainText>
          {isAlone ? transfer : <Chip text={with_doc_id} />}
        </View>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    paddingHorizontal: space.s,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  content: { paddingTop: space.s, gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  info: { ...type.small, color: shade.quiet, flexShrink: 1 },
  customer: { ...type.title, color: shade.accent },
  foot: { minHeight: 48, justifyContent: 'space-between' },
  button: { backgroundColor: 'transparent', paddingHorizontal: 0, width: 112 },
  first: { justifyContent: 'flex-start' },
  last: { justifyContent: 'flex-end' },
  amount: { ...type.title, flex: 1, textAlign: 'center', color: shade.ink },
});
