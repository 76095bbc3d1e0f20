/*
 * Shows the sums of the cart above its tools and main buttons, and calls the given actions with
 * the current content. What can be used depends on three things: whether there are lines, whether
 * a saved document is being edited, and whether something other than lines is left to clear. On
 * low screens the same elements move into a wrapping row and the number is left out.
 */
import { StyleSheet, View } from 'react-native';
import { companionRows } from '@/documents/companionTexts';
import type { SavedHeader } from '@/documents/records';
import { amountToPay } from '@/documents/totals';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { withCount } from '@/foundation/texts/withCount';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Button } from '@/widgets/Button';
import { PlainText } from '@/widgets/PlainText';
import { Resting } from '@/widgets/Resting';
import { raised, shade, space, type } from '@/widgets/theme';
import { useIsLow } from '@/widgets/useIsLow';
import { useTexts } from '@/widgets/useTexts';
import { CartTools, type Tools } from './CartTools';
import type { CartContent } from './cartContent';
import type { CartActions } from './useCartActions';

interface CartFooterProps {
  cart: CartContent;
  colour: string;
  /** The saved document that is being edited. */
  order: SavedHeader | undefined;
  actions: CartActions;
  tools: Tools;
}

const Totals = ({ cart, colour }: Pick<CartFooterProps, 'cart' | 'colour'>) => {
  const texts = useTexts();
  const { lines, quantity, totals, companions, restrictions } = cart;
  // This restriction hides the total, the amount next to it and, through the argument of
  // companionRows, affects the companions' texts as well. The count stays visible.
  const showsTotal = !restrictions.includes('grand_total');
  const count = withCount(texts.total_qty, 'size', lines.length).replace('@accm', () => String(quantity));
  return (
    <View style={styles.totals}>
      <PlainText style={styles.count}>{showsTotal ? `${count}, ${texts.total}:` : count}</PlainText>
      {showsTotal && (
        <PlainText style={[styles.amount, { color: colour }]}>{shownAmount(amountToPay(totals))}</PlainText>
      )}
      {showsTotal && isOn(flags.apr_has_tax) && (
        <PlainText style={styles.net}>{shownAmount(totals.grand_total)}</PlainText>
      )}
      {companionRows(companions, showsTotal).map((row) => (
        <PlainText key={row} style={styles.companion}>
          {row}
        </PlainText>
      ))}
    </View>
  );
};

/** The document's totals and main buttons. */
export const CartFooter = ({ cart, colour, order, actions, tools }: CartFooterProps) => {
  const texts = useTexts();
  const isLow = useIsLow();
  // In a new cart without lines but with a payment left, canClear is true: the footer stays active
  // and only the tools rest. Without that payment, the whole footer rests. A saved document can't
  // be cleared, so there the lines alone decide.
  const isEmpty = cart.lines.length === 0;
  // A payment may be left after the last line was deleted.
  const canClear = !order && (!isEmpty || cart.companions.length > 0);
  // For a saved document an empty view takes the place of the clear button, so the other two keep
  // their width and position. A cart that belongs to a visit can be saved but not transferred from
  // here.
  return (
    <ScreenFooter
      isResting={isEmpty && !canClear}
      style={[styles.footer, isLow && styles.low, { borderTopColor: colour }]}
    >
      <Resting isResting={isEmpty && canClear}>
        <CartTools note={cart.header.order_delivery_note} restrictions={cart.restrictions} {...tools} />
      </Resting>
      <Totals cart={cart} colour={colour} />
      <View style={[styles.buttons, isLow && styles.lowButtons]}>
        {order ? (
          <View style={styles.button} />
        ) : (
          <Button
            kind="danger"
            text={texts.clear}
            onPress={() => void actions.clear(cart)}
            style={styles.button}
          />
        )}
        <Button
          text={texts.tran_caps}
          disabled={isEmpty || cart.isOfVisit}
          onPress={() => void actions.transfer(cart)}
          style={[styles.button, { backgroundColor: colour }]}
        />
        <Button
          text={texts.save}
          disabled={isEmpty}
          onPress={() => void actions.save(cart)}
          style={[styles.button, { backgroundColor: colour }]}
        />
      </View>
      {!isLow && <PlainText style={styles.number}>{cart.number && `#${cart.number}`}</PlainText>}
    </ScreenFooter>
  );
};

/**
 * The styles for low screens come after the normal ones in the arrays and override them. The group
 * of buttons takes the rest of the row, but needs at least 300; with less room it wraps onto a row
 * of its own.
 */
const styles = StyleSheet.create({
  footer: {
    borderTopWidth: 2,
    paddingHorizontal: space.m,
    paddingBottom: space.xs,
    gap: space.s,
    backgroundColor: shade.paper,
    ...raised,
  },
  /** In a row if there is room, to leave more height for the lines. */
  low: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: 0,
    paddingVertical: 2,
  },
  lowButtons: { flexGrow: 1, minWidth: 300 },
  totals: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space.s },
  count: { ...type.body, color: shade.ink },
  companion: { ...type.small, fontWeight: '600', color: shade.good },
  amount: { ...type.heading },
  net: { ...type.small, fontStyle: 'italic', color: shade.quiet },
  buttons: { flexDirection: 'row', gap: space.s },
  button: { flex: 1, paddingHorizontal: space.xs },
  number: { ...type.small, textAlign: 'center', color: shade.quiet },
});
