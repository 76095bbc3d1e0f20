import { runtime } from '@/foundation/state/flags';
import type { Product } from '@/storage/schema/tables';

/** The product's picture for `RemoteImage`; the local copy if the device is offline. */
export const productPicture = (product: Product, hasInternet: boolean): string | undefined =>
  (hasInternet && product.search_def_image_web) || product.search_def_image || runtime.noProductImg;
