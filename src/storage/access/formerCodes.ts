import { eq, gt } from '../engine/conditions';
import type { CompanyStore, FieldOf, TableName } from '../schema/tables';

/**
 * The back office can change the code of a customer, product or branch, which is the key here. Its id stays, so
 * the row with the former code is known by it.
 */

const coded = <T extends TableName>(table: T, id: FieldOf<T>, code: FieldOf<T>, status: FieldOf<T>) => {
  const openRows = (db: CompanyStore) => db.from(table).where(eq(status, 1), gt(id, 0));
  return {
    table,
    /** Closes the rows whose id now belongs to another code. Stored records may still have the former one. */
    closeFormer: (db: CompanyStore, written: ReadonlySet<unknown>): void => {
      const open = openRows(db);
      if (written.size === 0 || open.count() === open.distinct(id).count()) return;
      const rows = open.pick(id, code);
      const present = new Set(rows.filter((row) => written.has(row[code])).map((row) => row[id]));
      const former = rows.filter((row) => present.has(row[id]) && !written.has(row[code]));
      db.write(() => {
        for (const row of former) db.upsert(table, { [code]: row[code], [status]: 0 } as never);
      });
    },
    /** The code that the back office uses now. */
    present: (db: CompanyStore, given: string): string => {
      const [row] = db.from(table).where(eq(code, given)).pick(id, status);
      if (!row?.[id] || row[status] === 1) return given;
      const [present] = openRows(db)
        .where(eq(id, Number(row[id])))
        .pick(code);
      return present ? String(present[code]) : given;
    },
  };
};

const customers = coded('customer_table', 'cust_id', 'cust_code', 'customer_status');
const products = coded('product_table', 'product_id', 'product_code', 'product_status');
const branches = coded('customer_salesperson_branch', 'branch_id', 'branch_code', 'branch_active');

export const presentCustomerCode = customers.present;
export const presentProductCode = products.present;

/** Returns a function that closes the rows with the former codes of all that was stored since. */
export const followCodes = (db: CompanyStore): (() => void) => {
  const ends = [customers, products, branches].map(({ table, closeFormer }) => {
    const written = new Set<unknown>();
    const stop = db.onChange(table, ({ inserted, modified }) => {
      for (const key of [...inserted, ...modified]) written.add(key);
    });
    return () => {
      stop();
      closeFormer(db, written);
    };
  });
  return () => {
    for (const end of ends) end();
  };
};
