/*
 * Reads the active salesperson's consignment remarks and maps each row to a new object with five
 * named fields, so other columns stay out of the result. The remark_id becomes m_remark_id; the
 * other four keep their names.
 */
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

type Remark = Row<'consignment_last_remark'>;

/** Returns the salesperson's remarks in the format of the back office. */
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
