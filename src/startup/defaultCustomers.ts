/*
 * Takes customers out of the settings rows that `FLAGS` knows, stores them in the company's
 * database and puts the first one into the matching flag. The flag doubles as a memory of the last
 * run: an unchanged customer with an existing relation isn't written again.
 */
import { type FlagName, flags } from '@/foundation/state/flags';
import { report } from '@/platform/report';
import { storeCustomers, storeRelations } from '@/server/writers/customers';
import { whole } from '@/storage/access/rows/recordColumns';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import type { ModuleSwitch } from './applyModuleSwitches';
import { documentIn, memberOf } from './readings';

/** Some settings contain customers. The first one is preselected for visits or quotations. */
const FLAGS = new Map<string, FlagName>([
  ['app_checkin', 'app_checkin_def_customer'],
  ['app_quotation', 'app_quot_def_customer'],
]);

/**
 * A setting without default customers gives an empty list, which `take` ignores.
 */
const customersOf = ({ switch: text }: ModuleSwitch): ServerRecord[] =>
  recordsOf(Object.values(Object(memberOf(documentIn(text), 'default_customer') ?? {})));

/** Settings are applied often, but these customers rarely change. */
const isStored = (db: CompanyStore, flag: FlagName, customer: ServerRecord, relation: string): boolean =>
  JSON.stringify(flags[flag]) === JSON.stringify(customer) &&
  db.from('salesperson_customer_table').where({ salesperson_customer_id: relation }).exists();

const take = (db: CompanyStore, flag: FlagName, customers: readonly ServerRecord[]): void => {
  const [first] = customers;
  if (!first) return;
  const salesperson = activeSalesperson();
  // Customer 12 of salesperson 7 gives "12-7".
  const relation = `${whole(first, 'cust_id')}-${salesperson}`;
  if (!isStored(db, flag, first, relation)) {
    const related = { salesperson_customer_id: relation, customer_id: first.cust_id };
    storeCustomers(db, customers, salesperson);
    // All customers are stored, but only the first is linked here.
    storeRelations(db, [related], salesperson);
  }
  // Set last, because `isStored` compares against the old value. If storing throws, the next run
  // tries again.
  flags[flag] = first;
};

export const takeDefaultCustomers = (db: CompanyStore, rows: readonly ModuleSwitch[]): void => {
  for (const row of rows) {
    const flag = FLAGS.get(row.module);
    if (!flag) continue;
    // A failing row is reported and the remaining rows still get their turn.
    try {
      take(db, flag, customersOf(row));
    } catch (error) {
      report(error, 'choosing the default customer');
    }
  }
};
