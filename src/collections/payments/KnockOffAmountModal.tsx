/*
 * Asks for the amount to settle on one document and leaves storing it to the caller. The field
 * starts with the amount already applied or else the proposed one, and the check button and the
 * keyboard's submit both pass the current value to `save`. The document's balance is shown below
 * for comparison.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { Button } from '@/widgets/Button';
import { IconButton } from '@/widgets/IconButton';
import { MoneyField } from '@/widgets/input/MoneyField';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { Debt } from './debts';

interface KnockOffAmountModalProps {
  debt: Debt;
  /** The proposed amount if the document isn't settled yet. */
  remaining_bal: number;
  onClose: () => void;
  save: (amount: number) => void;
  /**
   * Offered only when the document already has an amount applied, so there is something to take
   * back.
   */
  discard: () => void;
}

/** Enters how much of a document the payment settles. Must be mounted anew for each document. */
export const KnockOffAmountModal = ({
  debt,
  remaining_bal,
  onClose,
  save,
  discard,
}: KnockOffAmountModalProps) => {
  const texts = useTexts();
  // An applied amount of 0 falls through to the proposal: 0 with 80 remaining starts at 80, while
  // 30 applied starts at 30. The initial value is read once per mount, so reusing the modal for
  // another document would keep the previous document's amount.
  const [value, setValue] = useState(debt.knockoff_amount || remaining_bal);
  return (
    <ScreenModal
      open
      ignoresBack
      title={debt.code}
      onClose={onClose}
      actions={
        <IconButton name="check" size={24} width={TOUCH} color={shade.accent} onClick={() => save(value)} />
      }
    >
      <View style={styles.page}>
        <MoneyField
          autoFocus
          aria-label={texts.amount}
          placeholder={texts.amount}
          value={value}
          onChange={setValue}
          onSubmitEditing={() => save(value)}
          style={styles.field}
        />
        <PlainText style={styles.balance}>{shownAmount(debt.balance)}</PlainText>
        {debt.knockoff_amount !== 0 && <Button kind="danger" text={texts.discard} onPress={discard} />}
      </View>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  page: { padding: space.m, gap: space.m },
  field: { ...type.heading, minHeight: 64 },
  balance: { ...type.title, color: shade.danger, textAlign: 'right' },
});
