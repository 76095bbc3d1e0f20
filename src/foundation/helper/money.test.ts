import { expect, test } from 'vitest';
import { flags, runtime } from '@/foundation/state/flags';
import { currencyToWord, currencyToWordV2 } from './amountInWords';
import { get_RM_discountedPrice, mergeDiscount } from './discounts';
import { calculate, calculateThreeDicount } from './lineTotals';
import {
  decimalIfExists,
  format_money,
  numberOnly,
  priceInField,
  roundedSubtotal,
  roundFigure,
  shownAmount,
  trimCurrency,
  trimTrailingDecimal,
  withoutSign,
} from './moneyTexts';
import { numberFormat } from './numbers';
import { excludeSst, sstCalc, sstCalcDef } from './tax';
import { figures } from './testFigures';

const PERCENT = 'PercentDiscountType';
const MONEY = 'MoneyDiscountType';
const SIX_PERCENT = { app_sst_percent: '6' };
const TAX_INCLUDED = { apr_has_tax_incl: '1' };

figures('calculate', {}, [
  [() => calculate('abc', 10), '0.00'],
  [() => calculate('1,000', 10), '0.00'],
  [() => calculate('3', '1.5'), '4.50'],
  [() => calculate(2, 10, MONEY, 5, true), 15],
  [() => calculate(2, '10', PERCENT, '12.5'), '17.50'],
  [() => calculate(2, 10, MONEY, ''), '20.00'],
  [() => calculate(2, 10, '', 0, false, { converted: '4' }), '40.00'],
  [() => calculateThreeDicount(0, 10, 0, 0, 0), '10.00'],
  [() => calculateThreeDicount(0, 10, 0, 0, 0, true), '0.00'],
  [() => calculateThreeDicount('2', '10', '-5', '5%', ''), '20.00'],
  [() => calculateThreeDicount('2', '100', 10, '5', 0), '171.00'],
  [() => calculateThreeDicount(2, '1,000', 0, 0, 0), '0.00'],
]);

figures('tax of 6 %', SIX_PERCENT, [
  [() => sstCalc('100'), 106],
  [() => sstCalc(100, true), 94],
  [() => sstCalcDef('50', '10'), 55],
  [() => sstCalcDef(50, ''), 50],
  [() => excludeSst(106, 6), 106],
]);
figures('no company tax', { app_sst_percent: '' }, [[() => sstCalc('100'), 100]]);
figures('an empty tax setting', { app_sst_percent: 'null' }, [[() => sstCalc('100'), 100]]);
figures('tax included', TAX_INCLUDED, [
  [() => sstCalcDef('50', '10'), 50],
  [() => excludeSst('106', '6'), 6],
  [() => excludeSst(-10, 6), -10],
  [() => excludeSst('0', 6), '0'],
]);

figures('discounts', {}, [
  [() => get_RM_discountedPrice('90', 10), 10],
  [() => mergeDiscount([10, 5, 0], '/', '()', true), '(10%/5%)'],
  [() => mergeDiscount(['0', ' 5 ', null], ' + ', ''), '5'],
  [() => mergeDiscount([0, 0, 0], '/', '()', true), ''],
]);

figures('decimals', {}, [
  [() => trimCurrency('12.500'), '12.50'],
  [() => trimCurrency('12.345'), '12.345'],
  [() => trimCurrency('1,200.000'), '1,200.00'],
  [() => trimCurrency('RM3.1'), 'RM3.10'],
  [() => trimCurrency('3.'), '3.00'],
  [() => trimCurrency(12.5), '12.50'],
  [() => trimCurrency(7), 7],
  [() => priceInField(12.9), '12.90'],
  [() => priceInField(0.004), '0.004'],
  [() => trimTrailingDecimal('12.345kg'), 12.35],
  [() => trimTrailingDecimal(''), 0],
  [() => trimTrailingDecimal(1.005), 1],
  [() => trimTrailingDecimal(0.125), 0.13],
  [() => decimalIfExists('12'), '12'],
  [() => decimalIfExists(12.5), '12.50'],
]);
figures('no decimals', { app_decimal_points: 0 }, [
  [() => format_money(1234567), '1,234,567'],
  [() => withoutSign(1200), 'RM1,200'],
]);
figures('three decimals', { app_decimal_points: '3' }, [
  [() => decimalIfExists(12), '12.00'],
  [() => withoutSign(1.2345), 'RM1.234'],
]);

figures('rounding off', {}, [[() => roundedSubtotal('10.006'), '10.006']]);
figures('rounding on', { apr_round_subtotal: '1' }, [
  [() => roundedSubtotal('10.006'), 10.01],
  [() => roundedSubtotal(10.004), 10],
  [() => roundedSubtotal(0.1249), 0.13],
  [() => roundedSubtotal('ten'), 0],
]);
figures('five cents', {}, [
  [() => roundFigure(0.025), '0.00'],
  [() => roundFigure(0.0251), '0.05'],
  [() => roundFigure(0.075), '0.05'],
  [() => roundFigure('12.33'), '12.35'],
  [() => roundFigure(12.32), '12.30'],
]);

figures('money texts', {}, [
  [() => withoutSign('1234.5'), 'RM1,234.50'],
  [() => withoutSign(-1234.5, true), '1,234.50'],
  [() => withoutSign(undefined), 'RM0.00'],
  [() => shownAmount(-12.5, true), '(12.50)'],
  [() => shownAmount('12.5'), 'RM12.50'],
  [() => shownAmount(0.1 + 0.2 - 0.3 - 1e-16, true), '0.00'],
  [() => format_money(1234567.891), '1,234,567.89'],
  [() => format_money(-1234.5), '-1,234.50'],
  [() => numberFormat('1234567'), '1,234,567'],
  [() => numberFormat(-123456), '-123,456'],
  [() => numberFormat(-123.4, 2), '-123.40'],
  [() => numberOnly('RM1,234.50'), '1234.50'],
]);

test('decimals are formatted correctly if the currency contains a point', () => {
  flags.app_decimal_points = 0;
  runtime.currency = 'Rs.';
  expect(withoutSign(1200)).toBe('Rs.1,200');
});

figures('in words', {}, [
  [() => currencyToWord('1234.50'), 'ONE THOUSAND TWO HUNDRED THIRTY FOUR AND FIFTY CENTS ONLY'],
  [() => currencyToWord(1000000.1), 'ONE MILLION AND TEN CENTS ONLY'],
  [() => currencyToWord(0.05), 'AND FIVE CENTS ONLY'],
  [() => currencyToWord(212), 'TWO HUNDRED TWELVE ONLY'],
  [() => currencyToWord(0), 'ZERO ONLY'],
  [() => currencyToWord(-19.999), 'MINUS TWENTY ONLY'],
  [() => currencyToWord(10 ** 15), 'TOO BIG ONLY'],
  [() => currencyToWord('RM5'), 'NOT A NUMBER ONLY'],
  [() => currencyToWordV2(123.45), 'Ringgit Malaysia One Hundred Twenty Three And Forty Five Cents Only'],
  [() => currencyToWordV2(0), 'Ringgit Malaysia Zero Only'],
]);
