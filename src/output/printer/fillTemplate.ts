import { plain } from './markup';

/** Replaces "@key" placeholders in templates. */

/** Markup by key. Text that users entered must go through `plain` first. */
export type Filling = Readonly<Record<string, string>>;

const PLACEHOLDER = /@(\w+)/g;

/** Placeholders may follow each other without a blank, so the longest known key at the start counts. */
const keyIn = (name: string, filling: Filling): string | undefined => {
  for (let length = name.length; length > 0; length -= 1) {
    const key = name.slice(0, length);
    if (Object.hasOwn(filling, key)) return key;
  }
  return undefined;
};

/** Unknown placeholders stay. Values are not searched for placeholders. */
export const fillTemplate = (template: string, filling: Filling): string =>
  template.replace(PLACEHOLDER, (whole, name: string) => {
    const key = keyIn(name, filling);
    return key === undefined ? whole : `${filling[key]}${name.slice(key.length)}`;
  });

export const onlyIf = (condition: boolean, row: string): string => (condition ? row : '');

/** The fields that are text, numbers or booleans, escaped. */
export const plainFields = (record: object): Record<string, string> =>
  Object.fromEntries(
    Object.entries(record).flatMap(([key, value]) =>
      ['string', 'number', 'boolean'].includes(typeof value) ? [[key, plain(value).trim()]] : [],
    ),
  );

/**
 * Fills a line, or returns "" when all of its fields are empty. An empty field is removed with the blank
 * after it.
 */
export const fillIfAny = (template: string, record: Filling): string => {
  const keys = [...template.matchAll(PLACEHOLDER)].map(([, key = '']) => key);
  if (!keys.some((key) => record[key])) return '';
  return template
    .replace(/@(\w+)( ?)/g, (_, key: string, blank: string) => (record[key] ? record[key] + blank : ''))
    .replace(/(\[[LCR]\]) +/g, '$1');
};

const LEFT_OPEN = [
  ...['client', 'sub_name', 'address', 'zipcode', 'city', 'state', 'phone', 'fax', 'email', 'website'],
  ...['billing_addrress_one', 'billing_address_two', 'billing_address_three', 'billing_address_four'],
  ...['billing_zipcode', 'billing_city', 'billing_state', 'billing_country', 'billing_postcode'],
  ...['shipping_address_one', 'shipping_address_two', 'shipping_address_three', 'shipping_address_four'],
  ...['shipping_zipcode', 'shipping_postcode', 'shipping_city', 'shipping_state', 'shipping_country'],
  ...['rounding_adjustment', 'tax', 'grand_qty', 'row_branch', 'row_driver_assistant', 'row_order_note'],
  ...['main_customer', 'main_billing_address_1', 'main_billing_address_2'],
  ...['main_shipping_address_1', 'main_shipping_address_2'],
  ...['row_net_rounded_total', 'row_sales_tax', 'row_grand_quantity', 'row_amount_due'],
  ...[1, 2, 3, 4].flatMap((line) => [`billing_address${line}`, `shipping_address${line}`]),
  ...['branch_name', 'row_udf_top', 'row_udf_bottom', 'salesperson_remark', 'QR_code', 'foc_item'],
];
const NOTHING: Filling = Object.fromEntries(LEFT_OPEN.map((key) => [key, '']));

/** Removes known placeholders without a value; discounts with the label before them. */
export const dropLeftOpen = (text: string): string =>
  fillTemplate(text.replace(/Disc:@discount_1|.@discount_[23]/g, ''), NOTHING);
