/*
 * Draws one month of the strip as a card with its sales and outstanding amounts. A tap reports the
 * month's text, not its position. The selected card has full size and an accent border, the others
 * are scaled down and pulled together. A signed month gets a thick left edge.
 */
import { memo } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { COLOR_GREEN, COLOR_POWERBLUE, COLOR_RED, COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { monthText, statementText } from './statementTexts';

/** A customer's purchases in a month, and the outstanding part. */
export interface MonthSummary {
  /**
   * Serves both as the value handed to `onClick` and as the source of the title, which `monthText`
   * makes from it.
   */
  readonly month: string;
  readonly amount: Amount;
  readonly outstanding: Amount;
  /** When the customer signed the statement of the month. */
  readonly signed?: string | false | null;
}

interface InvoiceSummaryItemProps {
  /** The width of the screen. */
  width: number;
  itemSource: MonthSummary;
  onClick: (month: string) => void;
  /** The zero-based position in the strip. */
  index?: number;
  selected?: boolean;
  /** Hides the item if the month is settled. */
  outstandingOnly?: boolean;
}

/**
 * An empty or missing value is shown as zero.
 */
const Figure = ({ label, value, colour }: { label: string; value: Amount; colour: string }) => (
  <View style={styles.figure}>
    <PlainText style={styles.label}>{label}</PlainText>
    <FText numberOfLines={1} style={[styles.amount, { color: colour }]}>
      {shownAmount(value || 0)}
    </FText>
  </View>
);

/** By how much unselected months shrink on each side. */
const SHRUNK_BY = 0.1;

/** A month in the strip above a statement. */
export const InvoiceSummaryItem = memo(
  ({ width, itemSource, onClick, index = 0, selected, outstandingOnly }: InvoiceSummaryItemProps) => {
    const { month, amount, outstanding, signed } = itemSource;
    // Written as a negated `>` so that an amount which does not read as a number is hidden as
    // well: NaN > 0 is false.
    if (outstandingOnly && !(readNumber(outstanding) > 0)) return null;
    // Large amounts widen the card.
    const cardWidth = Math.max(width - 150, 232);
    // A screen 360 wide gives max(210, 232) = 232, one 412 wide gives 262. Scaling does not change
    // the space a card takes up in the layout, so a resting card of 232 drawn at 80% would leave
    // 23.2 empty on each side. The negative margin of 232 * 0.1 takes away just that. The
    // background alternates with `index`, starting with the grey one at 0.
    return (
      <Touch
        aria-selected={selected}
        onPress={() => onClick(month)}
        style={[
          styles.card,
          { minWidth: cardWidth, backgroundColor: index % 2 === 0 ? COLOR_SMOKE_WHITE : 'white' },
          selected ? styles.selected : [styles.resting, { marginHorizontal: cardWidth * -SHRUNK_BY }],
          Boolean(signed) && styles.signed,
        ]}
      >
        <View style={styles.row}>
          {selected && Platform.OS === 'ios' && <View style={styles.dot} />}
          <PlainText numberOfLines={1} style={styles.month}>
            {monthText(month).toUpperCase()}
          </PlainText>
        </View>
        <View style={styles.row}>
          <Figure label={statementText('sales')} value={amount} colour={COLOR_GREEN} />
          <Figure label={statementText('outstanding')} value={outstanding} colour={COLOR_RED} />
        </View>
      </Touch>
    );
  },
);

/**
 * `resting` loses `SHRUNK_BY` on both sides, so its scale is 1 - 2 * 0.1 = 0.8. Change the
 * constant rather than this number, or the margins no longer match.
 */
const styles = StyleSheet.create({
  card: {
    padding: space.s,
    gap: space.xs,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
  },
  selected: { borderColor: shade.accent },
  resting: { transform: [{ scale: 1 - 2 * SHRUNK_BY }] },
  signed: { borderLeftWidth: 4, borderLeftColor: shade.accent },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: COLOR_POWERBLUE },
  month: { ...type.body, fontWeight: '700', color: shade.ink, flexShrink: 1 },
  figure: { flexGrow: 1 },
  label: { ...type.small, color: shade.quiet },
  amount: { ...type.body, fontWeight: '700' },
});
