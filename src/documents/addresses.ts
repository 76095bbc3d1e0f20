/**
 * Lists the record fields that make up customer and branch addresses and turns them into text.
 * addressText puts a list of fields on a single line, while addressBlock keeps the customer's
 * address lines apart and uses addressText for the last one. Both trim the values and drop blank
 * ones, so a missing field leaves no double space or empty line.
 */
const BILLING_LINES = [
  'billing_addrress_one',
  'billing_address_two',
  'billing_address_three',
  'billing_address_four',
] as const;

const SHIPPING_LINES = [
  'shipping_address_one',
  'shipping_address_two',
  'shipping_address_three',
  'shipping_address_four',
] as const;

export const customerAddress = {
  billing: {
    lines: BILLING_LINES,
    zipcode: 'billing_zipcode',
    place: ['billing_city', 'billing_state', 'billing_country'],
  },
  shipping: {
    lines: SHIPPING_LINES,
    zipcode: 'shipping_zipcode',
    place: ['shipping_city', 'shipping_state', 'shipping_country'],
  },
} as const;

export const branchAddress = {
  billing: [
    'billing_address1',
    'billing_address2',
    'billing_address3',
    'billing_address4',
    'billing_state',
    'billing_postcode',
    'billing_country',
  ],
  shipping: [
    'shipping_address1',
    'shipping_address2',
    'shipping_address3',
    'shipping_address4',
    'shipping_state',
    'shipping_postcode',
    'shipping_country',
  ],
} as const;

/** Joins the fields that aren't empty. */
export const addressText = <Field extends string>(
  record: { readonly [F in Field]?: string | null },
  fields: readonly Field[],
): string =>
  fields
    .map((field) => record[field]?.trim())
    .filter(Boolean)
    .join(' ');

type AddressKind = keyof typeof customerAddress;
/**
 * Derived from customerAddress for both kinds, so a field added there is accepted in the customer
 * record without a change here.
 */
type AddressField = {
  [Kind in AddressKind]:
    | (typeof customerAddress)[Kind]['lines' | 'place'][number]
    | (typeof customerAddress)[Kind]['zipcode'];
}[AddressKind];

/** One address line per text line, followed by postcode and place. */
export const addressBlock = (
  customer: { readonly [Field in AddressField]?: string | null },
  kind: AddressKind,
): string => {
  const { lines, zipcode, place } = customerAddress[kind];
  // Postcode '50000' and city 'Ipoh' without a state or country give "50000 Ipoh".
  const below = addressText(customer, [zipcode, ...place]);
  // The filter runs after the last line is added, so that line disappears too when it is empty.
  return [...lines.map((line) => customer[line]?.trim()), below].filter(Boolean).join('\n');
};
