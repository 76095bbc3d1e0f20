/*
 * Puts the cart screen together: a bar of actions, the orders that are still unsettled with the
 * back office, the list of goods and the panel with the totals. The data comes from
 * `useCustomerCart`, which takes the chosen sort, while sending, clearing and payment run through
 * `usePlacement`. If a requirement isn't met, `usePlacement` calls back, and the customer is led
 * either to the photos or, through `missing`, to the field in `OrderPanel`.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PaymentGateway } from '@/cart/payment/PaymentGateway';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { BIND_TYPE_SO } from '@/foundation/constants/values';
import { flags } from '@/foundation/state/flags';
import { isRouteOf } from '@/navigation/resolveRoute';
import { useScreen } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import type { LineSort } from '@/storage/readers/arrangedLines';
import type { SelfOrderLine } from '@/storage/readers/selfOrder';
import { Badge } from '@/widgets/Badge';
import { Button } from '@/widgets/Button';
import { CountBadge } from '@/widgets/CountBadge';
import { DataList } from '@/widgets/DataList';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { NARROW, shade, space, type } from '@/widgets/theme';
import { catalogueProduct, storedProduct } from '../product/catalogueProduct';
import { barButton, ShopBar } from '../ShopBar';
import { cartText } from './cartTexts';
import { chooseLineSort } from './lineSorts';
import { OrderedAlready } from './OrderedAlready';
import { OrderPanel } from './OrderPanel';
import { PaidOrder } from './PaidOrder';
import { UserCartItem } from './UserCartItem';
import { useCustomerCart } from './useCustomerCart';
import { usePlacement } from './usePlacement';

/** The cart of customers who place their own orders, with the delivery details. */
export const UserCart = () => {
  const { navigate } = useScreen();
  const [sort, setSort] = useState<LineSort>();
  const cart = useCustomerCart(sort);
  const { width } = useWindowDimensions();
  // A cart that isn't there yet counts as empty, so sending and attaching photos are disabled
  // until it is. The check also tells TypeScript that `cart` exists wherever `isEmpty` is false,
  // which the send button relies on.
  const isEmpty = !cart || cart.items.length === 0;
  const dimmed = isEmpty && styles.dimmed;
  // Without goods, an order that may have arrived can still be cancelled.
  const hasNothing = isEmpty && !cart?.ordered;

  // `null` means that the customer cancelled, and the sort stays. Going back to the order of entry
  // gives an object whose `sort` is `undefined`, so the object has to be tested and not its
  // `sort`. The chosen sort is stored as it is, because `chooseLineSort` finds the current option
  // by identity.
  const chooseSort = async () => {
    const chosen = await chooseLineSort(sort);
    if (chosen) setSort(chosen.sort);
  };
  const openPhotos = () => {
    const scene = String(flags.attachment_schene ?? '');
    // The flag can name another tab to open instead; a name that isn't a route of `Tab` falls back
    // to `Photos`. The cast merely satisfies the types of `navigate`.
    const route = isRouteOf('Tab', scene) ? (scene as 'Photos') : 'Photos';
    // Photos are tied to the order by its number, so the number has to go along with the type.
    const bind_id = customerOrder(companyDB()).number();
    navigate(route, { bind_id, bind_type: BIND_TYPE_SO });
  };
  const [missing, setMissing] = useState<{ entry: 'date' | 'note' }>();
  // Creates a new object on each call, even for the same field, because `OrderPanel` opens when
  // the object changes. For example, `delivery_date` becomes `date`, and a requirement other than
  // that and `attachment` becomes `note`.
  const placement = usePlacement((requirement) => {
    if (requirement === 'attachment') openPhotos();
    else setMissing({ entry: requirement === 'delivery_date' ? 'date' : 'note' });
  });
  const openLine = (line: SelfOrderLine) => {
    // If the product can't be found in the store, one is built from a copy of the line, so the
    // line can still be opened. `lineId` says which line of the cart is being edited.
    const item = storedProduct(companyDB(), line.product_code ?? '') ?? catalogueProduct({ ...line });
    navigate('UserEditProduct', { item, lineId: line.cart_id });
  };

  return (
    <View style={styles.screen}>
      <ShopBar title={cartText('cart')}>
        <IconButton
          {...barButton}
          name="delete-sweep"
          aria-label={cartText('clear')}
          color={shade.danger}
          disabled={hasNothing || placement.isBusy}
          style={hasNothing && styles.dimmed}
          onClick={placement.clear}
        />
        <Badge
          mainElement={
            <IconButton
              {...barButton}
              name="attach-file"
              aria-label={cartText('photos')}
              // Photos added while the order is sent or cancelled would leave the phone with it.
              disabled={isEmpty || placement.isBusy}
              style={dimmed}
              onClick={openPhotos}
            />
          }
          badgeElement={<CountBadge count={cart?.photos} />}
          hidden={!cart?.photos}
        />
        <IconButton
          {...barButton}
          name="sort"
          aria-label={cartText('sort')}
          style={dimmed}
          onClick={chooseSort}
        />
        <Button
          // On narrow screens the label needs the space.
          icon={width < NARROW ? undefined : 'send'}
          text={cartText('send')}
          disabled={isEmpty || !cart.isComplete}
          busy={placement.isBusy}
          onPress={placement.send}
          style={styles.send}
        />
      </ShopBar>
      {placement.progress !== '' && (
        <View role="status" style={styles.progress}>
          <ActivityIndicator size="small" color={shade.accent} />
          <PlainText style={styles.progressText}>{placement.progress}</PlainText>
        </View>
      )}
      {cart?.paid.map((number) => (
        <PaidOrder key={number} number={number} onSend={placement.sendPaid} />
      ))}
      {cart?.ordered && <OrderedAlready {...cart.ordered} isEmpty={isEmpty} />}
      <DataList
        rows={cart?.items}
        keyOf={(line) => String(line.cart_id)}
        renderRow={(line) => <UserCartItem item={line} onClick={openLine} />}
        emptyPicture="empty"
        emptyText={cartText('empty')}
        emptyWhy={cartText('empty_why')}
        emptyAction={{ text: cartText('to_products'), onPress: () => navigate('Product') }}
        style={styles.list}
      />
      {cart && <OrderPanel cart={cart} missing={missing} />}
      {placement.payment && (
        <PaymentGateway payment={placement.payment} onDismiss={placement.onPaymentClosed} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  dimmed: { opacity: 0.5 },
  send: { marginLeft: space.xs, marginRight: space.s },
  progress: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m },
  progressText: { ...type.small, color: shade.accent },
  list: { flex: 1 },
});
