import { NO } from '@/foundation/constants/values';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Product, Row } from '../schema/tables';

const productWithBarcode = (db: CompanyStore, barcode: string): Product | undefined =>
  // Products without a barcode store an empty one.
  barcode.trim() === ''
    ? undefined
    : db.from('product_table').where({ QR_code: barcode, product_status: 1 }).first();

export const getProductInfoByBarcode = (barcode: string): Promise<Product | typeof NO> =>
  withCompanyDB<Product | typeof NO>((db) => productWithBarcode(db, barcode) ?? NO, NO);

/** The product's group, `undefined` if it has none, or "0" if there is no such product. */
export const getProductGroupMembersByBarcode = (
  barcode: string,
): Promise<Row<'product_group_table_v2'> | undefined | typeof NO> =>
  withCompanyDB<Row<'product_group_table_v2'> | undefined | typeof NO>((db) => {
    const product = productWithBarcode(db, barcode);
    return product ? db.get('product_group_table_v2', product.product_group_id) : NO;
  }, NO);
