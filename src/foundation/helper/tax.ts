import { flags, isOn } from '@/foundation/state/flags';
import { type Amount, readNumber } from './numbers';

/** Adds the company's tax, or subtracts it. */
export const sstCalc = (amount: Amount, remove = false): number => {
  const net = readNumber(amount);
  const tax = ((Number(flags.app_sst_percent) || 0) * net) / 100;
  return remove ? net - tax : net + tax;
};

/** Adds the line's own tax rate, unless prices include tax. */
export const sstCalcDef = (amount: Amount, percent: Amount): number => {
  const net = readNumber(amount);
  return isOn(flags.apr_has_tax_incl) ? net : net + (Number(percent || 0) * net) / 100;
};

/** Returns the tax contained in a tax-inclusive amount. */
export function excludeSst(amount: number, percent: Amount): number;
export function excludeSst(amount: Amount, percent: Amount): Amount;
export function excludeSst(amount: Amount, percent: Amount): Amount {
  const gross = readNumber(amount);
  if (!isOn(flags.apr_has_tax_incl) || !(gross > 0)) return amount;
  const rate = readNumber(percent);
  return (gross / (rate + 100)) * rate;
}
