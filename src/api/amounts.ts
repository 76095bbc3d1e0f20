import { discountKind } from '@/foundation/discounts/kinds';
import { lessMixedDiscount } from '@/foundation/helper/discounts';
import { type Goods, netAmount } from '@/foundation/helper/lineTotals';
import { shownAmount, trimCurrency, trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { type Amount, isNumeric, readNumber, withThousands } from '@/foundation/helper/numbers';
import { sstCalc } from '@/foundation/helper/tax';

export { withoutSign as mask } from '@/foundation/helper/moneyTexts';

export const ifNegative = (value: Amount, noUnit = true): string => shownAmount(value, noUnit);

/** Returns the value if it is a valid percentage, else "". */
export const isDiscount = <T extends Amount>(value: T): T | '' => {
  const percent = readNumber(value);
  return isNumeric(value) && percent >= 0 && percent <= 100 ? value : '';
};

interface PricedLine extends Goods {
  readonly discount_amount?: Amount;
  readonly discount_type?: string;
  readonly disc_1?: Amount;
  readonly disc_2?: Amount;
  readonly disc_3?: Amount;
  readonly mix_discount?: string | null;
}

/** The price of a line after discounts, not rounded, with the company's tax. */
export const baseCalculation = (line: PricedLine): number =>
  netAmount(line, {
    discount_method: line.discount_type,
    discount_1: discountKind().form === 'percentages' ? line.disc_1 : line.discount_amount,
    discount_2: line.disc_2,
    discount_3: line.disc_3,
    mix_discount: line.mix_discount,
  });

/** Quantity × price minus the mixed discount, plus the company's tax. */
export const processMixDiscount = (
  mixed: string | null | undefined,
  quantity: Amount,
  price: Amount,
): number => sstCalc(lessMixedDiscount(readNumber(quantity) * readNumber(price), mixed));

export const dcr = (value: Amount): number =>
  Math.round((trimTrailingDecimal(value) + Number.EPSILON) * 100) / 100;

export const dcrt = (value: Amount): string | number => trimCurrency(dcr(value));

/** Whether the input is invalid. A single "-" is accepted as the start of a number. */
export const validateNumeric = (text: string): boolean => text !== '-' && text !== '' && !isNumeric(text);

export const number_format = (value: Amount): string => withThousands(String(readNumber(value)));

export const kFormatter = (value: Amount): string | number => {
  const number = readNumber(value);
  if (!(Math.abs(number) > 999)) return number;
  return `${Number((number / 1000).toFixed(1))}k`;
};
