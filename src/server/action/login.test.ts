/*
 * Logs in against a test office and checks what each outcome leaves behind on the device. A failed
 * login must leave the stored identity and the company list as they were, while a successful one
 * replaces the identity and stores the password for offline use. The office and the device store
 * are shared by the tests, so both are cleared before each one. Faults are set after the first
 * login, so that only the later request meets them.
 */
import { afterAll, beforeEach, expect, it } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { isLoginPassword } from '@/storage/access/loginPasswords';
import { companyDB, heldProfile } from '@/storage/files/companyDB';
import { MultiCompany } from '@/storage/files/MultiCompany';
import type { Fault } from '../../../backoffice/faults';
import { demoLogins } from '../../../backoffice/server';
import { openTestOffice } from '../testOffice';

const office = await openTestOffice();
/**
 * Static imports run before the rest of a module, so these modules are imported dynamically to
 * load after the office has opened.
 */
const { performLogin } = await import('./login');
const { registerDeviceForPush } = await import('./registration');
const { v3api_postAuth } = await import('../rest/v3api_post');

const passwordOf = (username: string) =>
  demoLogins.find((login) => login.username === username)?.password ?? '';
/**
 * The default password is looked up from the username in the same call; an unknown username gives
 * an empty one.
 */
const logIn = (username: string, password = passwordOf(username)) =>
  performLogin({ username, password, token: 'phone-1', packageVersion: '22.34' });

/**
 * `reply` is spread last, so it can add members or replace the accepting key.
 */
const oddLogin = (reply: object): Fault => ({ match: 'login', do: 'answer', reply: { key: 1, ...reply } });

/**
 * The order matters: the expected arrays below list their values in this order.
 */
const KEYS = ['api', 'salesperson_id', 'username', 'isSalesperson', 'role_id', 'customer_code'];
const identity = () => KEYS.map((key) => deviceStore.get(key));

beforeEach(async () => {
  await office.reset();
  deviceStore.clear();
});
afterAll(office.close);

// Columns: case, expected message, username, fault and password. Without a password, `logIn` uses
// the user's own.
it.each<[string, RegExp, string, Fault?, string?]>([
  ['a wrong password', /check your username or password/, 'manager', undefined, 'wrong'],
  ['a locked device', /not have the authorization/, 'locked'],
  ['no reply', /did not answer/, 'manager', { match: 'login', do: 'dropBefore' }],
  ['no settings', /No module setting found/, 'manager', { match: 'mobile_setting', do: 'refuse' }],
  ['a reply without a user', /contact your backoffice/, 'manager', oddLogin({ api: 'serimaju' })],
  [
    'a company code that contains a path',
    /contact your backoffice/,
    'manager',
    oddLogin({ api: '../serimaju', salesperson_id: 1 }),
  ],
  [
    'no reply about the device lock',
    /did not answer/,
    'locked',
    { match: 'onesignalPlayerId', do: 'dropBefore' },
  ],
])('keeps the previous login after %s', async (_, message, name, fault, password) => {
  // Gives the failing login an identity that it could damage.
  await logIn('sales');
  const before = identity();
  if (fault) await office.misbehave(fault);
  expect(await logIn(name, password)).toMatch(message);
  expect(identity()).toEqual(before);
  expect(await MultiCompany.getInstance().getCompanyList()).toHaveLength(1);
});

// The first reply has no key, so it says nothing about the password, which stays known. Key "0" is
// a refusal, so the stored password must go.
it.each([
  ['a failing server', { error: 'Too many connections' }, true],
  ['a refusal', { key: '0' }, false],
])('lets the user log in offline after %s: %s', async (_, reply, isKnown) => {
  await logIn('sales');
  await office.misbehave({ match: 'login', do: 'answer', reply });
  await logIn('sales');
  expect(await isLoginPassword('serimaju', 2, passwordOf('sales'))).toBe(isKnown);
});

it('replaces the identity on login, and restores it when the company is switched back', async () => {
  await office.change('serimaju', 'logins', 901, { password: 'own' });
  expect(await logIn('shop', 'own')).toEqual({ valid: '1', isSelfOrder: true });
  const shop = identity();
  expect(shop).toEqual(['serimaju', '901', 'shop', '0', '0', '300-A001']);
  expect(await isLoginPassword('serimaju', 901, 'own')).toBe(true);
  expect(heldProfile().cust_code).toBe('300-A001');

  expect(await logIn('tools')).toEqual({ valid: '1', isSelfOrder: false });
  expect(identity()).toEqual(['KinabaluHW', expect.any(String), 'tools', '1', expect.any(String), '']);

  const companies = MultiCompany.getInstance();
  // Switches back without a new login, so the identity must come from what was stored for that
  // company.
  await companies.fetch('serimaju');
  await companies.commit();
  expect(identity()).toEqual(shop);
  expect(await v3api_postAuth()).toEqual({ token: 'web-serimaju-901' });
});

it('registers the device and reports when it is locked', async () => {
  await logIn('sales');
  // Reads the database on each call, so later checks see the current value.
  const deviceId = () => companyDB().get('doc_id', 2)?.server_device_id;
  expect(await registerDeviceForPush('phone-1', '22.34')).toBe('0');
  expect(deviceId()).toMatch(/^\d+$/);

  await office.change('serimaju', 'logins', 2, { device_locked: true });
  expect(await registerDeviceForPush('phone-1', '22.34')).toBe('1');
  // Without a reply the result is "0" even though the device is locked, and the stored device id
  // must survive.
  await office.misbehave({ match: 'onesignalPlayerId', do: 'dropBefore' });
  expect(await registerDeviceForPush('phone-1', '22.34')).toBe('0');
  expect(deviceId()).toMatch(/^\d+$/);
});
