import { type Amount, readNumber } from '@/foundation/helper/numbers';
import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import { infoText } from './infoTexts';

/** The product's user-defined details, one per line. */
export const getProductUDFstring = (details: string | null | undefined): string => {
  const parsed = parseJson(details);
  if (!isObject(parsed) || Array.isArray(parsed)) return details ?? '';
  return Object.entries(parsed)
    .map(([name, value]) => `${name.toUpperCase()}: ${String(value ?? '') || '-'}`)
    .join('\n');
};

interface Unit {
  readonly uom_name: string | null;
  /** Quantity of the smallest unit that it contains. */
  readonly uom_rate: number | null;
}

/** Converts the stock from the smallest unit to each larger one; empty for a product with only one unit. */
export const getUomRateStr = (stock: Amount, units: readonly Unit[]): string => {
  const count = readNumber(stock);
  const rated = units.map(({ uom_name, uom_rate }) => ({ name: uom_name ?? '', rate: uom_rate ?? 0 }));
  const [smallest, ...others] = rated.filter(({ rate }) => rate > 0).sort((a, b) => a.rate - b.rate);
  if (!smallest || others.length === 0 || Number.isNaN(count)) return '';
  const lines = others.map(({ name, rate }) => {
    const converted = count / (rate / smallest.rate);
    return `${Number.isInteger(converted) ? converted : `~${converted.toFixed(2)}`} ${name}\n`;
  });
  return `\n${count} ${smallest.name}${infoText('equals')}\n${lines.join('')}`;
};
