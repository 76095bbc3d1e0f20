import { runtime } from '@/foundation/state/flags';
import type { Product } from '@/storage/schema/tables';

/** The picture that stands for the product, as `RemoteImage` takes it; without a connection the device's own copy. */
export const productPicture = (product: Product, hasInternet: boolean): string | undefined =>
  (hasInternet && product.search_def_image_web) || product.search_def_image || runtime.noProductImg;
