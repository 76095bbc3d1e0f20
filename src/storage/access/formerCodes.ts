import { groupBy } from '@/foundation/helper/records';
import { report } from '@/platform/report';
import { among, eq, gt } from '../engine/conditions';
import type { Table } from '../engine/fields';
import { type CompanyStore, type FieldOf, type TableName, tables } from '../schema/tables';

/**
 * The back office can change the code of a customer, product or branch, which is the key here. Its id stays, so
 * the row with the former code is known by it. That row is closed, and what refers to it gets the present code.
 */

interface Coded<T extends TableName> {
  readonly table: T;
  readonly id: FieldOf<T>;
  readonly code: FieldOf<T>;
  readonly status: FieldOf<T>;
  /** The fields of other tables that contain the code. */
  readonly named: readonly string[];
  /** The preferences that contain it. */
  readonly chosen?: RegExp;
}

const fieldsNamed = (names: readonly string[], own: TableName) =>
  (Object.keys(tables) as TableName[]).flatMap((name) => {
    const { fields }: Table = tables[name];
    const found = name === own ? [] : names.filter((field) => fields[field]?.kind === 'text');
    return found.map((field) => [name, field as FieldOf<typeof name>] as const);
  });

const coded = <T extends TableName>({ table, id, code, status, named, chosen }: Coded<T>) => {
  const openRows = (db: CompanyStore) => db.from(table).where(eq(status, 1), gt(id, 0));

  /** The codes of open rows with the same id. `ids` limits the search. */
  const shared = (db: CompanyStore, ids?: readonly number[]): string[][] => {
    const open = ids ? openRows(db).where(among(id, ids)) : openRows(db);
    if (open.count() === open.distinct(id).count()) return [];
    return Object.values(groupBy(open.pick(id, code), (row) => Number(row[id])))
      .filter((rows) => rows.length > 1)
      .map((rows) => rows.map((row) => String(row[code])));
  };

  const changeCode = (db: CompanyStore, former: string, present: string): void => {
    db.upsert(table, { [code]: former, [status]: 0 } as never);
    for (const [name, field] of fieldsNamed(named, table)) {
      // Fails where the present code is a key that has a row already.
      db.attempt(
        () =>
          db
            .from(name)
            .where(eq(field, former))
            .update({ [field]: present } as never),
        (error) => report(error, `changing codes in ${name}`),
      );
    }
    for (const { pref_key } of db.from('preference_user').where({ pref_name: former }).pick('pref_key')) {
      if (chosen?.test(pref_key)) {
        db.from('preference_user').where({ pref_key, pref_name: former }).update({ pref_name: present });
      }
    }
  };

  return {
    table,
    /**
     * Call this before rows are stored, and the result afterwards, with their codes. Records that had the same id
     * before are different ones, unless all were sent anew and some are missing.
     */
    follow: (db: CompanyStore, ids?: readonly number[]) => {
      const before = new Set(shared(db, ids).flat());
      return (written: ReadonlySet<unknown>, areAll = false): void => {
        if (written.size === 0) return;
        for (const codes of shared(db, ids)) {
          const present = codes.find((one) => written.has(one) && (areAll || !before.has(one)));
          if (present === undefined) continue;
          const former = codes.filter((one) => !written.has(one));
          db.write(() => {
            for (const one of former) changeCode(db, one, present);
          });
        }
      };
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

const customers = coded({
  table: 'customer_table',
  id: 'cust_id',
  code: 'cust_code',
  status: 'customer_status',
  named: ['cust_code', 'so_cust_code'],
  chosen: /cust.*code|customer$/i,
});

const products = coded({
  table: 'product_table',
  id: 'product_id',
  code: 'product_code',
  status: 'product_status',
  named: ['product_code', 'so_product_code', 'child_code', 'dtl_code'],
});

const branches = coded({
  table: 'customer_salesperson_branch',
  id: 'branch_id',
  code: 'branch_code',
  status: 'branch_active',
  named: ['branch_code', 'so_branch_code'],
  chosen: /branch.*code/i,
});

export const presentCustomerCode = customers.present;
export const presentProductCode = products.present;
export const followProductCodes = products.follow;

/**
 * Returns a function that applies changed codes in all that was stored since. `sentAnew` are the tables of which
 * the back office sent all rows.
 */
export const followCodes = (db: CompanyStore): ((sentAnew?: ReadonlySet<string>) => void) => {
  const ends = [customers, products, branches].map(({ table, follow }) => {
    const written = new Set<unknown>();
    const end = follow(db);
    const stop = db.onChange(table, ({ inserted, modified }) => {
      for (const key of [...inserted, ...modified]) written.add(key);
    });
    return (sentAnew?: ReadonlySet<string>) => {
      stop();
      end(written, sentAnew?.has(table));
    };
  });
  return (sentAnew) => {
    for (const end of ends) end(sentAnew);
  };
};
