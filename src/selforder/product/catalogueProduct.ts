import { asNumber, asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import type { CompanyStore, Product } from '@/storage/schema/tables';

/** Stock that is reserved for a customer. */
const shareOf = (share: ServerRecord) => ({
  cust_code: asText(share.cust_code),
  quantity: asNumber(share.quantity),
  active_status: asNumber(share.active_status),
});

/**
 * A product for the customer screens, from a back office record or a stored row. The back office sends
 * numbers as texts and omits empty fields.
 */
export const catalogueProduct = (from: ServerRecord | Product) => {
  const record = from as ServerRecord;
  const text = (field: keyof Product): string => asText(record[field]);
  const number = (field: keyof Product): number => asNumber(record[field]);
  return {
    product_id: number('product_id'),
    product_code: text('product_code'),
    product_name: text('product_name'),
    product_desc: text('product_desc'),
    product_remark: text('product_remark'),
    search_price: number('search_price'),
    search_uom: text('search_uom'),
    search_def_image: text('search_def_image'),
    search_def_image_web: text('search_def_image_web'),
    product_available_quantity: number('product_available_quantity'),
    product_current_quantity: number('product_current_quantity'),
    product_virtual_quantity: number('product_virtual_quantity'),
    customer_qty: recordsOf(record.customer_qty).map(shareOf),
  };
};

export type CatalogueProduct = ReturnType<typeof catalogueProduct>;

/** `undefined` if the product isn't stored. */
export const storedProduct = (db: CompanyStore, code: string): CatalogueProduct | undefined => {
  const product = db.get('product_table', code);
  return product && catalogueProduct(product);
};
