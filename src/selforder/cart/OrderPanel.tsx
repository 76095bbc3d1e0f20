/*
 * Shows the cart's totals in a footer and, in a bottom sheet, the same totals with the delivery
 * details. The sheet opens in three ways: by a tap on the footer, by a swipe up, or by a new
 * `missing` from the parent, which also names the field to fill in. Whether the sheet is open and
 * which field is asked for is state of `OrderPanel`; the cart comes from the parent and is handed
 * on to `Sums` and `DeliveryDetails`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { BottomSheet } from '@/widgets/BottomSheet';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { raised, shade, space, type } from '@/widgets/theme';
import { cartText } from './cartTexts';
import { DeliveryDetails } from './DeliveryDetails';
import type { CustomerCart } from './useCustomerCart';

/**
 * Drawn both in the footer and in the sheet, so the two show the same figures. `count` is the
 * number of lines, not of pieces: one line with 5 MILK counts as 1. The charge is compared with
 * `undefined`, so a charge of 0 still gets its line.
 */
const Sums = ({ cart: { items, grandTotal, charge, isPaidOnline } }: { cart: CustomerCart }) => {
  if (items.length === 0) return <PlainText style={styles.text}>{cartText('no_items')}</PlainText>;
  return (
    <View style={styles.lines}>
      <PlainText style={styles.text}>
        {cartText('items', { count: items.length })}
        <PlainText style={styles.amount}>{withoutSign(grandTotal)}</PlainText>
      </PlainText>
      {charge !== undefined && (
        <PlainText style={[styles.text, styles.charge]}>
          {`${cartText(isPaidOnline ? 'charge_apart' : 'charge')}  `}
          <PlainText style={styles.amount}>{withoutSign(charge)}</PlainText>
        </PlainText>
      )}
    </View>
  );
};

interface OrderPanelProps {
  cart: CustomerCart;
  /** Opens the panel with this field, which must be filled in. */
  missing: { readonly entry: 'date' | 'note' } | undefined;
}

/** The totals at the bottom of the cart. Swiping up or tapping shows the delivery details. */
export const OrderPanel = ({ cart, missing }: OrderPanelProps) => {
  const details = cartText('details');
  const [isOpen, setOpen] = useState(false);
  const [asked, setAsked] = useState<'date' | 'note'>();
  // Depends on the identity of the object, not on `entry`. The parent must pass a new object for
  // each request; otherwise the sheet would stay closed if the customer closed it and then tried
  // to send with the same field still missing.
  useEffect(() => {
    if (!missing) return;
    setAsked(missing.entry);
    setOpen(true);
  }, [missing]);
  // Forgets the field as well, so that a later opening by tap or swipe doesn't ask for it again.
  const close = () => {
    setOpen(false);
    setAsked(undefined);
  };
  // The pan starts once the finger has moved more than 12 points up, which leaves taps to the
  // `Touch` inside. Its callbacks may run on the UI thread, whereas React state has to be set on
  // the JavaScript thread, hence `scheduleOnRN`.
  const slide = Gesture.Pan()
    .activeOffsetY(-12)
    .onStart(() => {
      scheduleOnRN(setOpen, true);
    });
  return (
    <ScreenFooter>
      <GestureDetector gesture={slide}>
        <View>
          <Touch onPress={() => setOpen(true)} style={styles.panel}>
            <View style={styles.more}>
              <Icon name="expand-less" size={24} color={shade.accent} />
              <PlainText style={styles.details}>{details}</PlainText>
            </View>
            <View style={styles.lines}>
              <Sums cart={cart} />
              {cart.branches.length > 1 && cart.branch && (
                <PlainText numberOfLines={1} style={[styles.text, styles.branch]}>
                  {cartText('goes_to', { branch: cart.branch.branch_name })}
                </PlainText>
              )}
            </View>
          </Touch>
        </View>
      </GestureDetector>
      <BottomSheet open={isOpen} onClose={close} title={details}>
        <View style={styles.sums}>
          <Sums cart={cart} />
        </View>
        <DeliveryDetails cart={cart} asked={asked} />
      </BottomSheet>
    </ScreenFooter>
  );
};

const styles = StyleSheet.create({
  panel: {
    minHeight: 70,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    ...raised,
  },
  more: { alignItems: 'center' },
  details: { ...type.small, fontWeight: '600', color: shade.accent },
  sums: { paddingHorizontal: space.m, paddingTop: space.m },
  lines: { flexShrink: 1 },
  text: { ...type.body, textAlign: 'right', color: shade.ink },
  charge: { ...type.small, fontStyle: 'italic' },
  branch: type.small,
  amount: { fontWeight: '700', fontStyle: 'normal' },
});
