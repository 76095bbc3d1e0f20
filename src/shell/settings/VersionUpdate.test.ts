/*
 * Checks the one-time upgrade of a company's data against a test office, with the four downloads
 * passed in as functions. Each test fills the company's database, runs the upgrade, and then
 * compares the progress texts, the rows and the list of finished steps. Most run it twice, because
 * a step that failed has to run again while a finished one must not.
 */
import { afterAll, beforeEach, describe, expect, it } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { openTestOffice, workFor } from '@/server/testOffice';
import { openCompanyFile } from '@/storage/files/activeStore';
import { heldDB } from '@/storage/files/heldStore';

const office = await openTestOffice();
/**
 * Imported only after the test office has opened; a static import would be hoisted and load the
 * module first.
 */
const { VersionUpdate } = await import('./VersionUpdate');

/**
 * The recorded list when all seven steps are done, by position. The number 7 stands in it twice,
 * so position matters and not just the number.
 */
const ALL = [1, 7, 3, 4, 5, 6, 7];
const IN_PROGRESS = 'In-App upgrade in progress. Please wait...';

const price = (product_uom_price_id: number, product_std_price: number) => ({
  product_uom_price_id,
  product_std_price,
  product_code: 'TEA',
  product_uom_rate: 1,
  product_min_price: 0,
  active_status: 1,
  updated_at: new Date(),
});

const lastPrice = (last_selling_id: number, salesperson_id: number) => ({
  last_selling_id,
  salesperson_id,
  product_id: 1,
  uom_id: 1,
  cust_id: 1,
  quantity: 1,
});

const cartLine = (cart_id: number, child_name: string) => ({
  cart_id,
  random_id: cart_id,
  salesperson_id: 7,
  quantity: 1,
  unit_price: 1,
  sub_total: 1,
  children: [{ child_parent: 'P', child_name }],
});

/**
 * Reports success without storing a row. Under the rule in replaceRows, a download that brings
 * nothing deletes nothing.
 */
const nothingNew = async () => true;
const downloads = {
  unitPrices: nothingNew,
  specialPrices: nothingNew,
  lastSellingPrices: nothingNew,
  generalInfo: nothingNew,
};

/**
 * Downloads given here replace the defaults by name. The texts are collected in the order they
 * arrive, so a test can count the steps that were started.
 */
const upgrade = async (brought: Partial<typeof downloads> = {}): Promise<string[]> => {
  const reports: string[] = [];
  await VersionUpdate((text) => reports.push(text), { ...downloads, ...brought });
  return reports;
};

const recorded = () => heldDB().from('app_versions').pick('version_random', 'version_list');
const pricesNow = () =>
  heldDB()
    .from('product_uom_price_table')
    .all()
    .map((row) => [row.product_uom_price_id, row.product_std_price]);

/**
 * Numbers the companies so that each test gets a database without rows or upgrade records from the
 * one before.
 */
let companies = 0;

describe('upgrade', () => {
  beforeEach(async () => {
    companies += 1;
    deviceStore.clear();
    await workFor(`upgrade${companies}`, '7');
  });
  afterAll(office.close);

  it('keeps the old prices until new ones are stored, and tries again until then', async () => {
    heldDB().upsert('product_uom_price_table', [price(1, 10), price(2, 20)]);
    heldDB().upsert('updateLog', { table: 'product_uom_price_table', date: '2024-01-01', salesperson_id: 7 });
    // By the time the download starts, the table's date must be gone, or only newer prices would
    // be fetched. One price is then stored before the download fails.
    const cutInTheMiddle = async () => {
      expect(heldDB().from('updateLog').count()).toBe(0);
      heldDB().upsert('product_uom_price_table', price(1, 11));
      return false;
    };
    // Nothing is recorded yet, so all seven steps start and report once each; "1" follows.
    expect(await upgrade({ unitPrices: cutInTheMiddle })).toEqual([...Array(7).fill(IN_PROGRESS), '1']);
    // Price 1 has its new value already, and price 2 stays because a failed download drops no
    // rows.
    expect(pricesNow()).toEqual([
      [1, 11],
      [2, 20],
    ]);
    // Only the first position is 0, so only that step is due in the next run.
    const [record] = recorded();
    expect(record?.version_list).toEqual([0, ...ALL.slice(1)]);

    const whole = async () => {
      heldDB().upsert('product_uom_price_table', [price(1, 12), price(3, 30)]);
      return true;
    };
    expect(await upgrade({ unitPrices: whole })).toEqual([IN_PROGRESS, '1']);
    // Prices 1 and 3 came, so 2 is dropped now that the download is complete.
    expect(pricesNow()).toEqual([
      [1, 12],
      [3, 30],
    ]);
    expect(recorded()).toEqual([{ ...record, version_list: ALL }]);
    expect(await upgrade()).toEqual(['1']);
  });

  it('keeps last selling prices that the back office did not take, and those of others', async () => {
    await workFor('serimaju', '7');
    // Row 1 belongs to the current salesperson, 7, and row 2 to salesperson 8.
    heldDB().upsert('last_sellingprice_table', [lastPrice(1, 7), lastPrice(2, 8)]);
    const bring = async () => {
      heldDB().upsert('last_sellingprice_table', lastPrice(3, 7));
      return true;
    };
    const ids = () =>
      heldDB()
        .from('last_sellingprice_table')
        .all()
        .map((row) => row.last_selling_id);
    await office.misbehave({ match: 'backup_sellingprice', do: 'refuse' });
    await upgrade({ lastSellingPrices: bring });
    // Row 3 isn't there, so the download didn't even start after the office refused the backup.
    expect(ids()).toEqual([1, 2]);
    await upgrade({ lastSellingPrices: bring });
    // With the backup accepted, row 1 goes and row 3 comes; row 2 is outside the condition and
    // stays.
    expect(ids()).toEqual([2, 3]);
  });

  it('has nothing to do after a first download', async () => {
    // A single entry of 7 covers all steps. None of them runs, but the list is written out in
    // full.
    heldDB().upsert('app_versions', { version_random: 5, version_list: [7] });
    expect(await upgrade()).toEqual(['1']);
    expect(recorded()).toEqual([{ version_random: 5, version_list: ALL }]);
  });

  it('takes over what an older app kept for all companies, once, and no password', async () => {
    const first = await openCompanyFile('default.realm');
    first.upsert('order_cart_table', [cartLine(1, 'old'), cartLine(2, 'old')]);
    first.upsert('setting_table', { module: 'app_camera', setting: -1, switch: '1' });
    heldDB().upsert('order_cart_table', cartLine(1, 'new'));
    deviceStore.set('password', 'secret');
    deviceStore.set('selected_lang', 'zh');
    // The failed download leaves one step due, so the second run below has work to do.
    await upgrade({ generalInfo: async () => false });

    const db = heldDB();
    const children = () =>
      db
        .from('order_cart_table')
        .all()
        .map((line) => line.children.map((child) => child.child_name));
    expect(children()).toEqual([['new'], ['old']]);
    expect(db.get('preference_user', 'selected_lang')?.pref_name).toBe('zh');
    expect(db.get('preference_user', 'password')).toBeUndefined();
    expect(flags.app_camera).toBe('1');

    // If the second run copied again, this deleted line would come back.
    db.from('order_cart_table').where({ cart_id: 2 }).delete();
    await upgrade();
    expect(children()).toEqual([['new']]);
  });
});
