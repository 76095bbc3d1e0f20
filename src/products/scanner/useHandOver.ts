/*
 * Looks up each scanned code and leaves the scanner for the result. `read` picks a catalogue group
 * or a product, and both paths leave through `leaveFor`, which lets one departure through until
 * `comeBack` reopens the scanner. That happens when the screen regains focus or, for a stock
 * transfer, when the caller's entry ends.
 */
import { useRef, useState } from 'react';
import { Vibration } from 'react-native';
import { ADD_PRODUCT, EDIT_ORDER_ADD_ITEM, FROM_STOCKTRANSFER, NO } from '@/foundation/constants/values';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { getProductGroupMembersByBarcode, getProductInfoByBarcode } from '@/storage/readers/products';
import type { Row } from '@/storage/schema/tables';
import { useLatest } from '@/widgets/useLatest';
import { codesInView } from './codesInView';
import { tellNotFound } from './tellNotFound';

const VIBRATION = 500;

/** Passes each scanned product on: to product entry, its catalogue group, or the caller. */
export const useHandOver = () => {
  const { getParam, navigate } = useScreen<'CameraView'>();
  const [inView] = useState(codesInView);
  const last = useRef('');
  const hasLeft = useRef(false);
  /** True while the product's window covers the scanner. */
  const [isCovered, setIsCovered] = useState(false);
  const comeBack = (): void => {
    hasLeft.current = false;
    // The camera still sees the product that was just entered.
    inView.see(last.current);
  };
  useOnFocus(() => {
    comeBack();
    return undefined;
  });

  const leaveFor = (open: () => void): void => {
    // Checked again here because lookups are asynchronous: two codes can both pass `read` before
    // either result arrives, and only the first may open a screen.
    if (hasLeft.current) return;
    hasLeft.current = true;
    open();
  };

  const openGroup = async (code: string): Promise<boolean> => {
    const catalog = await getProductGroupMembersByBarcode(code);
    if (!catalog || catalog === NO) return false;
    // Without an order id the group opens in the plain catalogue, otherwise in the one that adds
    // to the order.
    const order_id = getParam('order')?.order_id;
    leaveFor(() => navigate(order_id ? 'CatalogDetailsToOrder' : 'CatalogDetails', { catalog, order_id }));
    return true;
  };

  /** Ignores further scans while the user enters this product. */
  const enterAbove = async (product: Row<'product_table'>): Promise<void> => {
    setIsCovered(true);
    // A transfer doesn't navigate, so no focus event follows; the scanner reopens once this call
    // settles.
    await getParam('onBarcodeRead')?.(product);
    setIsCovered(false);
    comeBack();
  };

  const openProduct = async (code: string): Promise<boolean> => {
    const product = await getProductInfoByBarcode(code);
    if (product === NO) return false;
    if (getParam('toScanner') === FROM_STOCKTRANSFER) {
      leaveFor(() => void enterAbove(product));
      return true;
    }
    const order = getParam('order');
    leaveFor(() => {
      // Set before navigating. Without an order this assigns undefined, which clears a value left
      // by an earlier scan.
      runtime.EditOrderType = order && EDIT_ORDER_ADD_ITEM;
      navigate(order ? 'AddToOrder' : 'AddProduct', { product, order, from: ADD_PRODUCT });
    });
    return true;
  };

  const read = useLatest(async (code: string): Promise<void> => {
    if (hasLeft.current || !inView.take(code)) return;
    // Recorded only for accepted codes, so that `comeBack` marks the right one as still in view.
    last.current = code;
    Vibration.vibrate(VIBRATION);
    const isForCatalogue = isOn(flags.app_catalog_lumosearch) && getParam('toScanner') !== FROM_STOCKTRANSFER;
    const isFound = await (isForCatalogue ? openGroup(code) : openProduct(code));
    if (!isFound) tellNotFound(code);
  });
  return { read, isCovered };
};
