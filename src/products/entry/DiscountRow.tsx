import { StyleSheet, View } from 'react-native';
import {
  PREF_ACTION_DISC_1,
  PREF_ACTION_DISC_2,
  PREF_ACTION_DISC_3,
} from '@/foundation/constants/preferenceValues';
import { discountKind, offersDiscounts } from '@/foundation/helper/lineTotals';
import { validateNumeric } from '@/foundation/helper/numbers';
import { runtime } from '@/foundation/state/flags';
import { MessageBox } from '@/foundation/state/MessageBox';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { isMoneyDiscount } from '../pricing/calculators';
import { pickedDiscountKind, typedDiscount, typedMix } from './entryState';
import { MixDiscount } from './MixDiscount';
import { MultiDiscountBox } from './MultiDiscountBox';
import type { Fields } from './useFields';
import type { LineInHand } from './useLineEntry';

interface DiscountRowProps {
  line: LineInHand;
  fields: Fields;
}

const KEYS = [PREF_ACTION_DISC_1, PREF_ACTION_DISC_2, PREF_ACTION_DISC_3] as const;
const VALUES = ['discount_1_amt', 'discount_2_amt', 'discount_3_amt'] as const;

const KindSwitch = ({ line: { figures, change } }: { line: LineInHand }) => (
  <View style={styles.kinds}>
    {['%', runtime.currency || '$'].map((name, kind) => {
      const isChosen = isMoneyDiscount(figures) === (kind === 1);
      return (
        <Touch
          key={name}
          role="radio"
          aria-checked={isChosen}
          onPress={() => change(pickedDiscountKind(kind))}
          style={[styles.kind, isChosen && styles.chosen]}
        >
          <PlainText style={[styles.kindName, isChosen && styles.chosenName]}>{name}</PlainText>
        </Touch>
      );
    })}
  </View>
);

/** What the company lets its salespeople take off: one discount, three in turn, or a mixed one. */
export const DiscountRow = ({ line, fields }: DiscountRowProps) => {
  const texts = useTexts();
  const { context, figures, change } = line;
  const kind = offersDiscounts() ? discountKind() : undefined;

  const type = (place: number, text: string) => {
    if (validateNumeric(text)) MessageBox.show(texts.invalid_disc, 'warning');
    else change(typedDiscount(place, text));
  };
  const box = (place: 0 | 1 | 2, width?: number) => (
    <MultiDiscountBox
      key={place}
      onRef={fields.at(KEYS[place])}
      value={figures[VALUES[place]]}
      onWidth={width}
      onChangeText={(text) => type(place, text)}
      onSubmit={() => fields.goOnFrom(KEYS[place])}
    />
  );

  const isLocked = context.restrictions.includes('discount');
  return (
    <View style={[styles.rows, isLocked && styles.locked]}>
      {kind === 'mixed' && (
        <MixDiscount preset={figures.mix_discount} onChange={(mixed) => change(typedMix(mixed))} />
      )}
      {kind === 'three' && (
        <View style={styles.three}>{([0, 1, 2] as const).map((place) => box(place))}</View>
      )}
      {kind === 'single' && (
        <View style={styles.single}>
          <KindSwitch line={line} />
          {box(0, SINGLE_WIDTH)}
        </View>
      )}
    </View>
  );
};

const SINGLE_WIDTH = 150;

const styles = StyleSheet.create({
  rows: { gap: space.s },
  locked: { pointerEvents: 'none', opacity: 0.5 },
  three: { flexDirection: 'row', gap: space.s },
  single: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  kinds: {
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: shade.accent,
    borderRadius: corner.m,
    overflow: 'hidden',
  },
  kind: { minWidth: 56, height: TOUCH - 4, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: shade.accent },
  kindName: { ...type.body, fontWeight: '600', color: shade.accent },
  chosenName: { color: 'white' },
});
