import { among } from '../engine/conditions';
import type { CompanyStore, Draft } from '../schema/tables';
import { storeEach } from './storeEach';

/** The database holds the company's warehouses once, sorted into the current user's own and the others. */

export type SentWarehouse = Draft<'client_warehouse'>;

const OWN = 'client_warehouse';
const OTHER = 'client_warehouse_non_user';

/** The codes of the warehouses assigned to the user; `undefined` if the user works with all of them. */
export const assignedWarehouses = (db: CompanyStore, person: number): readonly string[] | undefined =>
  (db.get('login_table', person)?.proj_no || undefined)?.split(',');

/** Stores these warehouses for the user. Closed ones and those of others stay, because documents refer to them. */
export const sortWarehouses = (db: CompanyStore, all: readonly SentWarehouse[], person: number): void =>
  db.write(() => {
    const assigned = assignedWarehouses(db, person);
    const codes = all.map(({ wh_code }) => wh_code ?? '');
    for (const table of [OWN, OTHER] as const) {
      if (!assigned) {
        storeEach(db, table, all);
        continue;
      }
      const isHere = ({ wh_code, wh_status }: SentWarehouse): boolean =>
        wh_status === 1 && assigned.includes(wh_code ?? '') === (table === OWN);
      db.from(table).where(among('wh_code', codes)).update({ wh_status: 0 });
      storeEach(db, table, all.filter(isHere));
    }
  });

/** Sorts the stored warehouses for a user who logs in. */
export const takeWarehouses = (db: CompanyStore, person: number): void => {
  const stored = [OWN, OTHER].flatMap((table) => db.from(table as typeof OWN).all());
  const openLast = stored.sort((one, other) => (one.wh_status ?? 0) - (other.wh_status ?? 0));
  sortWarehouses(db, [...new Map(openLast.map((row) => [row.wh_code, row])).values()], person);
};
