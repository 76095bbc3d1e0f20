/*
 * Runs the upgrade with its real steps against a test office that can be told to fail. Each test
 * chooses a company, puts old rows or an upgrade record into its database, and compares the
 * progress texts and the recorded list after each run. The list holds a step's number once it has
 * succeeded and 0 while it is due, which decides what the next run starts.
 */
import { afterAll, beforeEach, expect, it } from 'vitest';
import { CURRENT_VERSION } from '@/foundation/constants/values';
import { flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { openTestOffice, workFor } from '@/server/testOffice';
import { openCompanyFile } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';

const office = await openTestOffice();
/**
 * The office has to be open before this module and its imports load, which a static import
 * couldn't ensure.
 */
const { VersionUpdate } = await import('./VersionUpdate');

/**
 * One entry per step, in order. A step is done when the entry at its own position equals its
 * number.
 */
const ALL = [1, 7, 3, 4, 5, 6, 7];
const IN_PROGRESS = 'In-App upgrade in progress. Please wait...';

const upgrade = async (): Promise<string[]> => {
  const reports: string[] = [];
  await VersionUpdate((text) => reports.push(text));
  return reports;
};

const recorded = () => companyDB().from('app_versions').pick('version_random', 'version_list');

beforeEach(() => deviceStore.clear());
afterAll(office.close);

it('keeps old prices until new ones are stored, and repeats the step until then', async () => {
  await workFor('serimaju', '2');
  const db = companyDB();
  // An old price under an id that the office doesn't send, so a complete download must remove it.
  const gone = { product_uom_price_id: 999_999, product_uom_rate: 1, product_std_price: 1 };
  db.upsert('product_uom_price_table', {
    ...gone,
    product_min_price: 0,
    active_status: 1,
    updated_at: new Date(),
  });
  const sold = { product_id: 1, uom_id: 1, cust_id: 1, quantity: 1 };
  // One row belongs to the current salesperson, 2, and one to salesperson 8, whose rows the
  // upgrade must leave alone.
  db.upsert('last_sellingprice_table', [
    { ...sold, last_selling_id: 999_998, salesperson_id: 2 },
    { ...sold, last_selling_id: 999_999, salesperson_id: 8 },
  ]);
  const isGone = () => !db.get('product_uom_price_table', gone.product_uom_price_id);

  await office.misbehave(
    { match: 'product_download_uom_batch', do: 'dropBefore', times: 2 },
    { match: 'backup_sellingprice', do: 'refuse' },
  );
  // Each step reports before its first wait, so all seven texts come before the "1", even though
  // the work is still going on.
  expect(await upgrade()).toEqual([...Array(7).fill(IN_PROGRESS), '1']);
  expect(isGone()).toBe(false);
  expect(db.from('last_sellingprice_table').count()).toBe(2);
  // A failing step doesn't stop the others: the special prices have arrived.
  expect(db.from('product_special_price').exists()).toBe(true);
  const [record] = recorded();
  // Only the price step is still recorded as due.
  expect(record?.version_list).toEqual([0, ...ALL.slice(1)]);

  // One text for the one step that was due.
  expect(await upgrade()).toEqual([IN_PROGRESS, '1']);
  expect(isGone()).toBe(true);
  expect(db.from('product_uom_price_table').exists()).toBe(true);
  expect(db.get('last_sellingprice_table', 999_999)).toBeDefined();
  // The random number was made in the first run and is kept by later ones.
  expect(recorded()).toEqual([{ ...record, version_list: ALL }]);
  expect(await upgrade()).toEqual(['1']);
});

it('does nothing after a first download', async () => {
  await workFor('upgraded', '7');
  // One entry instead of seven marks a first download. All steps up to that number then count as
  // done, and the full list is recorded at once.
  companyDB().upsert('app_versions', { version_random: 5, version_list: [CURRENT_VERSION] });
  expect(await upgrade()).toEqual(['1']);
  expect(recorded()).toEqual([{ version_random: 5, version_list: ALL }]);
});

it('runs steps left over by an app with fewer steps', async () => {
  await workFor('behind', '7');
  // Four entries instead of seven, the highest being 7: all steps count as done except the fourth,
  // whose 0 says it is due. Positions after the fourth have no entry and aren't due.
  companyDB().upsert('app_versions', { version_random: 5, version_list: [1, 7, 3, 0] });
  expect(await upgrade()).toEqual([IN_PROGRESS, '1']);
  // Set by the step that ran.
  expect(deviceStore.get('@pdf:del_note')).toBe('1');
  expect(recorded()).toEqual([{ version_random: 5, version_list: ALL }]);
});

it('copies data that an older app stored for all companies once, without the password', async () => {
  const line = (cart_id: number, child_name: string) => ({
    cart_id,
    random_id: cart_id,
    salesperson_id: 7,
    quantity: 1,
    unit_price: 1,
    sub_total: 1,
    children: [{ child_parent: 'P', child_name }],
  });
  const first = await openCompanyFile('default.realm');
  first.upsert('order_cart_table', [line(1, 'old'), line(2, 'old')]);
  first.upsert('setting_table', { module: 'app_camera', setting: -1, switch: '1' });
  first.upsert('client_warehouse', { wh_code: 'KL', wh_status: 1 });
  // The company is chosen before companyDB is called, so that db is its database and not the
  // shared file.
  await workFor('older', '7');
  const db = companyDB();
  db.upsert('order_cart_table', line(1, 'new'));
  deviceStore.set('password', 'secret');
  deviceStore.set('selected_lang', 'zh');
  const children = () =>
    db
      .from('order_cart_table')
      .all()
      .map((row) => row.children.map((child) => child.child_name));

  await upgrade();
  expect(children()).toEqual([['new'], ['old']]);
  expect(db.get('preference_user', 'selected_lang')?.pref_name).toBe('zh');
  expect(db.get('preference_user', 'password')).toBeUndefined();
  // The warehouse code from the old table becomes a preference.
  expect(db.get('preference_user', 'default_warehouse')?.pref_name).toBe('KL');
  expect(flags.app_camera).toBe('1');

  // Some steps are still due without a connection. They must not restore deleted rows.
  db.from('order_cart_table').where({ cart_id: 2 }).delete();
  // Further steps do run, which shows that the copying was left out by its record and not for lack
  // of work.
  expect(await upgrade()).toContain(IN_PROGRESS);
  expect(children()).toEqual([['new']]);
});
