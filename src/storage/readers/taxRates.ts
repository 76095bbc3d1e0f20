import { among } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';

/** Returns the tax rate of a product in per cent; 0 if the product isn't stored. */
export type TaxRate = (productCode: string | null) => number;

export const taxRates = (db: CompanyStore, codes: readonly (string | null)[]): TaxRate => {
  const rows = db
    .from('product_table')
    .where(among('product_code', [...new Set(codes.flatMap((code) => code ?? []))]))
    .pick('product_code', 'sst_amount');
  const rates = new Map(rows.map((row) => [row.product_code, row.sst_amount ?? 0]));
  return (code) => rates.get(code ?? '') ?? 0;
};
