import { getPath } from '@/foundation/helper/paths';
import { runtime } from '@/foundation/state/flags';
import type { Product } from '@/storage/schema/tables';

/** The address of the picture that stands for the product; a device without a connection has its own copy. */
export const productPicture = (product: Product, hasInternet: boolean): string | undefined =>
  (hasInternet && product.search_def_image_web) ||
  getPath(product.search_def_image ?? '') ||
  runtime.noProductImg;
