/*
 * Lets the user type a figure, say whether it is a percentage or money, and apply it through
 * `onDiscount`. The component changes no lines itself and doesn't learn the result from the
 * callback. Instead it listens for the discount event on the bus and colours the button for two
 * seconds when that event arrives.
 */
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OverallDiscount } from '@/documents/workingDocument';
import { EVENT_DISCOUNT_UPDATED } from '@/foundation/constants/events';
import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/values';
import { isPercentage } from '@/foundation/helper/typedFigure';
import { EventBus } from '@/foundation/state/EventBus';
import { IconButton } from '@/widgets/IconButton';
import { PercentOrMoney } from '@/widgets/PercentOrMoney';
import { TextField } from '@/widgets/TextField';
import { shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { extrasText } from './extrasTexts';
import { Section } from './Section';

const SHOWN_DONE = 2000;

/** True for a moment after the discount was applied. */
const useDone = (): boolean => {
  const [isDone, setIsDone] = useState(false);
  useEffect(() => {
    // Shared by the listener and the cleanup below, so both act on the latest timer.
    let timer: ReturnType<typeof setTimeout> | undefined;
    const listener = EventBus.addEventListener(EVENT_DISCOUNT_UPDATED, () => {
      // A second event within the two seconds restarts the period. Without this, the timer of the
      // first event would end the signal of the second too early.
      clearTimeout(timer);
      setIsDone(true);
      timer = setTimeout(() => setIsDone(false), SHOWN_DONE);
    });
    // Runs on unmount. Clearing the timer keeps it from setting state afterwards, and removing the
    // listener keeps the bus from holding on to this component.
    return () => {
      clearTimeout(timer);
      EventBus.removeEventListener(listener);
    };
  }, []);
  return isDone;
};

/** Applies one discount to all lines. */
export const DiscountForAll = memo(({ onDiscount }: { onDiscount: (discount: OverallDiscount) => void }) => {
  const texts = useTexts();
  const [isMoney, setIsMoney] = useState(false);
  // Takes over typed text only if it passes `isPercentage`, so a rejected keystroke leaves the
  // field as it was. Applying while the field is empty sends a discount of 0.
  const [text, setText] = useState('');
  const isDone = useDone();
  return (
    <Section title={texts.discount_all}>
      <View style={styles.row}>
        <PercentOrMoney isMoney={isMoney} onChange={setIsMoney} />
        <View style={styles.field}>
          <TextField
            aria-label={texts.discount_all}
            placeholder={extrasText('example')}
            inputMode="decimal"
            maxLength={5}
            value={text}
            onChangeText={(typed) => isPercentage(typed) && setText(typed)}
          />
        </View>
        <IconButton
          name="check-circle"
          aria-label={texts.apply}
          size={36}
          width={TOUCH}
          color={isDone ? shade.good : shade.accent}
          onClick={() =>
            onDiscount({
              discount: Number(text) || 0,
              type: isMoney ? API_DiscountMoneyType : API_DiscountPercentType,
            })
          }
        />
      </View>
    </Section>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  field: { flex: 1 },
});
