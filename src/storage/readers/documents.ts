import { branchOfDocument } from '@/documents/branchOrders';
import type { OrderListObj } from '@/documents/records';
import { ADD_ORDER, TRANSFER_ORDER } from '@/foundation/constants/flags';
import { unescapeHtml } from '@/foundation/helper/html';
import { isJSONparsable } from '@/foundation/helper/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { prefRow } from '../access/preferenceRows';
import { withActiveDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Row } from '../schema/tables';
import { type Id, wholeNumber } from './ids';

/** Saved documents. */

type Document = Row<'order_table'>;

/** The salesperson's documents of the current type. */
export const getOrderListBySalespersonId = (salespersonId: Id): Promise<Document[]> =>
  withActiveDB(
    (db) =>
      db
        .from('order_table')
        .where({ salesperson_id: wholeNumber(salespersonId), doc_type: currentDocument.doc() ?? '' })
        .all(),
    [],
  );

/** A customer who is no longer stored goes by his code. */
const withNames = (db: CompanyStore, document: Document): OrderListObj => {
  const code = document.cust_code ?? '';
  const customer = db.get('customer_table', code);
  const branch = branchOfDocument(db, document.order_id) || undefined;
  return {
    random: document.random_id,
    order_id: document.order_id,
    order_date: document.order_date,
    order_remark: unescapeHtml(document.order_remark),
    order_status: TRANSFER_ORDER,
    order_reference: document.order_reference,
    order_delivery_note: unescapeHtml(document.order_delivery_note),
    order_delivery_date: document.order_delivery_date,
    discount_method: document.discount_method,
    total_discount: document.total_discount,
    grand_total: document.grand_total,
    grand_total_tax: document.grand_total_tax,
    sales_person_id: document.salesperson_id,
    cust_id: customer?.cust_id ?? 0,
    cust_code: code,
    cust_name: customer?.cust_company_name ?? code,
    updated_at: document.updated_at,
    branch_name: branch?.branch_name ?? '',
    branch_code: branch?.branch_code ?? '',
    consignment_type: document.consignment_type,
    OrderItemsList: document.items,
    udf_fields: isJSONparsable(document.udf_values) || document.udf_values,
    warehouse: document.warehouse,
    log: document.log,
    delivery_location: document.delivery_location,
  };
};

/** The document of the current type that was last changed for the customer chosen in the cart. */
export const doWeHaveOrderForThisCustomer = (): Promise<OrderListObj | undefined> =>
  withActiveDB((db) => {
    const doc_type = currentDocument.doc() ?? '';
    const { _cust_code } = currentDocument.customer(ADD_ORDER);
    const cust_code = prefRow(db, activeSalesperson(), _cust_code)?.pref_name;
    if (!cust_code) return undefined;
    const document = db.from('order_table').where({ cust_code, doc_type }).sort('updated_at', 'down').first();
    return document && withNames(db, document);
  }, undefined);
