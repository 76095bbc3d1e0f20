import { isSameCode } from '@/foundation/helper/isSameCode';
import { same } from '@/storage/engine/conditions';
import type { CompanyStore, Product } from '@/storage/schema/tables';

interface UnitToMove {
  readonly unit: string;
  readonly price: number;
  /** The stock in the warehouse. */
  readonly available: number;
}

/** The product's stock in one warehouse, one row per unit. */
export const stockAt = ({ wh_stock }: Pick<Product, 'wh_stock'>, wh_code: string) => {
  const active = wh_stock.filter((stock) => isSameCode(stock.wh_code, wh_code) && stock.active_status === 1);
  return [...new Map(active.map((stock) => [stock.uniqueCode, stock])).values()];
};

/** The units in which a product can be transferred. Empty if the phone no longer has the product. */
export const unitsToMove = (
  db: CompanyStore,
  product: Product | undefined,
  wh_code: string,
): UnitToMove[] => {
  if (!product) return [];
  const stocks = stockAt(product, wh_code);
  return db
    .from('product_uom_price_table')
    .where(same('product_code', product.product_code))
    .where({ active_status: 1 })
    .pick('product_uom', 'product_std_price')
    .map(({ product_uom, product_std_price }) => ({
      unit: product_uom ?? '',
      price: product_std_price,
      available: stocks.find(({ uom_name }) => isSameCode(uom_name, product_uom))?.available_st_qty ?? 0,
    }));
};
