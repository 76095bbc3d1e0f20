/*
 * Sums up the line being entered and offers the actions that end the entry. The priced figures
 * feed the formula, the total and a warning about the unit, while the saving hook supplies what
 * the buttons do. Whether the context has a line id decides between adding and updating.
 */
import { StyleSheet, View } from 'react-native';
import { shownAmount, trimCurrency } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { flags } from '@/foundation/state/flags';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { pricedFields } from '../pricing/calculators';
import { priceOfUnit } from './priceOfUnit';
import type { LineInHand } from './useLineEntry';
import type { Saving } from './useSaving';

/**
 * Shows quantity, unit and unit price next to the total. All amounts come from the same priced
 * figures, so the formula and the total change together.
 */
const Total = ({ line: { context, figures } }: { line: LineInHand }) => {
  const { quantity, unit_price } = pricedFields(figures);
  // A missing flag counts as 0, and text without a leading number gives NaN, which also becomes 0.
  // At 0 the suffix disappears; "6" is shown as +6%. The percentage is only displayed here and
  // isn't added to the amount.
  const tax = Number.parseInt(String(flags.app_sst_percent ?? 0), 10) || 0;
  const warning = priceOfUnit(figures, context.showsListPrices);
  return (
    <>
      {warning !== '' && <PlainText style={styles.warning}>{warning}</PlainText>}
      <View style={styles.total}>
        <PlainText numberOfLines={1} style={styles.sum}>
          {`${quantity} ${figures.defUOM} x ${trimCurrency(fixed(unit_price))}`}
        </PlainText>
        <PlainText numberOfLines={1} style={styles.amount}>
          {shownAmount(figures.total)}
          {tax !== 0 && <PlainText style={styles.tax}>{` +${tax}%`}</PlainText>}
        </PlainText>
      </View>
    </>
  );
};

interface SaveBarProps {
  line: LineInHand;
  saving: Saving;
}

/** The line's total and the buttons to save or remove it. Stays visible above the keyboard. */
export const SaveBar = ({ line, saving: { save, remove } }: SaveBarProps) => {
  const texts = useTexts();
  // Compared with undefined, so that an id of 0 would still count as an existing line. An existing
  // line can be removed or updated; a new one can be added with 'stay' or 'go', which is passed on
  // to save.
  const isThere = line.context.lineId !== undefined;
  return (
    <ScreenFooter style={styles.bar}>
      {!line.context.restrictions.includes('sub_total') && <Total line={line} />}
      <View style={styles.buttons}>
        {isThere ? (
          <Button kind="danger" text={texts.del_caps} onPress={remove} style={styles.button} />
        ) : (
          <Button kind="secondary" text={texts.add_stay} onPress={() => save('stay')} style={styles.button} />
        )}
        <Button
          text={isThere ? texts.update_caps : texts.add_go}
          onPress={() => save('go')}
          style={styles.button}
        />
      </View>
    </ScreenFooter>
  );
};

const styles = StyleSheet.create({
  bar: {
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
    backgroundColor: shade.paper,
  },
  total: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: space.s },
  warning: { ...type.body, fontWeight: '600', color: shade.warning },
  sum: { ...type.small, color: shade.quiet, flexShrink: 1 },
  amount: { ...type.heading, flexShrink: 0, maxWidth: '100%', color: shade.ink },
  tax: { ...type.small, fontWeight: '400', color: shade.quiet },
  buttons: { flexDirection: 'row', gap: space.s },
  button: { flex: 1, paddingHorizontal: space.xs },
});
