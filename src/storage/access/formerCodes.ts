import { KEY_SAVED_DEL_ADDR } from '@/foundation/constants/keys';
import { parseJson } from '@/foundation/helper/parseJson';
import { groupBy } from '@/foundation/helper/records';
import { report } from '@/platform/report';
import { among, eq, gt, gte, same } from '../engine/conditions';
import type { Table } from '../engine/fields';
import { type CompanyStore, type FieldOf, type TableName, tables } from '../schema/tables';
import { endReplaced, noteRenamed } from './renamedRows';
import { trimmed, whole } from './rows/recordColumns';
import type { ServerRecord } from './toRow';

/**
 * The back office can change the code of a customer, product or branch, which is the key here. Its id stays, so
 * the row with the former code is known by it. That row is closed, and what refers to it gets the present code.
 */

/** The status of rows with former codes. Those that the back office has closed have 0. */
const CODE_CHANGED = -1;

interface Coded<T extends TableName> {
  readonly table: T;
  readonly id: FieldOf<T>;
  readonly code: FieldOf<T>;
  readonly status: FieldOf<T>;
  /** The fields of other tables that contain the code. */
  readonly named: readonly string[];
  /** The preferences that contain it. */
  readonly chosen?: RegExp;
  /** Changes the codes inside other values. `present` has the present code by the former one. */
  readonly changeInside?: (db: CompanyStore, present: ReadonlyMap<string, string>) => void;
}

/** The back office sends these rows anew with each product, under keys that contain its code. */
const SENT_WITH_PRODUCT = 'product_serial_no';

const fieldsNamed = (names: readonly string[], own: TableName) =>
  (Object.keys(tables) as TableName[]).flatMap((name) => {
    const { fields }: Table = tables[name];
    const found =
      name === own || name === SENT_WITH_PRODUCT
        ? []
        : names.filter((field) => fields[field]?.kind === 'text');
    return found.map((field) => [name, field as FieldOf<typeof name>] as const);
  });

const hasOthers = (codes: readonly string[], known: readonly string[]): boolean => {
  const all = new Set(known);
  return codes.some((one) => !all.has(one));
};

