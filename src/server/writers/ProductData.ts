import { adjustWarehouseStock } from '@/storage/access/runningStock';
import { getProductActualQty } from './actualQuantity';
import * as catalogue from './catalogue';
import * as products from './products';

/** Products and their stock, for screens. */
export const ProductData = {
  ...products,
  ...catalogue,
  adjustWarehouseStock,
  getProductActualQty,
};
