/*
 * Draws two joined radio buttons, a percent sign and the currency sign, with "$" if no currency is
 * set. The choice lives in the parent: a press only reports the new value, and the highlight moves
 * once the parent passes it back as `isMoney`.
 */
import { StyleSheet, View } from 'react-native';
import { runtime } from '@/foundation/state/flags';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { corner, shade, TOUCH, type } from './theme';

interface PercentOrMoneyProps {
  isMoney: boolean;
  onChange: (isMoney: boolean) => void;
}

/** Selects whether a discount is a percentage or an amount. */
export const PercentOrMoney = ({ isMoney, onChange }: PercentOrMoneyProps) => (
  <View role="radiogroup" style={styles.kinds}>
    {['%', runtime.currency || '$'].map((name, kind) => {
      // The position in the array is the meaning: 0 is percent, 1 is money. With `isMoney` false,
      // index 0 gives false === false, so "%" is chosen.
      const isChosen = isMoney === (kind === 1);
      return (
        <Touch
          key={name}
          role="radio"
          aria-checked={isChosen}
          onPress={() => onChange(kind === 1)}
          style={[styles.kind, isChosen && styles.chosen]}
        >
          <PlainText style={[styles.name, isChosen && styles.chosenName]}>{name}</PlainText>
        </Touch>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  kinds: {
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: shade.accent,
    borderRadius: corner.m,
    overflow: 'hidden',
  },
  kind: { minWidth: 56, height: TOUCH - 4, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: shade.accent },
  name: { ...type.body, fontWeight: '600', color: shade.accent },
  chosenName: { color: 'white' },
});