const coded = <T extends TableName>({ table, id, code, status, named, chosen, changeInside }: Coded<T>) => {
  const openRows = (db: CompanyStore) => db.from(table).where(eq(status, 1), gt(id, 0));

  /** The codes of open rows with the same id. `ids` limits the search. */
  const shared = (db: CompanyStore, ids?: readonly number[]): string[][] => {
    const open = ids ? openRows(db).where(among(id, ids)) : openRows(db);
    if (open.count() === open.distinct(id).count()) return [];
    return Object.values(groupBy(open.pick(id, code), (row) => Number(row[id])))
      .filter((rows) => rows.length > 1)
      .map((rows) => rows.map((row) => String(row[code])));
  };

  const changeCodes = (db: CompanyStore, present: ReadonlyMap<string, string>): void => {
    const former = [...present.keys()];
    db.upsert(table, former.map((one) => ({ [code]: one, [status]: CODE_CHANGED })) as never);
    for (const [name, field] of fieldsNamed(named, table)) {
      noteRenamed(db, name, field, former);
      const found = db.from(name).where(among(field, former)).distinct(field).pick(field);
      for (const one of found.map((row) => String(row[field]))) {
        // `same` has an index in large tables.
        const rows = db.from(name).where(eq(field, one), same(field, one));
        // Fails where the present code is a key that already has a row.
        db.attempt(() => rows.update({ [field]: present.get(one) } as never));
      }
    }
    const preferences = db.from('preference_user').where(among('pref_name', former));
    for (const { pref_key, pref_name } of preferences.pick('pref_key', 'pref_name')) {
      if (!pref_name || !chosen?.test(pref_key)) continue;
      preferences.where({ pref_key, pref_name }).update({ pref_name: present.get(pref_name) });
    }
    changeInside?.(db, present);
  };

  /**
   * Call this before rows are stored, and the result afterwards, with their codes. Records that had the same id
   * before are different ones, unless all were sent anew and some are missing. Returns the codes of such records.
   */
  const follow = (
    db: CompanyStore,
    ids?: readonly number[],
    before: readonly string[] = shared(db, ids).flat(),
  ) => {
    const apart = new Set(before);
    return (written: ReadonlySet<unknown>, areAll = false): readonly string[] => {
      if (written.size === 0) return before;
      const groups = shared(db, ids);
      const changed = new Map<string, string>();
      for (const codes of groups) {
        const present = codes.findLast((one) => written.has(one) && (areAll || !apart.has(one)));
        const former = present === undefined ? [] : codes.filter((one) => !written.has(one));
        // If several records share the id, only a whole list shows which one's code has changed.
        if (former.length > 1 && !areAll) continue;
        for (const one of former) changed.set(one, present ?? one);
      }
      if (changed.size > 0) db.write(() => changeCodes(db, changed));
      return groups.filter((codes) => !codes.some((one) => changed.has(one))).flat();
    };
  };

  return {
    table,
    follow,
    /** Call this before the records are stored, and the result afterwards. */
    followSent: (db: CompanyStore, records: readonly ServerRecord[]): (() => void) => {
      const applyCodes = follow(
        db,
        records.map((record) => whole(record, id)),
      );
      return () => void applyCodes(new Set(records.map((record) => trimmed(record, code))));
    },
    /**
     * Applies the changes of a download that was interrupted, as by closing the app. Returns the codes of different
     * records with the same id.
     */
    catchUp: (db: CompanyStore): readonly string[] => {
      const last = db.get('codes_apart', table);
      const now = shared(db).flat();
      if (!last || !hasOthers(now, last.codes)) return now;
      const since = gte('updated_at' as FieldOf<T>, last.noted_at);
      const written = db.from(table).where(since).pick(code);
      return follow(db, undefined, last.codes)(new Set(written.map((row) => row[code])));
    },
    /** The code that the back office uses now. */
    present: (db: CompanyStore, given: string): string => {
      const [row] = db.from(table).where(eq(code, given)).pick(id, status);
      if (row?.[status] !== CODE_CHANGED) return given;
      const [present] = openRows(db)
        .where(eq(id, Number(row[id])))
        .backwards()
        .pick(code);
      return present ? String(present[code]) : given;
    },
    /** Finds the code that records were first entered with. */
    first: (db: CompanyStore): ((given: string) => string) => {
      const changed = db.from(table).where(eq(status, CODE_CHANGED));
      // A code that was changed back is the first one again.
      const known = db
        .from(table)
        .where(among(id, changed.valuesOf(id)))
        .pick(id, code)
        .map((row) => [row[id], String(row[code])] as const);
      const firstOf = new Map(known.toReversed());
      return (given) => {
        const [row] = firstOf.size > 0 ? db.from(table).where(eq(code, given)).pick(id) : [];
        return (row && firstOf.get(row[id])) ?? given;
      };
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

const changeInTaxRates = (db: CompanyStore, present: ReadonlyMap<string, string>): void => {
  for (const { order_id, tax_rates } of db.from('order_table').pick('order_id', 'tax_rates')) {
    const rates = Object.entries(Object(parseJson(tax_rates)));
    if (!rates.some(([code]) => present.has(code))) continue;
    const changed = rates.map(([code, rate]) => [present.get(code) ?? code, rate]);
    db.upsert('order_table', { order_id, tax_rates: JSON.stringify(Object.fromEntries(changed)) });
  }
};

const products = coded({
  table: 'product_table',
  id: 'product_id',
  code: 'product_code',
  status: 'product_status',
  named: ['product_code', 'so_product_code', 'child_code', 'dtl_code', 's_pr_code'],
  changeInside: changeInTaxRates,
});

const branches = coded({
  table: 'customer_salesperson_branch',
  id: 'branch_id',
  code: 'branch_code',
  status: 'branch_active',
  named: ['branch_code', 'so_branch_code'],
  chosen: new RegExp(`branch.*code|${KEY_SAVED_DEL_ADDR}`, 'i'),
});

export const presentCustomerCode = customers.present;
export const presentProductCode = products.present;
export const followProductCodes = products.followSent;
export const firstProductCode = products.first;

interface Apart {
  readonly table: string;
  readonly codes: readonly string[];
}

/** The next download can then tell what has changed since. */
const noteApart = (db: CompanyStore, apart: readonly Apart[]): void => {
  const noted_at = new Date();
  try {
    db.upsert(
      'codes_apart',
      apart.map(({ table, codes }) => ({ table, noted_at, codes: [...codes] })),
    );
  } catch (error) {
    // On a full device nothing is downloaded either.
    report(error, 'noting codes');
  }
};

/**
 * Returns a function that applies changed codes in all that was stored since. `sentAnew` are the tables of which
 * the back office sent all rows. If it isn't called, the next download applies them.
 */
export const followCodes = (db: CompanyStore): ((sentAnew?: ReadonlySet<string>) => void) => {
  const followed = [customers, products, branches].map(({ table, follow, catchUp }) => {
    const codes = catchUp(db);
    const written = new Set<unknown>();
    const end = follow(db, undefined, codes);
    const stop = db.onChange(table, ({ inserted, modified }) => {
      for (const key of [...inserted, ...modified]) written.add(key);
    });
    const apply = (sentAnew?: ReadonlySet<string>): Apart => {
      stop();
      return { table, codes: end(written, sentAnew?.has(table)) };
    };
    return { table, codes, apply };
  });
  noteApart(db, followed);
  return (sentAnew) => {
    // What was sent for a code that now changes again must replace the former rows before it is renamed, too.
    endReplaced(db);
    const apart = followed.map(({ codes, apply }) => ({ ...apply(sentAnew), before: codes }));
    noteApart(
      db,
      apart.filter(({ codes, before }) => hasOthers(codes, before)),
    );
    endReplaced(db);
  };
};

/** Applies the changed codes of these customers and branches, which `store` writes. */
export const withCustomerCodes = <Result>(
  db: CompanyStore,
  sentCustomers: readonly ServerRecord[],
  sentBranches: readonly ServerRecord[],
  store: () => Result,
): Result => {
  const result = db.write(() => {
    const ends = [customers.followSent(db, sentCustomers), branches.followSent(db, sentBranches)];
    const stored = store();
    for (const applyCodes of ends) applyCodes();
    return stored;
  });
  endReplaced(db);
  return result;
};
