/*
 * Tests who the app takes the user for after logging in, switching company and logging out. Two
 * kinds of login are used: salespersons and `shop`, a customer with its own code. The checks read
 * `runtime`, `flags` and the device store together, because a change of person has to reach all of
 * them.
 */
import { beforeEach, expect, it } from 'vitest';
import { flags, runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { insertMobileSettings } from '@/storage/access/deviceWritersCompany';
import type { MultiCompObj } from '@/storage/files/companyList';
import { goOnAs, isCustomer, isLoggedIn, logOut, switchCompany } from './identity';

const login = (company: string, id: number, name: string, more: Partial<MultiCompObj> = {}) => ({
  lastLoginRecord: null,
  selectedDB: `${company}.realm`,
  salespersonID: id,
  salespersonUserName: name,
  salespersonCompany: company,
  isSalesperson: '1',
  roleId: '2',
  customerCode: '',
  customerName: '',
  ...more,
});

const shop = login('NorthHW', 901, 'shop', { isSalesperson: '0', roleId: '0', customerCode: 'C-7' });

beforeEach(() => deviceStore.clear());

it('takes the whole person over to another company, the last one who worked there', async () => {
  await goOnAs(login('NorthHW', 7, 'amin'));
  await goOnAs(shop);
  await goOnAs(login('south', 3, 'chong', { roleId: '4' }));
  expect([isCustomer(), deviceStore.get('role_id'), runtime.username]).toEqual([false, '4', 'CHONG']);

  // The company was stored as "NorthHW", so its name is matched regardless of case. Both amin and
  // shop logged in there, and shop comes back as the later one.
  expect(await switchCompany('NORTHHW')).toBe(true);
  expect([isCustomer(), runtime.custcode, runtime.username]).toEqual([true, 'C-7', 'SHOP']);
  expect(await switchCompany('south')).toBe(true);
  // The customer code has to be emptied, or the salesperson would keep that of the shop.
  expect([isCustomer(), runtime.custcode, runtime.username]).toEqual([false, '', 'CHONG']);
  expect(await switchCompany('unknown')).toBe(false);
  // A failed switch leaves the current company in place.
  expect(runtime.client).toBe('south');
});

it('leaves nobody logged in, and all settings for the same person when he comes back', async () => {
  await goOnAs(shop);
  await insertMobileSettings({ result: { moduleList: [{ module: 'app_map_key', status: 'key' }] } });
  await logOut();
  // Logging out empties the flags in memory. The next login of the same person brings the value
  // back without another `insertMobileSettings`.
  expect([isLoggedIn(), isCustomer(), flags.app_map_key]).toEqual([false, false, undefined]);
  await goOnAs(shop);
  expect([isLoggedIn(), isCustomer(), flags.app_map_key]).toEqual([true, true, 'key']);
});
