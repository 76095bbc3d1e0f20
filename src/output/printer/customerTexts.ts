import { flags, isOn } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';
import type { ReceiptSwitches } from '../contentSwitches/receiptSwitches';
import type { PrintedDocument } from '../printedDocument';

type Part = string | null | undefined;

/** Streets that nobody knows are noted as "N/A". */
const addressOf = (streets: readonly Part[], ...places: readonly (readonly Part[])[]): string =>
  [...(streets[0] === 'N/A' ? [] : streets), ...places.map((place) => place.filter(Boolean).join(' '))]
    .filter(Boolean)
    .join('@n');

const billingOf = (customer: Row<'customer_table'>): string =>
  addressOf(
    [
      customer.billing_addrress_one,
      customer.billing_address_two,
      customer.billing_address_three,
      customer.billing_address_four,
    ],
    [customer.billing_city, customer.billing_zipcode],
    [customer.billing_state, customer.billing_country],
  );

const shippingOf = (customer: Row<'customer_table'>): string =>
  addressOf(
    [
      customer.shipping_address_one,
      customer.shipping_address_two,
      customer.shipping_address_three,
      customer.shipping_address_four,
    ],
    [customer.shipping_city, customer.shipping_zipcode],
    [customer.shipping_state, customer.shipping_country],
  );

const branchAddress = (branch: Row<'customer_salesperson_branch'>): string => {
  const name = isOn(flags.app_bt_branch_name) ? `(${branch.branch_name}) ` : '';
  const { shipping_address1, shipping_address2, shipping_address3, shipping_address4 } = branch;
  const streets = [shipping_address1, shipping_address2, shipping_address3, shipping_address4];
  return (
    name + addressOf(streets, [branch.shipping_postcode, branch.shipping_state, branch.shipping_country])
  );
};

const SHIPPING_TITLE = '@n---@nShipping Address@n---@n';

/** A customer with his addresses, as plain receipts write them. "@n" breaks a line. */
export const customerTexts = ({ customer, branch }: PrintedDocument, shown: ReceiptSwitches) => {
  const name = customer?.cust_company_name ?? '';
  const code = customer?.cust_code ? `(${customer.cust_code}) ` : '';
  const showsBilling = !isOn(flags.app_bt_hide_billing) && shown.billing_address !== false;
  const billing = customer && showsBilling ? billingOf(customer) : '';
  const ownShipping = customer && isOn(flags.app_bt_shipping_address) ? shippingOf(customer) : '';
  const isForBranch = branch && isOn(flags.app_bt_branch_shipping_address);
  const shipping = isForBranch ? branchAddress(branch) : ownShipping;
  const showsShipping = shipping !== '' && shown.shipping_address !== false;
  const addresses = billing + (showsShipping ? SHIPPING_TITLE + shipping : '');
  return {
    custObj: { cust_name: name, billing },
    company: isOn(flags.app_cust_name_only) ? name : `${code}${name}@n${addresses}`,
  };
};
