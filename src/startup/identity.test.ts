/*
 * Exercises logins, company switches and logouts against the device store, checking the stored
 * keys as well as the state derived from them. Most tests log in with `goOnAs`, optionally call
 * `stayLoggedIn`, and then see who is current after a switch or restart. Steps within a test build
 * on each other, so their order matters.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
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
import { restoreSession, stayLoggedIn } from '@/storage/files/session';
import { goOnAs, isCustomer, isLoggedIn, logOut, switchCompany } from './identity';

/**
 * Builds a staff login by default; `more` overrides single fields, as the customer below does.
 */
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

// Clears stored logins, so that no test finds users of the one before.
beforeEach(() => deviceStore.clear());

it('switches to the last user of another company with all their settings', async () => {
  await goOnAs(login('NorthHW', 7, 'amin'));
  await goOnAs(login('south', 3, 'chong', { roleId: '4' }));
  stayLoggedIn();
  // The second login for NorthHW. Switching back must find this customer and not amin, who used
  // the company earlier.
  await goOnAs(shop);
  stayLoggedIn();
  expect(await switchCompany('south')).toBe(true);
  expect([isCustomer(), deviceStore.get('role_id'), runtime.username]).toEqual([false, '4', 'CHONG']);

  // The company's case doesn't matter.
  expect(await switchCompany('NORTHHW')).toBe(true);
  expect([isCustomer(), activeCustomerCode(), runtime.username]).toEqual([true, 'C-7', 'SHOP']);
  expect(await switchCompany('south')).toBe(true);
  expect([isCustomer(), activeCustomerCode(), runtime.username]).toEqual([false, '', 'CHONG']);
  // An unknown company leaves the current one selected.
  expect(await switchCompany('unknown')).toBe(false);
  expect(activeCompany()).toBe('south');
});

it('resets user and flags on logout and restores them at the next login', async () => {
  await goOnAs(shop);
  // Gives the flag a value that comes from stored settings, so its return after the next login
  // shows that they were applied again.
  await insertMobileSettings({ result: { moduleList: [{ module: 'app_map_key', status: 'key' }] } });
  await logOut();
  expect([isLoggedIn(), isCustomer(), flags.app_map_key]).toEqual([false, false, undefined]);
  await goOnAs(shop);
  expect([isLoggedIn(), isCustomer(), flags.app_map_key]).toEqual([true, true, 'key']);
});

it('asks for the password when another user switches to the company of a logged-out user', async () => {
  await goOnAs(login('NorthHW', 7, 'manager', { roleId: '1' }));
  await logOut();
  await goOnAs(login('south', 3, 'chong'));
  stayLoggedIn();
  // True means that the company was found, not that somebody is logged in.
  expect(await switchCompany('northhw')).toBe(true);
  expect([activeCompany(), isLoggedIn(), runtime.username]).toEqual(['NorthHW', false, undefined]);
  expect(await switchCompany('south')).toBe(true);
  expect([activeCompany(), isLoggedIn(), runtime.username]).toEqual(['south', true, 'CHONG']);
});

describe('two people of two companies', () => {
  const owner = login('NorthHW', 7, 'manager', { roleId: '1' });
  const colleague = login('south', 3, 'chong');
  const opens = async (company: string): Promise<boolean> => {
    await switchCompany(company);
    return isLoggedIn();
  };

  // Nobody calls `stayLoggedIn` here, so a login by one person ends the other's.
  it('who take turns need their password each time', async () => {
    await goOnAs(owner);
    await logOut();
    for (let turn = 0; turn < 3; turn += 1) {
      await goOnAs(colleague);
      expect(await opens('northhw')).toBe(false);
      await goOnAs(owner);
      expect(await opens('south')).toBe(false);
    }
  });

  // Runs once per company, because a logout from either one must end both stays.
  it.each(['NorthHW', 'south'])('can stay logged in until a logout from %s', async (company) => {
    await goOnAs(owner);
    stayLoggedIn();
    await goOnAs(colleague);
    expect(await opens('northhw')).toBe(true);
    // Only one of them has chosen to stay.
    expect(await opens('south')).toBe(false);
    await goOnAs(colleague);
    stayLoggedIn();
    expect([await opens('northhw'), await opens('south')]).toEqual([true, true]);

    await switchCompany(company);
    await logOut();
    // The same person logs in again, yet the other company still asks for a password.
    await goOnAs(company === 'south' ? colleague : owner);
    expect(await opens(company === 'south' ? 'northhw' : 'south')).toBe(false);
  });
});

it.each(['salesperson_id', 'username', 'customer_code'])(
  'finishes a login or logout that was interrupted while writing "%s"',
  async (lost) => {
    await goOnAs(shop);
    const former = deviceStore.get(lost) ?? '';
    await goOnAs(login('NorthHW', 7, 'amin'));
    // Puts one key back to the customer's value, as if the app had stopped before writing it.
    // Restoring must complete amin's login rather than mix two users.
    deviceStore.set(lost, former);
    await restoreSession();
    expect([activeSalesperson(), isCustomer(), heldProfile().salesperson_id]).toEqual([7, false, 7]);
    expect([deviceStore.get('username'), deviceStore.get('customer_code')]).toEqual(['amin', '']);

    await logOut();
    // The reverse case: the logout had not yet cleared the id, and restoring must finish it.
    deviceStore.set('salesperson_id', '7');
    await restoreSession();
    expect([isLoggedIn(), activeCompany()]).toEqual([false, 'NorthHW']);
  },
);

it('allows offline login only for previous users and limits the attempts', async () => {
  await goOnAs(login('NorthHW', 7, 'amin'));
  await keepLoginPassword('NorthHW', 7, '1234');
  // Betty has used the device too, but no password was kept for her, so she gets the same answer
  // as a stranger.
  await goOnAs(login('NorthHW', 8, 'betty'));
  await logOut();
  expect(await logInOffline({ username: 'betty', password: '1234' })).toMatch(/never used on this device/);
  for (let wrong = 0; wrong < 5; wrong += 1) {
    expect(await logInOffline({ username: 'Amin', password: `000${wrong}` })).toMatch(/never used/);
  }
  // After five wrong passwords even the right one has to wait.
  expect(await logInOffline({ username: 'amin', password: '1234' })).toMatch(/again in \d+ seconds/);
  expect(isLoggedIn()).toBe(false);

  // Only `Date` is replaced, so real timers keep running for the awaited calls.
  const setClock = (now: number) => vi.useFakeTimers({ now, toFake: ['Date'] });
  const now = Date.now();
  // Setting the clock back a year must not lengthen the wait beyond 30 seconds.
  setClock(now - 365 * 24 * 60 * 60 * 1000);
  expect(await logInOffline({ username: 'amin', password: '1234' })).toMatch(/again in 30 seconds/);
  // `now` was read after the last wrong password, so the full wait is over at this time.
  setClock(now + 30_000);
  expect(await logInOffline({ username: 'AMIN', password: '1234' })).toBeUndefined();
  vi.useRealTimers();
  expect([activeSalesperson(), runtime.username]).toEqual([7, 'AMIN']);
});
