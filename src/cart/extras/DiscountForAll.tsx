import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OverallDiscount } from '@/documents/workingDocument';
import { EVENT_DISCOUNT_UPDATED } from '@/foundation/constants/events';
import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/flags';
import { isNumeric } from '@/foundation/helper/numbers';
import { EventBus } from '@/foundation/state/EventBus';
import { runtime } from '@/foundation/state/flags';
import { IconButton } from '@/widgets/IconButton';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { TextField } from '@/widgets/TextField';
import { shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { extrasText } from './extrasTexts';
import { Section } from './Section';

const TYPES = [API_DiscountPercentType, API_DiscountMoneyType] as const;
const SHOWN_DONE = 2000;

const isDiscount = (text: string): boolean =>
  text === '' || (isNumeric(text) && Number(text) >= 0 && Number(text) <= 100);

/** True for a moment after the lines got their discount. */
const useDone = (): boolean => {
  const [isDone, setIsDone] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const listener = EventBus.addEventListener(EVENT_DISCOUNT_UPDATED, () => {
      clearTimeout(timer);
      setIsDone(true);
      timer = setTimeout(() => setIsDone(false), SHOWN_DONE);
    });
    return () => {
      clearTimeout(timer);
      EventBus.removeEventListener(listener);
    };
  }, []);
  return isDone;
};

/** One discount for every line, given at once. */
export const DiscountForAll = memo(({ onDiscount }: { onDiscount: (discount: OverallDiscount) => void }) => {
  const texts = useTexts();
  const [kind, setKind] = useState(0);
  const [text, setText] = useState('');
  const isDone = useDone();
  return (
    <Section title={texts.discount_all}>
      <View style={styles.row}>
        <SegmentedTabs
          tabs={['%', runtime.currency ?? '']}
          currentTab={kind}
          onTabPress={setKind}
          containerWidth={120}
          style={styles.kinds}
        />
        <View style={styles.field}>
          <TextField
            aria-label={texts.discount_all}
            placeholder={extrasText('example')}
            keyboardType="decimal-pad"
            maxLength={5}
            value={text}
            onChangeText={(typed) => isDiscount(typed) && setText(typed)}
          />
        </View>
        <IconButton
          name="check-circle"
          aria-label={texts.apply}
          size={36}
          width={TOUCH}
          color={isDone ? shade.good : shade.quiet}
          onClick={() => onDiscount({ discount: Number(text), type: TYPES[kind] ?? API_DiscountPercentType })}
        />
      </View>
    </Section>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  kinds: { margin: 0, height: 44, alignItems: 'center' },
  field: { flex: 1 },
});
