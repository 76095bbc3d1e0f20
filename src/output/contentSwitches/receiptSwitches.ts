import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import { readPreference, storePreference } from '@/storage/access/userPreferences';

/** Parts that each salesperson can remove from their receipts. */

export const RECEIPT_SWITCHES = [
  { name: 'product_code', title: 'prod_code', subtitle: 'show_prd_code' },
  { name: 'QR_Code', title: 'prod_barcode', subtitle: 'show_prd_barcode' },
  { name: 'billing_address', title: 'billing', subtitle: 'show_billing' },
  { name: 'shipping_address', title: 'shipping', subtitle: 'show_shipping' },
] as const;

export type ReceiptSwitches = Readonly<Partial<Record<(typeof RECEIPT_SWITCHES)[number]['name'], boolean>>>;

/** Only `false` removes a part: those that were never set are printed. */
export const receiptSwitches = (): ReceiptSwitches => {
  const stored = parseJson(readPreference('receiptSwitches'));
  return isObject(stored) ? (stored as ReceiptSwitches) : {};
};

export const storeReceiptSwitches = (switches: ReceiptSwitches): void =>
  storePreference('receiptSwitches', JSON.stringify(switches));
