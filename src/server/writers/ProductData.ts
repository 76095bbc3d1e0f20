import { getProductActualQty } from './actualQuantity';
import * as catalogue from './catalogue';
import * as products from './products';
import { adjustWarehouseStock } from './runningStock';

/** Products and their stock, for screens. */
export const ProductData = {
  ...products,
  ...catalogue,
  adjustWarehouseStock,
  getProductActualQty,
};
