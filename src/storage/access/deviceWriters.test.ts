/*
 * Checks the device's writers against an empty company database that is opened anew for each test.
 * Calls go through the same functions as in the app, and the results are read back through
 * `companyDB()` or the matching reader. The calls within a test build on each other: later ones
 * replace, toggle or keep what earlier ones stored, so their order matters.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { insertGeneralInfo, insertProjectInfo, insertPromotionAlerts } from '@/api/companyData';
import { getRecentSearches } from '@/api/preferences';
import { companyDB } from '../files/companyDB';
import { openEmptyCompany } from '../files/testCompanyFile';
import { getLastLocation, insertLocation } from './deviceWriters';
import { insertMobileSettings } from './deviceWritersCompany';
import { insertFavoriteItem, insertRecentSearches } from './deviceWritersProducts';
import { v3db_insertModule } from './writesOfSettings';

describe('device writers', () => {
  beforeEach(async () => {
    await openEmptyCompany();
  });
  // Runs after a failed test too, so that a faked date doesn't reach the next one.
  afterEach(() => {
    vi.useRealTimers();
  });

  it('returns the latest location even if it was visited before', async () => {
    // Only `Date` is faked, so timers that asynchronous code waits for still run.
    vi.useFakeTimers({ now: new Date('2026-03-05T01:00:00Z'), toFake: ['Date'] });
    const sent: unknown[] = [];
    const go = async (latitude: number, longitude: number) => {
      // `getLastLocation` sorts by `updated_at`, so each visit needs a later time: 01:01, 01:02
      // and 01:03.
      vi.setSystemTime(Date.now() + 60_000);
      await insertLocation('7', { latitude, longitude }, (...position) => sent.push(position));
    };
    expect(await getLastLocation()).toEqual({});
    await go(3.1, -101.5);
    await go(3.2, 101.6);
    // This visit has the key of the first, "3.1--101.5" (a separator and a minus sign). It updates
    // that row, which leaves two rows after three sent positions.
    await go(3.1, -101.5);
    expect(await getLastLocation()).toMatchObject({ location: '3.1--101.5', latitude: 3.1 });
    expect(companyDB().from('userlocation').count()).toBe(2);
    expect(sent).toHaveLength(3);
  });

  it('accepts loosely typed server records and skips invalid ones', async () => {
    const headers = [{ id: '4', doc_type: 'invoice', salesperson_id: null }];
    await insertGeneralInfo({ result: { currency: 'RM', logo_URL: 'logo.png' }, extraHeaderFooter: headers });
    expect(companyDB().get('generalInfo_table', 0)).toMatchObject({
      currency: 'RM',
      logo_path: 'logo.png',
      aboutUs: '',
      extraHeaderFooter: [{ id: 4, doc_type: 'invoice', pdf_header: '', salesperson_id: 0 }],
    });
    // Without headers, the row with id 0 gets an empty list and doesn't keep the former one.
    await insertGeneralInfo({ result: { currency: 'SGD' } });
    expect(companyDB().get('generalInfo_table', 0)).toMatchObject({ currency: 'SGD', extraHeaderFooter: [] });

    // `app_bank` has no status and no stored setting to keep, so no row results from it.
    const moduleList = [{ module: 'app_payment', status: '1' }, { module: 'app_bank' }, null];
    // The list below lacks `sched_tags`. The setting survives only because `storeSettings` also
    // keeps the modules that are sent apart.
    v3db_insertModule([{ name: 'sched_tags', value: '{"SITE":["LIFT"]}' }]);
    expect(await insertMobileSettings({ result: { moduleList } })).toBe('1');
    // An empty list counts as success but changes nothing; a missing one returns '0'.
    expect(await insertMobileSettings({ result: { moduleList: [] } })).toBe('1');
    expect(await insertMobileSettings({ result: {} })).toBe('0');
    expect(companyDB().from('setting_table').sort('module').all()).toEqual([
      { module: 'app_payment', switch: '1', setting: -1 },
      { module: 'sched_tags', switch: '{"SITE":["LIFT"]}', setting: -1 },
    ]);

    await insertProjectInfo([{ project_code: 'P', project_value: '12.5', project_details: { site: 'KL' } }]);
    expect(companyDB().get('project_info', 'P')).toMatchObject({
      project_value: 12.5,
      project_cost: 0,
      project_details: '{"site":"KL"}',
    });

    // The date "soon" can't be read, so the first alert is rejected and the result is '0',
    // although the second is stored. Its zero end date becomes the current time.
    const alerts = [
      { alert_name: 'bad', date_to: 'soon' },
      { alert_name: 'good', date_from: '2026-03-05', date_to: '0000-00-00 00:00:00', active_status: '1' },
    ];
    expect(await insertPromotionAlerts(alerts)).toBe('0');
    const [alert, ...others] = companyDB().from('user_promo_alert').all();
    expect(others).toEqual([]);
    expect(alert).toMatchObject({ alert_name: 'good', date_from: new Date('2026-03-05'), active_status: 1 });
    expect(Date.now() - Number(alert?.date_to)).toBeLessThan(5000);
  });

  it('stores favourites and recent searches of a customer', async () => {
    await insertFavoriteItem({ product_code: 'A' });
    await insertFavoriteItem({ product_code: 'B' });
    // The second call for A removes it again, which leaves B.
    await insertFavoriteItem({ product_code: 'A' });
    expect(companyDB().from('user_fav_items').pick('product_code')).toEqual([{ product_code: 'B' }]);
    // The repeated A keeps its place as the oldest of six, so the latest five are F to B.
    for (const product_code of ['A', 'B', 'C', 'D', 'E', 'F', 'A']) {
      await insertRecentSearches({
        product_code,
        product_name: product_code.repeat(product_code === 'F' ? 25 : 24),
      });
    }
    const found = await getRecentSearches();
    expect(found.map((row) => row.product_code).join('')).toBe('FEDCB');
    expect(found.map((row) => row.product_name)).toContain(`${'F'.repeat(21)}...`);
    expect(found.map((row) => row.product_name)).toContain('E'.repeat(24));
  });
});
