/*
 * Reads the active pictures of a set of products in one query, and picks one product's main
 * picture from such a list without a further query.
 */
import { runtime } from '@/foundation/state/flags';
import { among } from '../engine/conditions';
import type { CompanyStore, Row } from '../schema/tables';

type Picture = Row<'product_image_table'>;
type Pictured = Pick<Row<'product_table'>, 'product_id' | 'search_def_image_web'>;

/**
 * Products without an id are left out of the condition, as flatMap drops the empty array.
 */
export const activePictures = (
  db: CompanyStore,
  products: readonly Pick<Pictured, 'product_id'>[],
): Picture[] =>
  db
    .from('product_image_table')
    .where({ active_status: 1 })
    .where(
      among(
        'product_id',
        products.flatMap((product) => product.product_id ?? []),
      ),
    )
    .all();

/** Address of the product's main picture. */
export const mainPicture = (
  product: Pictured | undefined,
  pictures: readonly Picture[],
): string | undefined => {
  const chosen = pictures.find(
    (picture) => picture.product_id === product?.product_id && picture.product_default_image === 1,
  );
  // Uses || so that an empty address, and not just a missing one, moves on to the next choice.
  return chosen?.image_url_web || product?.search_def_image_web || runtime.noProductImg;
};
