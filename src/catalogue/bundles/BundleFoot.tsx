/*
 * Draws the footer of the bundle cart with its counts, amount, note and buttons. The figures come
 * ready from `cart`, and nothing is added up here. Saving and transferring are left to the
 * caller's callbacks, while the clear button calls `clearBundles` directly, which asks the user
 * before it removes the bundles.
 */
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { Button } from '@/widgets/Button';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { raised, shade, space, TOUCH, type } from '@/widgets/theme';
import { useIsLow } from '@/widgets/useIsLow';
import { useTexts } from '@/widgets/useTexts';
import { clearBundles } from './bundleActions';
import type { BundleCart } from './bundleOrder';

interface BundleFootProps {
  cart: BundleCart;
  /**
   * Tints the top border, the amount and the save and transfer buttons. The clear button keeps its
   * `danger` look.
   */
  colour: string;
  onExtras: () => void;
  onSave: () => Promise<void>;
  onTransfer: () => Promise<void>;
}

/** The total of the bundles and the buttons to save or send them. */
export const BundleFoot = ({ cart, colour, onExtras, onSave, onTransfer }: BundleFootProps) => {
  const texts = useTexts();
  // `groups` serves only to tell whether the cart is empty, which sets the footer to `isResting`.
  // An empty `note` leaves out its whole line, including the gap around it.
  const { count, quantity, amount, groups, note } = cart;
  const counted = texts.bundle_qty
    .replace('@qty', () => String(quantity))
    .replace('@item', () => String(count));
  const isLow = useIsLow();
  // Built at render because `colour` is a prop. `styles.button` stays in the array so that all
  // three buttons share the width equally.
  const main = [styles.button, { backgroundColor: colour }];
  return (
    <ScreenFooter
      isResting={groups.length === 0}
      style={[styles.foot, isLow && styles.low, { borderTopColor: colour }]}
    >
      <View style={[styles.line, isLow && styles.part]}>
        <View style={styles.totals}>
          <PlainText style={styles.count}>{counted}</PlainText>
          <PlainText role="status" style={[styles.amount, { color: colour }]}>
            {withoutSign(amount)}
          </PlainText>
        </View>
        <IconButton
          name="playlist-add"
          aria-label={texts.add_on}
          size={28}
          width={TOUCH}
          color={shade.ink}
          onClick={onExtras}
        />
      </View>
      {note !== '' && (
        <PlainText numberOfLines={2} style={styles.note}>
          {note}
        </PlainText>
      )}
      <View style={[styles.buttons, isLow && styles.part]}>
        <Button kind="danger" text={texts.clear} onPress={() => clearBundles(cart)} style={styles.button} />
        <Button text={texts.tran_caps} onPress={onTransfer} style={main} />
        <Button text={texts.save} onPress={onSave} style={main} />
      </View>
    </ScreenFooter>
  );
};

/**
 * On low screens `low` turns the footer into a wrapping row, and `part` gives the totals and the
 * buttons at least 300 each. They stand side by side where about 600 and the gap fit, and wrap
 * otherwise.
 */
const styles = StyleSheet.create({
  foot: {
    borderTopWidth: 2,
    gap: space.s,
    padding: space.s,
    paddingHorizontal: space.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  /** On low screens the parts are side by side, which leaves more height for the bundles. */
  low: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingVertical: 2 },
  part: { flexGrow: 1, minWidth: 300 },
  line: { flexDirection: 'row', alignItems: 'center' },
  totals: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: space.s },
  count: { ...type.body, color: shade.ink },
  amount: { ...type.heading },
  note: { ...type.small, color: shade.quiet },
  buttons: { flexDirection: 'row', gap: space.s },
  button: { flex: 1, paddingHorizontal: space.xs },
});
