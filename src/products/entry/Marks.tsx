/*
 * Offers the marks that a line can carry: free pieces, delivery on behalf, exchange and return.
 * Flags, the type and mode of the document and the entry itself decide which of them appear. Taps
 * send steps to `change`, except that a return begins with `returning.start`. Exchange and return
 * exclude each other on the screen: while one is set, the row of the other is hidden.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CREDIT, EDIT_ORDER, INVOICE } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { PlainText } from '@/widgets/PlainText';
import { Resting } from '@/widgets/Resting';
import { Stepper } from '@/widgets/Stepper';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { changed } from './entryState';
import { stoppedReturn, toggledDeliveryOnBehalf, toggledExchange } from './markSteps';
import { RadioButtonWithText } from './RadioButtonWithText';
import type { LineInHand } from './useLineEntry';
import type { useReturnInvoice } from './useReturnInvoice';

interface MarkProps {
  label: string;
  isOn: boolean;
  onPress: () => void;
  /**
   * Separate from `onPress` because the two may differ: a return is started by one function and
   * stopped by another, while the other marks pass the same toggle for both.
   */
  onUncheck: () => void;
  /** Replaces the button that removes the mark. */
  end?: ReactNode;
}

/**
 * `isOn` is renamed because the imported flag test has the same name. `end` is tested for null and
 * undefined only, so a given node is shown even if the mark isn't set.
 */
const Mark = ({ label, isOn: isMarked, onPress, onUncheck, end }: MarkProps) => {
  const texts = useTexts();
  return (
    <View style={styles.row}>
      <RadioButtonWithText label={label} checked={isMarked} onPress={onPress} />
      {end ??
        (isMarked && (
          <Touch onPress={onUncheck} hitSlop={TOUCH_AREA}>
            <PlainText style={styles.uncheck}>{texts.uncheck}</PlainText>
          </Touch>
        ))}
    </View>
  );
};

/** Maximum of free pieces per line. */
const MOST_FREE = 1000;

/** A stepper for free pieces. */
export const FreeGoods = ({ line: { context, entry, change } }: { line: LineInHand }) => {
  const texts = useTexts();
  // A flag that is missing altogether is treated like '1'; one with a value is judged by that
  // value.
  if (!isOn(flags.app_foc_qty ?? '1')) return null;
  const { focItemQuantity, is_dob, is_exchange, is_return } = entry;
  // The row stays visible when locked. Besides the restriction, each of the three other marks
  // locks it, so free pieces can't be changed here while one of them is set.
  const isLocked = context.restrictions.includes('foc_qty') || is_dob || is_exchange || is_return;
  // Serves both controls. The radio button switches between none and one piece, so 0 becomes 1 and
  // 5 becomes 0; the stepper sets the other amounts up to the maximum.
  const give = (quantity: number) => change(changed({ focItemQuantity: quantity }));
  return (
    <Resting isResting={isLocked} style={styles.row}>
      <RadioButtonWithText
        label={texts.foc_qty}
        checked={focItemQuantity > 0}
        onPress={() => give(focItemQuantity === 0 ? 1 : 0)}
      />
      <Stepper
        label={texts.foc_qty}
        value={focItemQuantity}
        limit={MOST_FREE}
        onChange={give}
        disabled={isLocked}
      />
    </Resting>
  );
};

interface MarksProps {
  line: LineInHand;
  /**
   * Only `start` is used here. While the entry awaits invoices, a spinner replaces the link that
   * would remove the mark.
   */
  returning: ReturnType<typeof useReturnInvoice>;
}

/** The marks that the company allows for a line. Saved documents accept no returns or exchanges. */
export const Marks = ({ line: { context, entry, change }, returning }: MarksProps) => {
  const texts = useTexts();
  const { type: documentType, mode } = context.document;
  const isSaved = mode === EDIT_ORDER;
  // Exchanges are limited to invoices, whereas returns are possible in credit documents as well.
  const canExchange = !isSaved && documentType === INVOICE && isOn(flags.app_exchange_item);
  const canReturn =
    !isSaved && (documentType === CREDIT || documentType === INVOICE) && isOn(flags.app_return_item);
  // One function can serve for setting and removing, because the step itself flips the mark.
  const toggleDelivery = () => change(toggledDeliveryOnBehalf);
  const toggleExchange = () => change(toggledExchange);
  return (
    <>
      {documentType !== CREDIT && isOn(flags.app_dob_item) && (
        <Mark
          label={texts.del_on_bef}
          isOn={entry.is_dob}
          onPress={toggleDelivery}
          onUncheck={toggleDelivery}
        />
      )}
      {canExchange && !entry.is_return && (
        <Mark
          label={texts.exchng_item}
          isOn={entry.is_exchange}
          onPress={toggleExchange}
          onUncheck={toggleExchange}
        />
      )}
      {canReturn && !entry.is_exchange && (
        <Mark
          label={texts.return_item}
          isOn={entry.is_return}
          onPress={returning.start}
          onUncheck={() => change(stoppedReturn)}
          end={entry.awaitsInvoices ? <ActivityIndicator color={shade.accent} /> : undefined}
        />
      )}
    </>
  );
};

/**
 * Makes the small link easier to hit without making the row higher.
 */
const TOUCH_AREA = { top: 14, bottom: 14, left: 14, right: 14 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  uncheck: { ...type.small, color: shade.accent, fontWeight: '600', textDecorationLine: 'underline' },
});
