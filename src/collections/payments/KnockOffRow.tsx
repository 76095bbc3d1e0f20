/*
 * Draws one row of the customer's documents with its number, code, date, amount and balance. Below
 * these, `Settled` adds what is applied now, what is still in progress and a credit note, if
 * present. The row keeps no state: taps and long presses go to the parent, which passes a changed
 * `item` back. Colours tell the states apart.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';
import { shownDate } from '@/foundation/helper/dateTexts';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { numberFormat } from '@/foundation/helper/numbers';
import { rowColour } from '@/server/pages/ageingDocument';
import { CheckMark } from '@/widgets/CheckMark';
import { FadeIn } from '@/widgets/FadeIn';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { columns } from '../statements/statementTable';
import type { Debt } from './debts';
import { paymentText } from './paymentTexts';

interface KnockOffRowProps {
  /** One-based. */
  counter: number;
  item: Debt;
  /**
   * Should keep its identity between renders, like `choose`. A new function each time would defeat
   * `memo` and redraw the rows whenever the parent renders, for example while an amount is typed.
   */
  click?: (item: Debt) => void;
  /** Called on a long press. */
  choose: (item: Debt) => void;
  /**
   * Replaces the check mark with a plain number. Taps and long presses are still reported, so the
   * parent has to decide what they do.
   */
  disableKnockOff?: boolean;
  /**
   * Applied last, so it can override the background of a chosen row.
   */
  style?: StyleProp<ViewStyle>;
}

/**
 * Marks documents in progress, in place of the colour for their type.
 */
const GREY = '#c4cbd2';

/** The amount that this payment or earlier ones settle. */
const Settled = ({ item }: { item: Debt }) => {
  // For a document in progress, `knockoff_amount` is shown as the pending amount without its sign,
  // and the "applied" line is left out. The left text stays in place even when empty, so that
  // `space-between` keeps the credit note on the right.
  const { knockoff_amount, balance, isInProgress, creditNote } = item;
  // Only an exact match counts as paid in full: 80 on a balance of 80 is shown in the good colour,
  // 30 in the warning colour.
  const isPaid = knockoff_amount === balance;
  return (
    <>
      {!isInProgress && knockoff_amount > 0 && (
        <PlainText style={[styles.applied, { color: isPaid ? shade.good : shade.warning }]}>
          {`${paymentText('applied_caps')}: ${numberFormat(knockoff_amount, 2)}`}
        </PlainText>
      )}
      {(isInProgress || creditNote) && (
        <View style={styles.others}>
          <PlainText style={[styles.other, { color: shade.danger }]}>
            {isInProgress && `${paymentText('in_progress')}: ${withoutSign(knockoff_amount)}`}
          </PlainText>
          {creditNote && (
            <PlainText style={[styles.other, { color: shade.good }]}>
              {`${paymentText('credit_note')}: ${withoutSign(creditNote.amount)}`}
            </PlainText>
          )}
        </View>
      )}
    </>
  );
};

/** A document that the payment can settle. */
export const KnockOffRow = memo(
  ({ counter, item, click, choose, disableKnockOff = false, style }: KnockOffRowProps) => {
    const { code, date, amount, balance, isInProgress, isChosen } = item;
    // Zero or a negative amount counts as not settled, which leaves the check mark inactive and
    // the stripe transparent.
    const isSettled = item.knockoff_amount > 0;
    const colour = isInProgress ? GREY : rowColour(item.type);
    return (
      <FadeIn counter={counter}>
        <Touch
          aria-selected={isChosen}
          onPress={() => click?.(item)}
          onLongPress={() => choose(item)}
          style={[
            styles.row,
            { borderLeftColor: isSettled ? colour : 'transparent' },
            isChosen && styles.chosen,
            style,
          ]}
        >
          <View style={columns.row}>
            <View style={columns.number}>
              {disableKnockOff ? (
                <PlainText style={[columns.text, columns.bold]}>{`${counter}.`}</PlainText>
              ) : (
                <CheckMark
                  text={`${counter}.`}
                  active={isSettled}
                  color={isInProgress ? GREY : shade.accent}
                  disableColor={shade.quiet}
                  fontSize={13}
                  margin={2}
                />
              )}
            </View>
            <View style={columns.code}>
              <PlainText style={[columns.text, columns.bold]}>{code}</PlainText>
              <PlainText style={columns.small}>{shownDate(date, true)}</PlainText>
            </View>
            <PlainText style={[columns.text, columns.amount]}>{numberFormat(amount, 2)}</PlainText>
            <PlainText style={[columns.text, columns.amount, balance > 0 && columns.owed]}>
              {numberFormat(balance, 2)}
            </PlainText>
          </View>
          <Settled item={item} />
        </Touch>
      </FadeIn>
    );
  },
);

/**
 * The left border always has its width of 3 and only changes colour, so the text doesn't shift
 * sideways when a document is settled.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    justifyContent: 'center',
    paddingVertical: space.s,
    borderLeftWidth: 3,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
    backgroundColor: shade.paper,
  },
  chosen: { backgroundColor: COLOR_SMOKE_WHITE },
  applied: { ...type.small, fontWeight: '700', paddingHorizontal: space.s, textAlign: 'right' },
  others: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: space.xs,
    paddingHorizontal: space.s,
    backgroundColor: COLOR_SMOKE_WHITE,
  },
  other: { ...type.small, fontWeight: '600' },
});
