/*
 * Builds the customer's part of a receipt from the customer record, the document's branch, the
 * flags and the receipt switches. `customerBlock` decides which addresses appear, and the helpers
 * above it join their fields into text. It returns the finished block and, separately, the name,
 * code and billing address.
 */
import { branchOfDocument } from '@/documents/branchOrders';
import { flags, isOn } from '@/foundation/state/flags';
import type { ReceiptSwitches } from '@/output/contentSwitches/receiptSwitches';
import { SHIPPING_TITLE } from '@/output/printer/customerTexts';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The customer on the receipts of thermal printers. "@n" is a line break. */

type Text = string | null | undefined;
/**
 * All fields are optional, because the caller passes an empty object for a customer that isn't
 * stored.
 */
export type Customer = Partial<Row<'customer_table'>>;

/**
 * Empty lines keep their place once one line is filled: 'A', null, 'C', '' gives 'A@n@nC@n'.
 */
const streetOf = (lines: readonly Text[]): string =>
  lines[0] === 'N/A' || !lines.some(Boolean) ? '' : lines.map((line) => line ?? '').join('@n');

/**
 * The break appears only if both parts are filled.
 */
const placeOf = (city: Text, zipcode: Text): string => [city, zipcode].filter(Boolean).join(' @n');

/**
 * The double "r" in the first field is the column's actual name. The label for label printers uses
 * these lines too.
 */
export const billingLines = (customer: Customer): Text[] => [
  customer.billing_addrress_one,
  customer.billing_address_two,
  customer.billing_address_three,
  customer.billing_address_four,
];

/**
 * `join` turns null and undefined into empty text, so missing parts need no check.
 */
const billingOf = (customer: Customer): string =>
  [
    streetOf(billingLines(customer)),
    placeOf(customer.billing_city, customer.billing_zipcode),
    customer.billing_state,
    customer.billing_country,
  ].join('');

const ownShipping = (customer: Customer): string =>
  [
    streetOf([
      customer.shipping_address_one,
      customer.shipping_address_two,
      customer.shipping_address_three,
      customer.shipping_address_four,
    ]),
    placeOf(customer.shipping_city, customer.shipping_zipcode),
    customer.shipping_state,
    customer.shipping_country,
  ].join('');

const branchShipping = (branch: Row<'customer_salesperson_branch'>): string =>
  [
    isOn(flags.app_bt_branch_name) ? `(${branch.branch_name}) ` : '',
    streetOf([
      branch.shipping_address1,
      branch.shipping_address2,
      branch.shipping_address3,
      branch.shipping_address4,
    ]),
    branch.shipping_postcode,
    branch.shipping_state,
    branch.shipping_country,
  ].join('');

/** The customer's name and addresses. */
export const customerBlock = (
  db: CompanyStore,
  documentId: string,
  customer: Customer,
  shown: ReceiptSwitches,
) => {
  const code = customer.cust_code ? `(${customer.cust_code})` : '';
  const cust_name = customer.cust_company_name ?? '';
  // A switch hides the address only if it is exactly false; an undefined one shows it.
  const showsBilling = !isOn(flags.app_bt_hide_billing) && shown.billing_address !== false;
  const billing = showsBilling ? billingOf(customer) : '';
  const branch = isOn(flags.app_bt_branch_shipping_address) && branchOfDocument(db, documentId);
  const own = isOn(flags.app_bt_shipping_address) ? SHIPPING_TITLE + ownShipping(customer) : '';
  // A branch takes precedence over the customer's own address, even if the flag for the latter is
  // off.
  const shipping = branch ? SHIPPING_TITLE + branchShipping(branch) : own;
  const addresses = billing + (shown.shipping_address === false ? '' : shipping);
  return {
    company: isOn(flags.app_cust_name_only) ? cust_name : `${code} ${cust_name}@n${addresses}`,
    custObj: { cust_name, cust_code: code, billing },
  };
};
