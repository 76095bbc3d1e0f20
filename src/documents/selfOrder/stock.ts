import { sumQuantities } from '@/foundation/helper/numbers';
import { getProductActualQty } from '@/server/writers/actualQuantity';
import { activeCustomerCode } from '@/storage/files/companyList';
import { unitPrices } from '@/storage/readers/priceRows';
import { rateOf } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { customerOrder } from './customerOrder';

/** Stock is counted in smallest units; order lines can use larger ones such as cartons. */

interface Goods {
  readonly unit_uom: string | null;
  readonly quantity: number;
}

/** The total of the lines in smallest units. All lines must be of this product. */
export const smallestUnits = (db: CompanyStore, productCode: string, lines: readonly Goods[]): number => {
  const units = unitPrices(db, productCode);
  return sumQuantities(lines.map((line) => line.quantity * rateOf(units, line.unit_uom)));
};

/**
 * Ids of the lines in the customer's order that exceed the stock. Lines are covered in their order; products
 * that aren't stored are ignored.
 */
export const linesOutOfStock = (db: CompanyStore): number[] => {
  const customer = activeCustomerCode();
  const left = new Map<string, number>();
  return customerOrder(db)
    .lines()
    .filter((line) => {
      const code = line.product_code ?? '';
      const product = db.get('product_table', code);
      if (!product) return false;
      const stock = left.get(code) ?? getProductActualQty(product, customer);
      const rest = stock - smallestUnits(db, code, [line]);
      left.set(code, rest >= 0 ? rest : stock);
      return rest < 0;
    })
    .map((line) => line.cart_id);
};
