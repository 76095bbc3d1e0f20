import { writeDate } from '@/foundation/helper/datePatterns';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import type { Amount } from '@/foundation/helper/numbers';
import { getPath } from '@/foundation/helper/paths';
import { isDate, readDate } from '@/foundation/helper/readDate';

/** How receipts and PDFs format the fields of a row. The format depends on the field's name. */

type Value = string | number | Date | null | undefined;

const MONEY = [
  ...['current_balance', 'unit_price', 'grand_total', 'grand_total_tax', 'total_discount', 'sub_total'],
  ...['child_unit_price', 'child_total', 'product_std_price', 'product_min_price', 'search_price'],
  ...['search_min_price', 'tax_amount', 'invoice_amount', 'outstanding_amount'],
];
const PICTURES = ['search_def_image', 'search_def_image_web'];

export const in_currency = (value: Amount): string => shownAmount(value, true);

/** "DD/MM/YYYY"; values that aren't dates are returned unchanged. */
export const in_date = (value: Value): string => {
  const date = readDate(value, 'local');
  return isDate(date) ? writeDate(date, 'DD/MM/YYYY') : String(value ?? '');
};

/** Removes the line break marks of plain text receipts. */
export const removeUnwanted = (text: unknown): string => String(text ?? '').replaceAll('@n', '');

export const check_if_image = (key: string, value: Value): Value =>
  PICTURES.includes(key) && value ? getPath(String(value)) : value;

export const check_if_currency = (key: string, value: Value): Value =>
  (MONEY.includes(key) || key.includes('currency')) && !(value instanceof Date) ? in_currency(value) : value;

export const check_if_date = (key: string, value: Value): Value =>
  key.includes('date') && value ? in_date(value) : value;

/** Removes trailing zeros from chained discounts: "10+5+0+0" becomes "10+5". */
export const check_if_mix_discount = (key: string, value: Value): Value =>
  key.includes('mix_discount') && typeof value === 'string' ? value.replace(/(\+0)+$/, '') : value;

export const convert_if_needed = (key: string, value: Value): Value =>
  check_if_date(key, check_if_currency(key, check_if_image(key, value)));
