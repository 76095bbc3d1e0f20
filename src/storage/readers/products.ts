import { NO } from '@/foundation/constants/values';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Product, Row } from '../schema/tables';

/** Products by code, id and barcode. */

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
