/*
 * Reads the cart and the favourites for self-ordering from the company store. Each reader passes
 * withCompanyDB a default that fits its own result, such as an empty cart, 0 or false. Favourites
 * take the longest path: products are loaded first, then their pictures, and withPrice joins the
 * two into flat list entries.
 */
import { NO, SALES } from '@/foundation/constants/values';
import { stripHTML } from '@/foundation/helper/html';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { stripUnwantedString } from '@/foundation/helper/text';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { activePictures, mainPicture } from '@/storage/readers/pictures';
import {
  cartOf,
  favouriteProducts,
  isFavourite,
  ownFavourites,
  readSelfOrderCart,
  type SelfOrderCart,
} from '@/storage/readers/selfOrder';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';

/** Cart and favourites of customers who order for themselves. */

const ownLines = (db: CompanyStore) =>
  db.from('order_cart_table').where({ salesperson_id: activeSalesperson(), doc_type: SALES });

/**
 * Without a field no sort order is passed on, so descending has no effect on its own.
 */
export const getCartItemsForSelfOrder = (
  field?: keyof Row<'order_cart_table'>,
  descending = false,
): Promise<SelfOrderCart> =>
  withCompanyDB((db) => readSelfOrderCart(db, field && { field, descending }), cartOf([]));

/**
 * Counts cart lines, not quantities: one line with quantity 5 counts as 1.
 */
export const getCartItemsCountSelfOrder = (): Promise<number> =>
  withCompanyDB((db) => ownLines(db).count(), 0);

export const getFavoriteStatusByCode = (productCode: string): Promise<boolean> =>
  withCompanyDB((db) => isFavourite(db, productCode), false);

/** A product with its price, for lists. */
const withPrice = (product: Product, imageList: readonly Row<'product_image_table'>[]) => ({
  product_id: product.product_id,
  product_code: product.product_code,
  product_name: product.product_name,
  product_desc: stripHTML(product.product_desc),
  product_remark: stripUnwantedString(product.product_remark),
  sequence_no: product.sequence_no,
  product_status: product.product_status,
  QR_code: product.QR_code,
  product_current_quantity: product.product_current_quantity,
  product_available_quantity: product.product_available_quantity,
  category_id: product.category_id,
  product_group_id: product.product_group_id,
  product_price: product.search_price,
  product_uom: product.search_uom,
  product_display_price: `${withoutSign(product.search_price)}/${product.search_uom}`,
  updated_at: product.updated_at,
  image_url: mainPicture(product, imageList),
  imageList,
});

/**
 * Derived from withPrice, so a field added there appears here too.
 */
type ProductListWithPriceObj = ReturnType<typeof withPrice>;

/** "0" if there are no favourites. */
export const getFavouriteItems = (): Promise<ProductListWithPriceObj[] | typeof NO> =>
  withCompanyDB<ProductListWithPriceObj[] | typeof NO>((db) => {
    // Callers must tell this text from an array before they loop over the result.
    if (!ownFavourites(db).exists()) return NO;
    const products = favouriteProducts(db);
    // Pictures are read once for the whole list and then divided by product_id. A product without
    // pictures gets an empty imageList.
    const pictures = activePictures(db, products);
    return products.map((product) =>
      withPrice(
        product,
        pictures.filter((picture) => picture.product_id === product.product_id),
      ),
    );
  }, NO);
