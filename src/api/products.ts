/*
 * Reads products and minimum prices from the active company database. Lookups of a single product
 * promise `undefined` as their fallback and lists promise an empty array, so a caller needs no
 * separate error path for them. Ids pass through `wholeNumber` before they are compared, which
 * lets callers give them as text or as numbers.
 */
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import {
  type ProductInfo,
  readProductInfo,
  type SelfOrderInfo,
  type ShownProduct,
  selfOrderInfo,
} from '@/storage/readers/productPages';
import { productsByCode } from '@/storage/readers/productsByCode';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { Product, Row } from '@/storage/schema/tables';

/** Products by code, id or barcode. */

export { getProductGroupMembersByBarcode, getProductInfoByBarcode } from '@/storage/readers/products';

export const getProductWithImageByCode = (
  code: string,
  webPictures = false,
): Promise<ProductInfo | undefined> =>
  withCompanyDB((db) => readProductInfo(db, code, webPictures), undefined);

/**
 * The fallback has the same four lists as a real result, so a page can loop over them without
 * checking first.
 */
export const getProductInfoByCode_SelfOrder = (product: ShownProduct): Promise<SelfOrderInfo> =>
  withCompanyDB<SelfOrderInfo>((db) => selfOrderInfo(db, product), {
    images: [],
    prices: [],
    uom: [],
    specialPrice: [],
  });

export const getProductInfoByCode = (code: string): Promise<Product | undefined> =>
  withCompanyDB((db) => db.get('product_table', code), undefined);

/**
 * `db.get` finds a product by its code, so a search by id has to go through a query.
 */
export const getProductById = (id: Id): Promise<Product | undefined> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_table')
        .where({ product_id: wholeNumber(id) })
        .first(),
    undefined,
  );

/**
 * Unlike the lookup by several codes, this returns matching rows and not one entry per id. Unknown
 * ids leave no gap and the order can differ, so match the results by `product_id` and not by
 * index.
 */
export const getProductInfoById = (ids: readonly Id[]): Promise<Product[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_table')
        .where(among('product_id', ids.map(wholeNumber)))
        .all(),
    [],
  );

/** Returns one entry per code in the same order; `undefined` for unknown codes. */
export const getProductInfoByMultiCodes = (codes: readonly string[]): Promise<(Product | undefined)[]> =>
  withCompanyDB<(Product | undefined)[]>(
    (db) => codes.map(productsByCode(db, codes)),
    codes.map(() => undefined),
  );

/**
 * Products with a status other than 1 are left out.
 */
export const getAllProducts = (): Promise<Product[]> =>
  withCompanyDB((db) => db.from('product_table').where({ product_status: 1 }).sort('sequence_no').all(), []);

/**
 * Both conditions must hold: an id from the list counts just for rows of the given type.
 */
export const getMinimumPriceItemsByTypeId = (
  typeIds: readonly string[],
  type: string,
): Promise<Row<'minimum_price'>[]> =>
  withCompanyDB(
    (db) => db.from('minimum_price').where({ m_type: type }).where(among('m_typeId', typeIds)).all(),
    [],
  );
