/*
 * Builds the customer part of plain text receipts from the customer, the branch, the company's
 * flags and the receipt's switches. Address parts are joined by `addressText`, which skips empty
 * ones, and the shipping address gets a title only if there is one to show.
 */
import { customerAddress } from '@/documents/addresses';
import { flags, isOn } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';
import type { ReceiptSwitches } from '../contentSwitches/receiptSwitches';
import type { PrintedDocument } from '../printedDocument';

type Part = string | number | null | undefined;

/** "@n" is a line break. Unknown streets are stored as "N/A". */
export const addressText = (streets: readonly Part[], ...places: readonly (readonly Part[])[]): string =>
  [...(streets[0] === 'N/A' ? [] : streets), ...places.map((place) => place.filter(Boolean).join(' '))]
    .filter(Boolean)
    .join('@n');

/**
 * Streets get a line each, followed by city with zipcode and state with country. With only the
 * city "Muar" and the state "Johor", the result is "Muar@nJohor".
 */
const customerAddressOf = (customer: PrintedDocument['customer'], kind: 'billing' | 'shipping'): string =>
  addressText(
    customerAddress[kind].lines.map((line) => customer[line]),
    [customer[`${kind}_city`], customer[`${kind}_zipcode`]],
    [customer[`${kind}_state`], customer[`${kind}_country`]],
  );

/**
 * The branch name stands before the first line, so with its flag on the result is never empty,
 * even without an address.
 */
const branchAddress = (branch: Row<'customer_salesperson_branch'>): string => {
  const name = isOn(flags.app_bt_branch_name) ? `(${branch.branch_name}) ` : '';
  const { shipping_address1, shipping_address2, shipping_address3, shipping_address4 } = branch;
  const streets = [shipping_address1, shipping_address2, shipping_address3, shipping_address4];
  return (
    name + addressText(streets, [branch.shipping_postcode, branch.shipping_state, branch.shipping_country])
  );
};

export const SHIPPING_TITLE = '@n---@nShipping Address@n---@n';

/** The customer's name and addresses on plain text receipts. "@n" is a line break. */
export const customerTexts = ({ customer, branch }: PrintedDocument, shown: ReceiptSwitches) => {
  const name = customer.cust_company_name ?? '';
  const code = customer.cust_code ? `(${customer.cust_code}) ` : '';
  const showsBilling = !isOn(flags.app_bt_hide_billing) && shown.billing_address !== false;
  const billing = showsBilling ? customerAddressOf(customer, 'billing') : '';
  const ownShipping = isOn(flags.app_bt_shipping_address) ? customerAddressOf(customer, 'shipping') : '';
  // A branch address replaces the customer's own shipping address. It isn't added to it, and an
  // empty one doesn't fall back to the customer's.
  const isForBranch = branch && isOn(flags.app_bt_branch_shipping_address);
  const shipping = isForBranch ? branchAddress(branch) : ownShipping;
  // A switch hides an address only when it is exactly false; a missing one shows it.
  const showsShipping = shipping !== '' && shown.shipping_address !== false;
  const addresses = billing + (showsShipping ? SHIPPING_TITLE + shipping : '');
  return {
    custObj: { cust_name: name, billing },
    company: isOn(flags.app_cust_name_only) ? name : `${code}${name}@n${addresses}`,
  };
};
