import { NO } from '@/foundation/constants/values';
import { among } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Product, Row } from '../schema/tables';
import { productsByCode } from './productsByCode';
import { type Id, wholeNumber } from './wholeNumber';

/** Products by code, id and barcode. */

export const getProductInfoByCode = (code: string): Promise<Product | undefined> =>
  withCompanyDB((db) => db.get('product_table', code), undefined);

export const getProductById = (id: Id): Promise<Product | undefined> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_table')
        .where({ product_id: wholeNumber(id) })
        .first(),
    undefined,
  );

export const getProductInfoById = (ids: readonly Id[]): Promise<Product[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_table')
        .where(among('product_id', ids.map(wholeNumber)))
        .all(),
    [],
  );

/** One entry for each code, in their order; empty for a code that no product has. */
export const getProductInfoByMultiCodes = (codes: readonly string[]): Promise<(Product | undefined)[]> =>
  withCompanyDB<(Product | undefined)[]>(
    (db) => codes.map(productsByCode(db, codes)),
    codes.map(() => undefined),
  );

const productWithBarcode = (db: CompanyStore, barcode: string): Product | undefined =>
  // Products without a code have an empty one.
  barcode.trim() === ''
    ? undefined
    : db.from('product_table').where({ QR_code: barcode, product_status: 1 }).first();

export const getProductInfoByBarcode = (barcode: string): Promise<Product | typeof NO> =>
  withCompanyDB<Product | typeof NO>((db) => productWithBarcode(db, barcode) ?? NO, NO);

/** The group that the product belongs to: nothing when it has none, "0" without such a product. */
export const getProductGroupMembersByBarcode = (
  barcode: string,
): Promise<Row<'product_group_table_v2'> | undefined | typeof NO> =>
  withCompanyDB<Row<'product_group_table_v2'> | undefined | typeof NO>((db) => {
    const product = productWithBarcode(db, barcode);
    return product ? db.get('product_group_table_v2', product.product_group_id) : NO;
  }, NO);

export const getAllProducts = (): Promise<Product[]> =>
  withCompanyDB((db) => db.from('product_table').where({ product_status: 1 }).sort('sequence_no').all(), []);

export const getMinimumPriceItemsByTypeId = (
  typeIds: readonly string[],
  type: string,
): Promise<Row<'minimum_price'>[]> =>
  withCompanyDB(
    (db) => db.from('minimum_price').where({ m_type: type }).where(among('m_typeId', typeIds)).all(),
    [],
  );
