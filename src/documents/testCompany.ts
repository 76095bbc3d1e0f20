/*
 * Supplies the starting data for tests of documents. openTestCompany fills an empty company with
 * number counters and one open sales order; logIn then picks the salesperson, and the builders
 * make products and lines that a test can spread and change.
 */
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { deviceStore } from '@/platform/deviceStore';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import type { CompanyStore } from '@/storage/schema/tables';
import type { DocumentHeader } from './workingDocument';

/** Test data for documents: salespeople 7 and 8 share a database. */

const counters = (loginId: number) => ({
  loginId,
  doc_suffix: 'KL',
  server_device_id: '1',
  so_prefix: 'SO-40',
  inv_prefix: 'INV-40',
  cn_prefix: 'CN-9',
  do_prefix: 'DO-4',
});

export const openTestCompany = async (): Promise<CompanyStore> => {
  const db = await openEmptyCompany();
  setDocumentType('sales');
  // Both salespeople have the same counters, so a document number alone doesn't tell whose it is.
  db.upsert('doc_id', [counters(7), counters(8)]);
  db.upsert('order_table', {
    random_id: '1',
    order_id: 'SO-1',
    order_date: '2026-03-05 09:30',
    order_remark: '',
    order_status: 0,
    cust_code: 'C1',
    grand_total: 0,
    salesperson_id: 7,
    doc_type: 'sales',
  });
  return db;
};

export const logIn = (salesperson: number): void => deviceStore.set('salesperson_id', String(salesperson));

export const product = (product_code: string) => ({
  product_code,
  product_name: `${product_code} name`,
  search_price: 5,
  search_uom: 'PCS',
  updated_at: new Date(),
});

/**
 * Has no sub_total. Passed to totalsOfLines as it is, the line counts as 0, whatever its quantity
 * and price.
 */
export const soldLine = (product_code: string, quantity: number, unit_price: number) => ({
  product_code,
  product_name: `${product_code} name`,
  quantity,
  unit_price,
  unit_uom: 'PCS',
  discount_method: 'PercentDiscountType',
});

export const HEADER: DocumentHeader = {
  order_date: '2026-03-05 09:30',
  order_delivery_date: '2026-03-06',
  order_delivery_note: '',
  order_remark: '',
  delivery_location: '',
  consignment_type: 0,
  udf_fields: [],
  warehouse: null,
};
