import { getProductActualQty } from '@/server/writers/actualQuantity';
import { among } from '@/storage/engine/conditions';
import { ownCustomerCode } from '@/storage/readers/ownCustomer';
import type { CompanyStore } from '@/storage/schema/tables';
import { customerOrder } from './customerOrder';

/** Stock counts a product's smallest units; a line of an order may count cartons of them. */

interface Goods {
  readonly product_code: string | null;
  readonly unit_uom: string | null;
  readonly quantity: number;
}

/** Units are typed by hand. */
export const isSameUnit = (one: string | null | undefined, other: string | null | undefined): boolean =>
  (one ?? '').trim().toLowerCase() === (other ?? '').trim().toLowerCase();

/** How many smallest units some lines of one product take together. */
export const piecesOf = (db: CompanyStore, lines: readonly Goods[]): number => {
  const codes = lines.flatMap((line) => line.product_code ?? []);
  const units = db
    .from('product_uom_price_table')
    .where({ active_status: 1 })
    .where(among('product_code', codes))
    .pick('product_code', 'product_uom', 'product_uom_rate');
  const rateOf = (line: Goods): number =>
    units.find(
      (unit) => unit.product_code === line.product_code && isSameUnit(unit.product_uom, line.unit_uom),
    )?.product_uom_rate || 1;
  return lines.reduce((sum, line) => sum + line.quantity * rateOf(line), 0);
};

/**
 * The lines of the customer's order that the stock no longer covers: of each product as many stay as there is
 * enough for. A product that isn't stored stays.
 */
export const linesOutOfStock = (db: CompanyStore): number[] => {
  const customer = ownCustomerCode(db);
  const left = new Map<string, number>();
  return customerOrder(db)
    .lines()
    .filter((line) => {
      const code = line.product_code ?? '';
      const product = db.get('product_table', code);
      if (!product) return false;
      const stock = left.get(code) ?? getProductActualQty(product, customer);
      const rest = stock - piecesOf(db, [line]);
      if (rest >= 0) left.set(code, rest);
      else left.set(code, stock);
      return rest < 0;
    })
    .map((line) => line.cart_id);
};
