/*
 * Queries saved orders, customers' document templates and consignments in the active company's
 * database. Each reader here gives `withCompanyDB` an empty list or a count of 0 as fallback, so
 * callers need no special case for a database that can't be opened. The template list and its
 * count both start from `linesFor`, which keeps them in agreement about which lines belong to a
 * customer.
 */
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { withCompanyDB } from '@/storage/files/activeStore';
import { linesFor, templateProducts } from '@/storage/readers/documentTemplates';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { Row } from '@/storage/schema/tables';

/** Saved documents, templates and consignments. */

export { getConsignLastRemarkListToBackup } from '@/storage/readers/consignments';

type Document = Row<'order_table'>;

/** Only documents of the current type. */
export const getOrderListBySalespersonId = (salespersonId: Id): Promise<Document[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('order_table')
        .where({ salesperson_id: wholeNumber(salespersonId), doc_type: currentDocumentType() ?? '' })
        .all(),
    [],
  );

type Line = Row<'cust_doc_template'>;

/**
 * Sorted by descending date, unlike the lookup by document id, which sets no order.
 */
export const getCustDocTemplate = (custCode: string): Promise<Line[]> =>
  withCompanyDB((db) => linesFor(db, custCode).sort('date', 'down').all(), []);

/** The lines of one document, regardless of its customer. Without an id, all lines of the customer. */
export const getLatestCustDocTemplate = (custCode: string, doc_id: string): Promise<Line[]> =>
  doc_id === ''
    ? getCustDocTemplate(custCode)
    : withCompanyDB((db) => db.from('cust_doc_template').where({ doc_id }).all(), []);

export const getDocTemplateItemCountForCustomer = (custCode: string): Promise<number> =>
  withCompanyDB((db) => linesFor(db, custCode).count(), 0);

export const getCustDocTemplateItems = (custCode: string): Promise<Row<'product_table'>[]> =>
  withCompanyDB((db) => templateProducts(db, custCode).all(), []);

type Remark = Row<'consignment_last_remark'>;

export const getConsignmentListBySalespersonId = (salespersonId: Id): Promise<Row<'consignments'>[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('consignments')
        .where({ salesperson_id: wholeNumber(salespersonId) })
        .all(),
    [],
  );

/**
 * The id is compared as it is, without `wholeNumber`, so it has to be a number already.
 */
export const getConsignmentForSalesperson = (salesperson_id: number): Promise<Row<'consignment_cart'>[]> =>
  withCompanyDB((db) => db.from('consignment_cart').where({ salesperson_id }).all(), []);

/**
 * Remarks are stored under numeric ids while callers pass codes, so both codes are looked up
 * first.
 */
export const getConsignLastRemark = (custCode: string, productCode: string): Promise<Remark[]> =>
  withCompanyDB((db) => {
    const cust_id = db.get('customer_table', custCode)?.cust_id;
    const product_id = db.get('product_table', productCode)?.product_id;
    // An unknown customer or product gives an empty list before any query runs with an undefined
    // id. A `cust_id` of 0 is still searched for, a `product_id` of 0 isn't.
    if (cust_id === undefined || !product_id) return [];
    return db.from('consignment_last_remark').where({ cust_id, product_id }).all();
  }, []);
