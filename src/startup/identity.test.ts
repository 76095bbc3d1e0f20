import { beforeEach, expect, it, vi } from 'vitest';
import { logInOffline } from '@/app/login/logInOffline';
import { flags, runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { insertMobileSettings } from '@/storage/access/deviceWritersCompany';
import { keepLoginPassword } from '@/storage/access/loginPasswords';
import { heldProfile } from '@/storage/files/companyDB';
import {
  activeCompany,
  activeCustomerCode,
  activeSalesperson,
  type MultiCompObj,
} from '@/storage/files/companyList';
import { restoreSession } from '@/storage/files/session';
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
  await goOnAs(login('south', 3, 'chong', { roleId: '4' }));
  await goOnAs({ ...shop, isLoggedIn: true });
  expect(await switchCompany('south')).toBe(true);
  expect([isCustomer(), deviceStore.get('role_id'), runtime.username]).toEqual([false, '4', 'CHONG']);

  expect(await switchCompany('NORTHHW')).toBe(true);
  expect([isCustomer(), activeCustomerCode(), runtime.username]).toEqual([true, 'C-7', 'SHOP']);
  expect(await switchCompany('south')).toBe(true);
  expect([isCustomer(), activeCustomerCode(), runtime.username]).toEqual([false, '', 'CHONG']);
  expect(await switchCompany('unknown')).toBe(false);
  expect(activeCompany()).toBe('south');
});

it('leaves nobody logged in, and all settings for the same person when he comes back', async () => {
  await goOnAs(shop);
  await insertMobileSettings({ result: { moduleList: [{ module: 'app_map_key', status: 'key' }] } });
  await logOut();
  expect([isLoggedIn(), isCustomer(), flags.app_map_key]).toEqual([false, false, undefined]);
  await goOnAs(shop);
  expect([isLoggedIn(), isCustomer(), flags.app_map_key]).toEqual([true, true, 'key']);
});

it('asks him who has logged out for his password when the next one goes over to his company', async () => {
  await goOnAs(login('NorthHW', 7, 'manager', { roleId: '1' }));
  await logOut();
  await goOnAs(login('south', 3, 'chong'));
  expect(await switchCompany('northhw')).toBe(true);
  expect([activeCompany(), isLoggedIn(), runtime.username]).toEqual(['NorthHW', false, undefined]);
  // He who went over is still at work in his own company.
  expect(await switchCompany('south')).toBe(true);
  expect([activeCompany(), isLoggedIn(), runtime.username]).toEqual(['south', true, 'CHONG']);
});

it('asks for the password of who went over without logging out, once another one has logged in', async () => {
  await goOnAs(login('NorthHW', 7, 'manager', { roleId: '1' }));
  await logOut();
  await goOnAs(login('south', 3, 'chong'));
  await switchCompany('northhw');
  await goOnAs(login('NorthHW', 7, 'manager', { roleId: '1' }));
  expect(await switchCompany('south')).toBe(true);
  expect([activeCompany(), isLoggedIn()]).toEqual(['south', false]);

  // Who works in both companies has given both passwords then.
  await goOnAs(login('south', 3, 'chong'));
  for (const company of ['NorthHW', 'south']) {
    await switchCompany(company);
    expect([activeCompany(), isLoggedIn()]).toEqual([company, true]);
  }
});

it.each(['salesperson_id', 'username', 'customer_code'])(
  'an app that was closed while a login wrote "%s" finishes it, and a logout too',
  async (lost) => {
    await goOnAs(shop);
    const former = deviceStore.get(lost) ?? '';
    await goOnAs(login('NorthHW', 7, 'amin'));
    deviceStore.set(lost, former);
    await restoreSession();
    expect([activeSalesperson(), isCustomer(), heldProfile().salesperson_id]).toEqual([7, false, 7]);
    expect([deviceStore.get('username'), deviceStore.get('customer_code')]).toEqual(['amin', '']);

    await logOut();
    deviceStore.set('salesperson_id', '7');
    await restoreSession();
    expect([isLoggedIn(), activeCompany()]).toEqual([false, 'NorthHW']);
  },
);

it('lets in offline only who has logged in here, and lets nobody guess', async () => {
  await goOnAs(login('NorthHW', 7, 'amin'));
  await keepLoginPassword('NorthHW', 7, '1234');
  await goOnAs(login('NorthHW', 8, 'betty'));
  await logOut();
  expect(await logInOffline({ username: 'betty', password: '1234' })).toMatch(/never used on this device/);
  for (let wrong = 0; wrong < 5; wrong += 1) {
    expect(await logInOffline({ username: 'Amin', password: `000${wrong}` })).toMatch(/never used/);
  }
  expect(await logInOffline({ username: 'amin', password: '1234' })).toMatch(/again in 30 seconds/);
  expect(isLoggedIn()).toBe(false);

  vi.useFakeTimers({ now: Date.now() + 30_000, toFake: ['Date'] });
  expect(await logInOffline({ username: 'AMIN', password: '1234' })).toBeUndefined();
  vi.useRealTimers();
  expect([activeSalesperson(), runtime.username]).toEqual([7, 'AMIN']);
});
