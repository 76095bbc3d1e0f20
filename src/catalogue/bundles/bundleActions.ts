import { transferDocument } from '@/cart/transferDocument';
import { countBundles, removeAllBundles } from '@/documents/bundles/pickedBundles';
import { keepCustomerUnder } from '@/documents/chosenCustomer';
import { tryWrite } from '@/documents/tryWrite';
import { bundleKeysOf } from '@/foundation/constants/documentKeys';
import { EMPTY } from '@/foundation/constants/values';
import { once } from '@/foundation/helper/once';
import { askToRemove, tell, tellMissing } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { watchUser } from '@/navigation/watchUser';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import {
  type BundleCart,
  type BundleOrder,
  bundleCustomer,
  forgetBundleOrder,
  saveBundleOrder,
} from './bundleOrder';
import { bundleText } from './bundleTexts';

/** Actions of the bundle cart. A second tap doesn't repeat them, even before the emptied cart is drawn. */
const onceFor = ({ order: { order_id } }: BundleCart, work: () => Promise<void>): Promise<void> =>
  once(`bundles ${order_id}`, async () => {
    if (countBundles(companyDB(), order_id) > 0) await work();
  });

/** Returns the saved order's number. If saving fails, tells the user why and returns undefined. */
const store = async (cart: BundleCart, chooseCustomer: () => void): Promise<string | undefined> => {
  const { must_cust, order_save_fail } = currentLanguage.language();
  if (cart.customer.cust_code === EMPTY) {
    void tellMissing(must_cust, chooseCustomer);
    return undefined;
  }
  const saved = await saveBundleOrder(companyDB(), cart);
  if (!saved) tell(order_save_fail, 'danger');
  return saved;
};

export const saveBundles = (
  cart: BundleCart,
  chooseCustomer: () => void,
  onSaved: () => void,
): Promise<void> =>
  onceFor(cart, async () => {
    if (!(await store(cart, chooseCustomer))) return;
    onSaved();
    notifySaved(currentLanguage.language().order_saved);
  });

/** Whether no new order has been started since the last one was saved. */
const isFresh = (order: BundleOrder): boolean =>
  countBundles(companyDB(), order.order_id) === 0 && bundleCustomer(companyDB(), order).cust_code === EMPTY;

const send = async ({ order, customer }: BundleCart, saved: string): Promise<void> => {
  const isNew = order.order_id === EMPTY;
  const user = watchUser({
    place: isNew ? 'BundleEventCart' : 'Orders',
    hasBegun: () => isNew && !isFresh(order),
  });
  await transferDocument(companyDB(), saved, user);
  if (!isNew || user() === 'gone') return;
  // Until the back office has the order, the user may want to continue with the same customer.
  if (companyDB().get('order_table', saved) && isFresh(order)) {
    keepCustomerUnder(companyDB(), activeSalesperson(), bundleKeysOf(order.bundleType), customer);
  }
};

/** Saves the order and sends it in the background, so that the user can start the next one. */
export const transferBundles = (
  cart: BundleCart,
  chooseCustomer: () => void,
  onSaved: (order_id: string) => void,
): Promise<void> =>
  onceFor(cart, async () => {
    const saved = await store(cart, chooseCustomer);
    if (!saved) return;
    onSaved(saved);
    void send(cart, saved);
  });

export const clearBundles = (cart: BundleCart): Promise<void> =>
  onceFor(cart, async () => {
    const { order } = cart;
    const { clear_cart, yes, no } = currentLanguage.language();
    if (!(await askToRemove(clear_cart, { yes, no }))) return;
    const isCleared = tryWrite(companyDB(), () => {
      removeAllBundles(companyDB(), order.order_id);
      forgetBundleOrder(companyDB(), order);
    });
    if (!isCleared) tell(bundleText('not_cleared'), 'danger');
  });
