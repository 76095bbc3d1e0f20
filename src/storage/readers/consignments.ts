import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';
import { type Id, wholeNumber } from './wholeNumber';

/** Consignments, and the last remark on a product that a customer holds in consignment. */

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

export const getConsignmentForSalesperson = (salesperson_id: number): Promise<Row<'consignment_cart'>[]> =>
  withCompanyDB((db) => db.from('consignment_cart').where({ salesperson_id }).all(), []);

export const getConsignLastRemark = (custCode: string, productCode: string): Promise<Remark[]> =>
  withCompanyDB((db) => {
    const cust_id = db.get('customer_table', custCode)?.cust_id;
    const product_id = db.get('product_table', productCode)?.product_id;
    if (cust_id === undefined || !product_id) return [];
    return db.from('consignment_last_remark').where({ cust_id, product_id }).all();
  }, []);

/** The salesperson's remarks as the back office keeps them. */
export const getConsignLastRemarkListToBackup = (): Promise<
  (Pick<Remark, 'salesperson_id' | 'cust_id' | 'product_id' | 'remark'> & { readonly m_remark_id: string })[]
> =>
  withCompanyDB(
    (db) =>
      db
        .from('consignment_last_remark')
        .where({ salesperson_id: activeSalesperson() })
        .all()
        .map(({ remark_id, salesperson_id, cust_id, product_id, remark }) => ({
          m_remark_id: remark_id,
          salesperson_id,
          cust_id,
          product_id,
          remark,
        })),
    [],
  );
