import { NO, SALES } from '@/foundation/constants/values';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { activePictures } from '@/storage/readers/pictures';
import {
  cartOf,
  favouriteProducts,
  isFavourite,
  ownFavourites,
  type ProductListWithPriceObj,
  readSelfOrderCart,
  type SelfOrderCart,
  withPrice,
} from '@/storage/readers/selfOrder';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Cart and favourites of customers who order for themselves. */

const ownLines = (db: CompanyStore) =>
  db.from('order_cart_table').where({ salesperson_id: activeSalesperson(), doc_type: SALES });

export const getCartItemsForSelfOrder = (
  field?: keyof Row<'order_cart_table'>,
  descending = false,
): Promise<SelfOrderCart> =>
  withCompanyDB((db) => readSelfOrderCart(db, field && { field, descending }), cartOf([]));

export const getCartItemsCountSelfOrder = (): Promise<number> =>
  withCompanyDB((db) => ownLines(db).count(), 0);

export const getFavoriteStatusByCode = (productCode: string): Promise<boolean> =>
  withCompanyDB((db) => isFavourite(db, productCode), false);

/** "0" if there are no favourites. */
export const getFavouriteItems = (): Promise<ProductListWithPriceObj[] | typeof NO> =>
  withCompanyDB<ProductListWithPriceObj[] | typeof NO>((db) => {
    if (!ownFavourites(db).exists()) return NO;
    const products = favouriteProducts(db);
    const pictures = activePictures(db, products);
    return products.map((product) =>
      withPrice(
        product,
        pictures.filter((picture) => picture.product_id === product.product_id),
      ),
    );
  }, NO);
