/*
 * Checks how stored settings reach the shared flags and runtime values through Heart and
 * StartupSettings. Each test logs in by writing the company and salesperson to the device store,
 * stores some settings, refreshes, and reads the two shared objects. As these objects and the
 * record of the last user outlive a test, each test uses companies of its own.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { storePrefByArray } from '@/api/preferences';
import { flags, runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { insertMobileSettings } from '@/storage/access/deviceWritersCompany';
import { openCompanyFile, withCompanyDB } from '@/storage/files/activeStore';
import { Heart } from './Heart';
import { StartupSettings } from './StartupSettings';

/**
 * Only stores who is logged in and their preferences. The flags stay as they were until a test
 * calls Heart.refresh.
 */
const logIn = async (company: string, salesperson: number, preferences: Record<string, string> = {}) => {
  await openCompanyFile(`${company}.realm`);
  deviceStore.set('api', company);
  deviceStore.set('salesperson_id', String(salesperson));
  await storePrefByArray(
    Object.entries({ api: company, ...preferences }).map(([key, value]) => ({ key, value })),
  );
};

/**
 * Wraps the switches in the form insertMobileSettings takes: { a: '1' } becomes a moduleList with
 * { module: 'a', status: '1' }.
 */
const store = (switches: Record<string, string>) =>
  insertMobileSettings({
    result: { moduleList: Object.entries(switches).map(([module, status]) => ({ module, status })) },
  });

describe('Heart', () => {
  beforeEach(() => deviceStore.clear());

  it('resets values when the company or user changes', async () => {
    await logIn('north', 7, { username: 'amin', customer_code: 'C1' });
    await store({
      app_add_product_rule: '{"has_tax":"1","custom_calc":"a*b"}',
      app_cost_price: '{"id":[7]}',
      app_map_key: 'key of north',
      discount_method: '1',
    });
    await withCompanyDB(
      (db) => db.upsert('generalInfo_table', { id: 0, currency: 'RM', logo_path: '@dir/logo.png' }),
      undefined,
    );
    await Heart.refresh();
    // Salesperson 7 is in the id list of app_cost_price, so cost_price is '1'.
    expect(flags).toMatchObject({ apr_has_tax: '1', cost_price: '1', app_map_key: 'key of north' });
    expect(runtime).toMatchObject({ username: 'AMIN', currency: 'RM' });
    expect(runtime.logo).not.toContain('@dir');

    await logIn('north', 8);
    await Heart.refresh();
    // Salesperson 8 isn't in that list. The other settings belong to the company and are read
    // again from the same file.
    expect(flags).toMatchObject({ apr_has_tax: '1', cost_price: '0', app_map_key: 'key of north' });
    expect(runtime.currency).toBe('RM');
    // The name was a preference of salesperson 7 and must not be shown for 8.
    expect(runtime.username).toBeUndefined();

    await logIn('south', 7);
    await Heart.refresh();
    // Nothing is stored for south, so only the defaults are left and no value of north remains.
    expect(Object.keys(flags)).toHaveLength(21);
    expect(runtime).toEqual({ NoStockIcon: '-1' });
  });

  it('applies new settings when they are stored, but only for the active company', async () => {
    await logIn('east', 7);
    await Heart.refresh();
    // No refresh follows: the first one subscribed to the setting table, so storing is enough.
    await store({ app_camera: '1' });
    expect(flags.app_camera).toBe('1');

    const east = await openCompanyFile('east.realm');
    await logIn('west', 7);
    await Heart.refresh();
    // East is still followed but no longer the open database, so its change must not touch the
    // flags of west.
    east.upsert('setting_table', { module: 'app_camera', setting: -1, switch: '1' });
    expect(flags.app_camera).toBeUndefined();
  });

  it('stores the customers of a setting once per user', async () => {
    // The customer ids come as text in one setting and as a number in the other; both must end up
    // as numbers.
    const switches = (name: string) => ({
      app_checkin: JSON.stringify({
        enable: '1',
        default_customer: { a: { cust_id: '5', cust_code: 'V', cust_company_name: name } },
      }),
      app_quotation: JSON.stringify({ enable: '1', default_customer: { b: { cust_id: 6, cust_code: 'Q' } } }),
    });
    await logIn('visits', 7);
    await store(switches('Shop'));
    await Heart.refresh();
    await Heart.refresh();
    expect(flags).toMatchObject({
      app_checkin_def_customer: { cust_code: 'V' },
      app_quot_def_customer: { cust_code: 'Q' },
    });
    await store(switches('Shop & Sons'));
    const db = await openCompanyFile('visits.realm');
    // Two refreshes and two stores still leave one row per customer, because the key joins
    // customer and salesperson, as in '5-7'.
    expect(db.from('salesperson_customer_table').pick('salesperson_customer_id', 'customer_id')).toEqual([
      { salesperson_customer_id: '5-7', customer_id: 5 },
      { salesperson_customer_id: '6-7', customer_id: 6 },
    ]);
    // The customer itself is updated with the new name.
    expect(db.get('customer_table', 'V')?.cust_company_name).toBe('Shop & Sons');
  });

  it('clears the flags on logout but keeps the pricing rules', async () => {
    await logIn('logout', 7);
    await store({ app_camera: '1', app_map_key: 'key', app_add_product_rule: '{"has_tax":"1"}' });
    await Heart.refresh();
    // Deletes the flags with "app_" in their names; apr_has_tax doesn't match and stays.
    Heart.resetGlobal();
    expect([flags.app_camera, flags.app_decimal_points, flags.apr_has_tax]).toEqual([
      undefined,
      undefined,
      '1',
    ]);
    await Heart.refresh();
    // The user is the same, so this run is a 'refresh' and not a 'start', and app_map_key is set
    // only by a start.
    expect([flags.app_camera, flags.app_map_key]).toEqual(['1', undefined]);
  });

  it('merges overlapping refreshes into one that uses the latest values', async () => {
    await logIn('merge', 9, { username: 'betty' });
    await logIn('merge', 7);
    // The spy works because Heart looks up run on the object at each call.
    const run = vi.spyOn(StartupSettings, 'run');
    const first = Heart.refresh();
    // The user changes while the first refresh is under way, so its result may be out of date.
    deviceStore.set('salesperson_id', '9');
    const others = [Heart.refresh(), Heart.refresh(), Heart.refresh()];
    await Promise.all([first, ...others]);
    // The first call has its own run; the three later ones share a second, which starts after the
    // change and finds user 9.
    expect(run).toHaveBeenCalledTimes(2);
    expect(runtime.username).toBe('BETTY');
  });
});
