/*
 * Checks line prices, discounts, tax and the texts made from amounts. Each group names the
 * settings it runs under and pairs calculations with the figure expected, so the same line gives
 * different prices from group to group.
 */
import { describe } from 'vitest';
import { figures } from '@/foundation/helper/testFigures';
import {
  baseCalculation,
  dcr,
  dcrt,
  ifNegative,
  isDiscount,
  kFormatter,
  mask,
  number_format,
  processMixDiscount,
} from './amounts';

const PERCENT = 'PercentDiscountType';
const MONEY = 'MoneyDiscountType';
const SIX_PERCENT = { app_sst_percent: '6' };
const MIXED = { app_mix_discount: '1' };

describe('baseCalculation', () => {
  // 3 × 10.00 = 30, and 5 in money off leaves 25; the cases below vary this line.
  const line = { unit_price: '10.00', quantity: 3, discount_amount: 5, discount_type: MONEY };
  // Tax comes after the discount: (30 − 5) × 1.06 = 26.5.
  figures('without a kind of discount', SIX_PERCENT, [
    [() => baseCalculation({ ...line, discount_amount: 0 }), 31.8],
    [() => baseCalculation(line), 26.5],
  ]);
  // A converted length takes the place of the quantity: 12.50 × 10 − 5 = 120, whereas a length of
  // 0.00 is ignored. An unknown type or empty discount takes nothing off, but an unreadable
  // quantity gives NaN.
  figures('with one discount', { discount: '1', app_multi_discount: '1' }, [
    [() => baseCalculation(line), 25],
    [() => baseCalculation({ ...line, discount_type: PERCENT, discount_amount: '10' }), 27],
    [() => baseCalculation({ ...line, discount_type: 'other' }), 30],
    [() => baseCalculation({ ...line, discount_amount: '' }), 30],
    [() => baseCalculation({ ...line, quantity: 'a dozen' }), Number.NaN],
    [() => baseCalculation({ ...line, unit_length: { converted: '12.50' } }), 120],
    [() => baseCalculation({ ...line, unit_length: { converted: '0.00' } }), 25],
  ]);
  figures('with tax', { discount: 1, ...SIX_PERCENT }, [[() => baseCalculation(line), 26.5]]);
  // The percentages apply one after the other: 200 less 10% is 180, less 5% is 171. Adding them up
  // to 15% would give 170.
  figures('with three percentages', { app_multi_discount: '1', app_mix_discount: '1' }, [
    [() => baseCalculation({ unit_price: 100, quantity: '2', disc_1: '10', disc_2: 5, disc_3: 0 }), 171],
    [() => baseCalculation({ unit_price: 100, quantity: 2, disc_1: 'x', disc_2: 5, disc_3: 0 }), Number.NaN],
  ]);
  const mixed = { unit_price: 50, quantity: 2, mix_discount: '10%+5' };
  // 100 less 10% is 90, less 5 is 85. A further 2% is taken from the 85 and gives 83.3.
  figures('with a mixed discount', MIXED, [
    [() => baseCalculation(mixed), 85],
    [() => baseCalculation({ ...mixed, mix_discount: '10%++5+99' }), 85],
    [() => baseCalculation({ ...mixed, mix_discount: '' }), 100],
    [() => processMixDiscount('10%+5+2%', '2', '50'), 83.3],
  ]);
  // The discount now applies to one unit: 50 becomes 45, then 40. Two units cost 80, with tax
  // 84.8.
  figures('with a mixed discount per unit', { ...MIXED, ...SIX_PERCENT, apr_discount_per_unit: '1' }, [
    [() => baseCalculation(mixed), 84.8],
  ]);
});

// Shortening starts at 1000 regardless of sign, so "999" comes back as a plain number. An invalid
// percentage becomes an empty text, while a valid one keeps its type.
figures('amounts as texts', {}, [
  [() => isDiscount('12.5'), '12.5'],
  [() => isDiscount(0), 0],
  [() => isDiscount(101), ''],
  [() => isDiscount('5%'), ''],
  [() => dcr('2.50'), 2.5],
  [() => dcrt(2.5), '2.50'],
  [() => number_format('1234.5678'), '1,234.5678'],
  [() => kFormatter(1500), '1.5k'],
  [() => kFormatter('1000'), '1k'],
  [() => kFormatter(-2500), '-2.5k'],
  [() => kFormatter('999'), 999],
  [() => mask(-12.5), 'RM12.50'],
  [() => ifNegative(-12.5), '(12.50)'],
  [() => ifNegative(-12.5, false), '(RM12.50)'],
]);
