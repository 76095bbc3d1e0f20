/*
 * Shows the bundles in a saved order or in the next one, and lets the user change the customer,
 * add bundles, save and transfer. The cart is read from the store again when `saved` changes, and
 * the handlers work on the order that this reading returned. A change of customer or late special
 * prices lead to the same warning about bundles to check. After a transfer, a saved order closes,
 * while a new one keeps the screen open and shows its progress.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CartTopBar } from '@/cart/CartTopBar';
import { StoredExtras } from '@/cart/extras/StoredExtras';
import { useLatePrices } from '@/cart/useLatePrices';
import { bundlesToCheckText } from '@/customers/linesToCheckText';
import type { SavedHeader } from '@/documents/records';
import { COLOR_CR, documentColours } from '@/foundation/constants/colours';
import { EDIT_BUNDLE, SALES, SELECTINGCUSTOMER_FROM_BUNDLE } from '@/foundation/constants/values';
import { tell, tellMissing } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { SendingBar } from '@/outbox/SendingBar';
import { companyDB } from '@/storage/files/companyDB';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { BundleFoot } from './BundleFoot';
import { BundleGroup } from './BundleGroup';
import { saveBundles, transferBundles } from './bundleActions';
import {
  type BundleOrder,
  bundleOrderOf,
  headerStore,
  keepChosenCustomer,
  readBundleCart,
} from './bundleOrder';
import { bundleText } from './bundleTexts';

declare module '@/navigation/params' {
  interface ScreenParams {
    BundleEventCart: {
      /** `EDIT_BUNDLE` to edit the saved order in `order`. */
      edit?: string;
      order?: SavedHeader;
      /** True if it was opened from outside the list of saved orders. */
      loadingExisting?: boolean;
    };
  }
}

/**
 * Warns about bundles to check for the order's customer. It reads the cart from the store itself,
 * because its callers may hold one that was rendered before the customer changed. Without a cart
 * or a customer it stays silent.
 */
const tellOtherPrices = (order: BundleOrder): void => {
  const { customer, groups } = readBundleCart(companyDB(), order) ?? {};
  if (!customer?.cust_code) return;
  // Flattens the groups into one list: groups with 2 and 3 bundles give 5 to check.
  const bundles = groups?.flatMap(({ parent }) => parent) ?? [];
  const message = bundlesToCheckText(companyDB(), customer, bundles);
  if (message) void tell(message, 'warning');
};

const colour = documentColours[SALES] ?? COLOR_CR;

/** The bundles that the customer has chosen; saving turns them into a sales order. */
export const BundleEventCart = () => {
  const texts = useTexts();
  const { getParam, navigate, goBack, restart } = useScreen<'BundleEventCart'>();
  // An `order` without `EDIT_BUNDLE` is ignored, and the screen then shows the cart of the next
  // order.
  const saved = getParam('edit') === EDIT_BUNDLE ? getParam('order')?.order_id : undefined;
  const cart = useStored((db) => readBundleCart(db, bundleOrderOf(saved)), [saved]);
  const [hasExtras, setHasExtras] = useState(false);
  // The number of the new order that was transferred last from here, for the `SendingBar`.
  const [sent, setSent] = useState('');
  useHeader({ title: texts.bundle_cart });
  // Has to stay above the early return, because hooks must run in the same order on each render.
  // That is why the callback checks `cart` itself.
  useLatePrices(() => cart && tellOtherPrices(cart.order));
  // Null means that there is no such cart and gets a message. Undefined renders nothing.
  if (!cart) return cart === null && <EmptyState text={texts.no_record} />;

  const { order, customer, groups } = cart;
  // An order opened from outside the list has no list to go back to, so the list of orders is
  // started instead.
  const leave = () => {
    if (getParam('loadingExisting')) restart('OrdersList', 'Orders');
    else goBack();
  };
  const openCustomers = () =>
    navigate(saved ? 'SelectCustomerFromEditBundle' : 'SelectCustomerFromBundle', {
      from: SELECTINGCUSTOMER_FROM_BUNDLE,
      bundleType: order.bundleType,
      // The order of these calls matters: `tellOtherPrices` reads the customer from the store, so
      // the choice must be kept first. Otherwise the warning would be about the previous customer.
      onGoBack: () => {
        keepChosenCustomer(companyDB(), order);
        tellOtherPrices(order);
      },
    });
  // If the company requires a customer first, the message leads to the customer list and the
  // bundles don't open.
  const openEvents = () => {
    if (isOn(flags.apr_cust_needed) && !customer.cust_code) void tellMissing(texts.must_cust, openCustomers);
    else navigate('BundleEvent', order);
  };

  return (
    <View style={styles.screen}>
      <CartTopBar customer={customer} colour={colour} onCustomer={openCustomers} onSearch={openEvents} />
      <ScrollView style={styles.list} contentContainerStyle={styles.groups}>
        {groups.length === 0 && <EmptyState picture="empty" text={bundleText('empty')} />}
        {groups.map(({ name, parent }) => (
          <BundleGroup
            key={name}
            name={name}
            bundles={parent}
            onOpen={(bundle, segment) =>
              navigate('BundleEventSubDtl', { parent: bundle, dtl_data: segment, edit: true, ...order })
            }
          />
        ))}
      </ScrollView>
      <SendingBar kind="document" id={sent} colour={colour} />
      <BundleFoot
        cart={cart}
        colour={colour}
        onExtras={() => setHasExtras(true)}
        onSave={() => saveBundles(cart, openCustomers, leave)}
        onTransfer={() =>
          transferBundles(cart, openCustomers, (order_id) => {
            // A new order stays on this screen, so its number goes to the `SendingBar`. For a
            // saved order the screen closes and has no use for it.
            if (saved) leave();
            else setSent(order_id);
          })
        }
      />
      {hasExtras && (
        <StoredExtras
          document={headerStore(companyDB(), order)}
          isEditOrder={saved !== undefined}
          onClose={() => setHasExtras(false)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  list: { flex: 1, backgroundColor: shade.ground },
  groups: { paddingBottom: space.l },
});
