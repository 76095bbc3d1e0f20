import { expect, it } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { storePref } from '@/storage/access/preferences';
import { withActiveDB } from '@/storage/files/activeStore';
import { allowedWarehouses } from './allowedWarehouses';

it("lists the person's active warehouses, none while they are unknown", async () => {
  deviceStore.set('api', 'warehouses');
  deviceStore.set('salesperson_id', '7');
  await withActiveDB(
    (db) =>
      db.upsert('client_warehouse', [
        { wh_code: 'B01', wh_name: 'North' },
        { wh_code: 'A01', wh_name: 'Main' },
        { wh_code: 'A02', wh_name: 'Van' },
        { wh_code: 'A03', wh_name: 'Closed', wh_status: 0 },
      ]),
    undefined,
  );
  expect(await allowedWarehouses()).toEqual([]);
  await storePref('warehouseInventory', '["A01","A03","B01"]');
  expect((await allowedWarehouses()).map(({ wh_code }) => wh_code)).toEqual(['B01', 'A01']);
});
