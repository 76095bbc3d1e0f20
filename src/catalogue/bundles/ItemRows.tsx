/*
 * Draws the goods of a segment as rows, either with a stepper for the quantity or with a checkbox
 * for an offer. Both kinds use `Goods` for the code, name and price. The rows hold no state of
 * their own: they draw the `line` they are given and report input to the caller, so a change shows
 * once the caller passes a new `line`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BundleItem, PickedLine } from '@/documents/bundles/bundleRules';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Stepper } from '@/widgets/Stepper';
import { AvailableStockBadge } from '@/widgets/stock/AvailableStockBadge';
import { ReadyStockBadge } from '@/widgets/stock/ReadyStockBadge';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { memberCard } from '../memberCard';
import { bundleText } from './bundleTexts';

interface ItemProps {
  item: BundleItem;
  /** Undefined if it isn't selected. */
  line: PickedLine | undefined;
  /** Marks goods whose selected quantity is too low. */
  isFaulty: boolean;
}

/**
 * Stands for free goods in place of a price here, and in place of the amount in `BundleGroup`.
 */
export const FocBadge = () => <AvailableStockBadge isShownAlways empty text={bundleText('foc')} />;

/**
 * Omits the slash if there is no unit. `Goods` passes the price and unit of the selected line, and
 * those of the item while nothing is selected. Because it chooses with `??`, a line price of 0 is
 * kept and doesn't fall back to the item's price.
 */
const withUnit = (amount: number, unit: string): string =>
  [withoutSign(amount), unit].filter(Boolean).join('/');

/** Code, name and price of the goods. */
const Goods = ({
  item,
  line,
  badge,
  price,
}: Pick<ItemProps, 'item' | 'line'> & Record<'badge' | 'price', ReactNode>) => (
  <>
    <View style={styles.line}>
      <PlainText style={styles.code}>{item.product_code}</PlainText>
      {badge}
      <View style={styles.price}>
        {price ?? (
          <PlainText style={styles.text}>
            {withUnit(line?.unit_price ?? item.unit_price, line?.unit_uom ?? item.unit_uom)}
          </PlainText>
        )}
      </View>
    </View>
    <PlainText style={styles.text}>{item.product_name}</PlainText>
  </>
);

interface CountedProps extends ItemProps {
  /**
   * Receives the number reported by the stepper, which shows 0 while there is no line. Free goods
   * have no stepper, so this is never called for them.
   */
  onQuantity: (item: BundleItem, quantity: number) => void;
}

/** Goods with a quantity to enter. Free goods are shown without an input. */
export const BundlePurchaseRow = ({ item, line, isFaulty, onQuantity }: CountedProps) => {
  // For paid goods `price` must be undefined and not false, because `Goods` falls back to its own
  // price text on null or undefined only; false would leave the price blank. `badge` may be false,
  // which React draws as nothing, so a minimum of 0 shows no badge.
  const texts = useTexts();
  return (
    <View style={[styles.card, isFaulty && styles.faulty]}>
      <Goods
        item={item}
        line={line}
        badge={
          item.s_quantity > 0 && (
            <ReadyStockBadge isShownAlways quantity={item.s_quantity} text={bundleText('min_qty')} />
          )
        }
        price={item.is_foc ? <FocBadge /> : undefined}
      />
      {!item.is_foc && (
        <View style={styles.line}>
          <Stepper
            label={`${texts.qty} ${item.product_code}`}
            value={line?.quantity ?? 0}
            onChange={(quantity) => onQuantity(item, quantity)}
          />
          <PlainText style={styles.total}>{withoutSign(line?.sub_total ?? 0)}</PlainText>
        </View>
      )}
    </View>
  );
};

interface OfferProps extends ItemProps {
  /**
   * Called on each press, whether the offer is taken or not. The row doesn't say which is meant,
   * so the receiver has to decide between adding and removing.
   */
  onTake: (item: BundleItem) => void;
}

/** An optional offer with a checkbox. */
export const BundleOfferRow = ({ item, line, isFaulty, onTake }: OfferProps) => (
  <Touch
    role="checkbox"
    aria-checked={line !== undefined}
    onPress={() => onTake(item)}
    style={[styles.card, line && styles.taken, isFaulty && styles.faulty]}
  >
    <View style={styles.line}>
      <Icon
        name={line ? 'check-box' : 'check-box-outline-blank'}
        size={24}
        color={line ? shade.accent : shade.quiet}
      />
      <View style={styles.offer}>
        <Goods
          item={item}
          line={line}
          badge={
            item.s_quantity > 0 && (
              <AvailableStockBadge isShownAlways quantity={item.s_quantity} text={bundleText('foc_qty')} />
            )
          }
          price={item.is_foc ? <FocBadge /> : undefined}
        />
      </View>
    </View>
  </Touch>
);

/**
 * Each card has side borders of width 4 in the paper colour, so `taken` and `faulty` change
 * colours without moving the content. `faulty` comes after `taken` in the style list and overrides
 * its left border: an offer that is both shows the danger colour on both sides.
 */
const styles = StyleSheet.create({
  card: { ...memberCard, borderColor: shade.paper, borderLeftWidth: 4, borderRightWidth: 4 },
  taken: { borderLeftColor: shade.accent },
  faulty: { borderLeftColor: shade.danger, borderRightColor: shade.danger },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  offer: { flex: 1, gap: space.xs },
  code: { ...type.body, fontWeight: '700', color: shade.accent },
  price: { flex: 1, alignItems: 'flex-end' },
  text: { ...type.body, color: shade.ink },
  total: { ...type.title, flex: 1, textAlign: 'right', color: shade.ink },
});
