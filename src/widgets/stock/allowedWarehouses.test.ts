/*
 * Checks `allowedWarehouses` against `chosenWarehouses` on the same rows and the same stored
 * preference. The steps build on each other: the expectations before `storePref` cover a user
 * without a stored selection, those after it a user with one.
 */
import { expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { deviceStore } from '@/platform/deviceStore';
import { withCompanyDB } from '@/storage/files/activeStore';
import { chosenWarehouses } from '@/storage/readers/ownWarehouses';
import { allowedWarehouses } from './allowedWarehouses';

/** Reports offer the warehouses in the user's order, or all if the user has selected none. */
const forReports = () => withCompanyDB((db) => chosenWarehouses(db).map(({ wh_code }) => wh_code), []);

it("lists the user's active warehouses, and none while they are unknown", async () => {
  deviceStore.set('api', 'warehouses');
  deviceStore.set('salesperson_id', '7');
  await withCompanyDB(
    (db) =>
      db.upsert('client_warehouse', [
        { wh_code: 'B01', wh_name: 'North' },
        { wh_code: 'A01', wh_name: 'Main' },
        { wh_code: 'A02', wh_name: 'Van' },
        { wh_code: 'A03', wh_name: 'Closed', wh_status: 0 },
      ]),
    undefined,
  );
  // Without a preference the two readers differ: one gives nothing, the other all active
  // warehouses.
  expect(await allowedWarehouses()).toEqual([]);
  expect(await forReports()).toEqual(['B01', 'A01', 'A02']);
  await storePref('warehouseInventory', '["A01","A03","B01"]');
  // A03 is in the preference but has status 0, and A02 is active but not in the preference, so
  // both drop out. The rest keeps the order of the rows here, but that of the preference in
  // reports.
  expect((await allowedWarehouses()).map(({ wh_code }) => wh_code)).toEqual(['B01', 'A01']);
  expect(await forReports()).toEqual(['A01', 'B01']);
});
