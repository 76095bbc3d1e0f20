import { flags, isOn } from '@/foundation/state/flags';
import type { ReceiptSwitches } from '../contentSwitches/receiptSwitches';
import type { PrintedDocument } from '../printedDocument';

type Place = Readonly<Record<'city' | 'zipcode' | 'state' | 'country', string | null | undefined>>;

const addressOf = (
  streets: readonly (string | null | undefined)[],
  { city, zipcode, state, country }: Place,
) => {
  const isKnown = streets.some(Boolean) && streets[0] !== 'N/A';
  const parts = [
    ...(isKnown ? streets : []),
    [city, zipcode].filter(Boolean).join(' '),
    [state, country].filter(Boolean).join(' '),
  ];
  return parts.filter(Boolean).join('@n');
};

const SHIPPING_TITLE = '@n---@nShipping Address@n---@n';

/** A customer with his addresses, as plain receipts write them. "@n" breaks a line. */
export const customerTexts = ({ customer, branch }: PrintedDocument, shown: ReceiptSwitches) => {
  const name = customer?.cust_company_name ?? '';
  const code = customer?.cust_code ? `(${customer.cust_code}) ` : '';
  const showsBilling = !isOn(flags.app_bt_hide_billing) && shown.billing_address !== false;
  const billing = customer
    ? addressOf(
        [
          customer.billing_addrress_one,
          customer.billing_address_two,
          customer.billing_address_three,
          customer.billing_address_four,
        ],
        {
          city: customer.billing_city,
          zipcode: customer.billing_zipcode,
          state: customer.billing_state,
          country: customer.billing_country,
        },
      )
    : '';
  const ownShipping =
    customer && isOn(flags.app_bt_shipping_address)
      ? addressOf(
          [
            customer.shipping_address_one,
            customer.shipping_address_two,
            customer.shipping_address_three,
            customer.shipping_address_four,
          ],
          {
            city: customer.shipping_city,
            zipcode: customer.shipping_zipcode,
            state: customer.shipping_state,
            country: customer.shipping_country,
          },
        )
      : '';
  const branchName = branch && isOn(flags.app_bt_branch_name) ? `(${branch.branch_name}) ` : '';
  const shipping =
    branch && isOn(flags.app_bt_branch_shipping_address)
      ? branchName +
        addressOf(
          [
            branch.shipping_address1,
            branch.shipping_address2,
            branch.shipping_address3,
            branch.shipping_address4,
          ],
          {
            city: undefined,
            zipcode: branch.shipping_postcode,
            state: branch.shipping_state,
            country: branch.shipping_country,
          },
        )
      : ownShipping;
  const addresses = [
    showsBilling ? billing : '',
    shipping && shown.shipping_address !== false ? SHIPPING_TITLE + shipping : '',
  ];
  return {
    custObj: { cust_name: name, billing: showsBilling ? billing : '' },
    company: isOn(flags.app_cust_name_only) ? name : `${code}${name}@n${addresses.join('')}`,
  };
};
