import type { LoadedLine } from '@/documents/records';
import type { Row } from '@/storage/schema/tables';

/** The rate that the taxed lines share, as "10%"; "" when they differ. */
export const taxRateText = (
  lines: readonly LoadedLine[],
  products: ReadonlyMap<string, Row<'product_table'>>,
): string => {
  const rates = lines.map((line) => products.get(line.product_code ?? '')?.sst_amount ?? 0);
  const [rate = 10, ...others] = new Set(rates.filter((own) => own !== 0));
  return others.length > 0 ? '' : `${rate}%`;
};
