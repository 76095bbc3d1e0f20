/*
 * Shows the discount inputs that fit the company's discount form and turns what is typed into
 * changes of the line. Shown values come from `line.figures`, and accepted input goes back through
 * `line.change`, so the row keeps no state of its own. Numeric boxes share one check, while the
 * mixed discount passes its result on directly.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  PREF_ACTION_DISC_1,
  PREF_ACTION_DISC_2,
  PREF_ACTION_DISC_3,
} from '@/foundation/constants/preferenceValues';
import type { DiscountForm } from '@/foundation/discounts/discountKind';
import { discountKind, offersDiscounts } from '@/foundation/discounts/kinds';
import { isFigure, isPercentage, plainFigure } from '@/foundation/helper/typedFigure';
import { tellMissing } from '@/foundation/messages';
import { currentDialog } from '@/platform/dialogs';
import { PercentOrMoney } from '@/widgets/PercentOrMoney';
import { Resting } from '@/widgets/Resting';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { isMoneyDiscount } from '../pricing/calculators';
import { pickedDiscountKind, typedDiscount, typedMix } from './entryState';
import { entryText } from './entryTexts';
import { MixDiscount } from './MixDiscount';
import { MultiDiscountBox } from './MultiDiscountBox';
import type { Fields } from './useFields';
import type { LineInHand } from './useLineEntry';

interface DiscountRowProps {
  line: LineInHand;
  fields: Fields;
}

/**
 * `KEYS` and `VALUES` must keep the same order, as one place indexes both: place 1 focuses
 * `PREF_ACTION_DISC_2` and shows `discount_2_amt`.
 */
const KEYS = [PREF_ACTION_DISC_1, PREF_ACTION_DISC_2, PREF_ACTION_DISC_3] as const;
const VALUES = ['discount_1_amt', 'discount_2_amt', 'discount_3_amt'] as const;

/** The discount fields for the company's kind of discount; nothing if salespeople can't give discounts. */
export const DiscountRow = ({ line, fields }: DiscountRowProps) => {
  const texts = useTexts();
  const { context, figures, change } = line;

  // Passes valid text on to the line. Rejected text never reaches `change`, so the line keeps its
  // last accepted discount.
  const type = (place: 0 | 1 | 2, text: string) => {
    // Otherwise "7,5" would be entered as 75 before the message appears.
    if (currentDialog()) return;
    // Money is possible only in the form `value`. The three boxes of `percentages` are checked as
    // percentages, whatever `isMoneyDiscount` says.
    const isMoney = discountKind().form === 'value' && isMoneyDiscount(figures);
    if (isMoney ? isFigure(text) : isPercentage(text)) change(typedDiscount(place, text));
    else {
      // Text that is a figure but not a valid percentage gets the short message. Text that isn't a
      // figure at all also gets the hint from `entryText`, after a blank line.
      const reason = isFigure(text) ? texts.invalid_disc : `${texts.invalid_disc}\n\n${entryText('figure')}`;
      void tellMissing(reason, () => fields.focus(KEYS[place]));
    }
  };
  const box = (place: 0 | 1 | 2, width?: number) => (
    <MultiDiscountBox
      key={place}
      onRef={fields.at(KEYS[place])}
      value={figures[VALUES[place]]}
      onWidth={width}
      onChangeText={(text) => type(place, plainFigure(text))}
      onSubmit={() => fields.goOnFrom(KEYS[place])}
    />
  );

  // Holds functions, so that only the inputs of the chosen form are created. The Record type
  // demands an entry for each `DiscountForm`.
  const inputs: Readonly<Record<DiscountForm, () => ReactNode>> = {
    value: () => (
      <View style={styles.single}>
        <PercentOrMoney
          isMoney={isMoneyDiscount(figures)}
          onChange={(isMoney) => change(pickedDiscountKind(isMoney ? 1 : 0))}
        />
        {box(0, SINGLE_WIDTH)}
      </View>
    ),
    percentages: () => <View style={styles.three}>{([0, 1, 2] as const).map((place) => box(place))}</View>,
    text: () => <MixDiscount preset={figures.mix_discount} onChange={(mixed) => change(typedMix(mixed))} />,
  };

  // A restricted line still shows its discounts, but inside a resting area.
  const isLocked = context.restrictions.includes('discount');
  return (
    <Resting isResting={isLocked} style={styles.rows}>
      {offersDiscounts() && inputs[discountKind().form]()}
    </Resting>
  );
};

const SINGLE_WIDTH = 150;

const styles = StyleSheet.create({
  rows: { gap: space.s },
  three: { flexDirection: 'row', gap: space.s },
  single: { flexDirection: 'row', alignItems: 'center', gap: space.m },
});
