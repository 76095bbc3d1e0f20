/*
 * Prepares the database that the benchmarks work on. The rows come straight from the demo office's
 * tables, and `toRow` converts them for the app's tables, so no server or download is involved.
 * Fields that need another name or type than in the office are passed to `toRow` as its third
 * argument.
 */
import { mDate } from '@/foundation/helper/dates';
import { deviceStore } from '@/platform/deviceStore';
import { storeGroups } from '@/server/writers/catalogue';
import { toRow } from '@/storage/access/toRow';
import { activeFile, openCompanyFile } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { openOffice } from '../backoffice/office';

/** Fills the active database with the large demo company and opens it for salesperson 2. */
export const openLargeCompany = async (): Promise<CompanyStore> => {
  deviceStore.set('api', 'large');
  deviceStore.set('salesperson_id', '2');
  const db = await openCompanyFile(activeFile());
  const company = openOffice(true).companies[0];
  if (!company) throw new Error('The demo company is missing');
  const { products, unitPrices, specialPrices, customers, relations, groups } = company.tables;
  // Products and unit prices share one time of change.
  const updated_at = new Date();
  db.upsert(
    'product_table',
    products.rows.map((row) =>
      toRow('product_table', row, { search_free_text: String(row.search_filter), updated_at }),
    ),
  );
  db.upsert(
    'product_uom_price_table',
    unitPrices.rows.map((row) => toRow('product_uom_price_table', row, { updated_at })),
  );
  // Both dates go through `mDate`, as the office's values are turned into text first.
  db.upsert(
    'product_special_price',
    specialPrices.rows.map((row) =>
      toRow('product_special_price', row, {
        date_from: mDate(String(row.date_from)),
        date_to: mDate(String(row.date_to)),
      }),
    ),
  );
  // The office's `selling_price_type` becomes the price tag, by which the entry benchmark finds a
  // customer for a special price. The list of agents starts empty.
  db.upsert(
    'customer_table',
    customers.rows.map((row) =>
      toRow('customer_table', row, { cust_price_tag: String(row.selling_price_type), agents: [] }),
    ),
  );
  db.upsert(
    'salesperson_customer_table',
    relations.rows.map((row) => toRow('salesperson_customer_table', row)),
  );
  // Groups are written by the server code's own writer instead of a plain upsert.
  storeGroups(db, groups.rows, 2);
  return db;
};
