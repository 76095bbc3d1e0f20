import { hasMembers } from '@/documents/lines/lineAmount';

interface Goods {
  readonly product_code: string | null;
  readonly parent: string | null;
  readonly children: readonly { readonly child_code: string | null }[];
}

/** The tax rate that all taxed lines and members share, such as "10%"; "" when they differ. */
export const taxRateText = (
  lines: readonly Goods[],
  products: ReadonlyMap<string, { readonly sst_amount: number | null }>,
): string => {
  const codes = lines.flatMap((line) =>
    hasMembers(line) ? line.children.map((child) => child.child_code) : line.product_code,
  );
  const rates = codes.map((code) => products.get(code ?? '')?.sst_amount ?? 0);
  const [rate = 10, ...others] = new Set(rates.filter((own) => own !== 0));
  return others.length > 0 ? '' : `${rate}%`;
};
