import { sumQuantities } from '@/foundation/helper/numbers';
import { getProductActualQty } from '@/server/writers/actualQuantity';
import { activeCustomerCode } from '@/storage/files/companyList';
import { unitPrices } from '@/storage/readers/priceRows';
import { rateOf } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { customerOrder } from './customerOrder';

/** Stock counts a product's smallest units; a line of an order may count cartons of them. */

interface Goods {
  readonly unit_uom: string | null;
  readonly quantity: number;
}

/** How many smallest units these lines of one product take together. */
export const smallestUnits = (db: CompanyStore, productCode: string, lines: readonly Goods[]): number => {
  const units = unitPrices(db, productCode);
  return sumQuantities(lines.map((line) => line.quantity * rateOf(units, line.unit_uom)));
};

/**
 * The lines of the customer's order that the stock no longer covers: of each product as many stay as there is
 * enough for. A product that isn't stored stays.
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
