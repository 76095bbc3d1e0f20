/*
 * Parses product lines into typed records and numbers the categories and groups on the way. The
 * two maps are filled while the lines are read and returned with the products, so the numbers in
 * the records match them. The money and barcode helpers serve other tables as well.
 */
import type { Profile } from './profile';
import { readLines } from './table';

/** Reads the lines of a company's product list. */

export const image = (name: string) => `http://office.invalid/images/${name}.png`;

export const cents = (amount: number) => Number(amount.toFixed(2));

export const sum = <T>(rows: readonly T[], amount: (row: T) => number) =>
  cents(rows.reduce((total, row) => total + amount(row), 0));

/** Returns a barcode with a valid check digit. */
export function barcode(number: number): string {
  // Three fixed and nine padded digits, weighted 1 and 3 in turn: 900000 gives 955000900000 with
  // the sum 38, so the check digit is 2.
  const digits = `955${String(number).padStart(9, '0')}`;
  const sum = [...digits].reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return digits + ((10 - (sum % 10)) % 10);
}

export interface Source {
  code: string;
  name: string;
  chinese: string;
  category: number;
  brand: string;
  picture: string;
  unit: string;
  price: number;
  largerUnit: string;
  pieces: number;
  tax: number;
  group: number;
}

/** Returns the number of a name. New names get the next number. */
export function numberOf(numbers: Map<string, number>, name: string): number {
  // Numbers start at 1, which leaves 0 free for products without a group.
  const found = numbers.get(name) ?? numbers.size + 1;
  numbers.set(name, found);
  return found;
}

export function readProducts(profile: Profile) {
  const categories = new Map<string, number>();
  const groups = new Map<string, number>();
  const sources = readLines(profile.products).map((parts): Source => {
    const [code = '', name = '', chinese = '', path = '', brand = '', shape, unit = '', price] = parts;
    const [parent = '', child] = path.split(' > ');
    // The parent is numbered before its child: "Drinks > Tea" on the first line makes Drinks 1 and
    // the full path 2.
    const parentNumber = numberOf(categories, parent);
    return {
      code,
      name,
      chinese,
      category: child ? numberOf(categories, path) : parentNumber,
      brand,
      picture: image(`${shape}-${code}`),
      unit,
      price: Number(price),
      largerUnit: parts[8] ?? '',
      pieces: Number(parts[9]),
      tax: Number(parts[10]),
      group: parts[11] ? numberOf(groups, parts[11]) : 0,
    };
  });
  return { sources, categories, groups };
}
