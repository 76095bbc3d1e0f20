/*
 * Checks what storing a list of logins does to the login table, to the password kept for offline
 * login and to the running session. The first test looks at the stored rows. The second signs in
 * user 5, sends one list as the state at login and then another, and compares the outcome of the
 * two.
 */
import { expect, it } from 'vitest';
import { isLoginPassword, renewPassword } from '@/storage/access/loginPasswords';
import { companyDB } from '@/storage/files/companyDB';
import { addLogin } from '@/storage/files/companyList';
import { isSessionOver } from '@/storage/files/session';
import { workFor } from '../testOffice';
import { insertLoginCredential } from './logins';

const staff = (login_id: number, password: string, role_id?: number) => ({
  login_id: String(login_id),
  login: `user${login_id}`,
  name: 'Aminah',
  password,
  role_id,
});

it('stores no passwords from the list of logins', async () => {
  await workFor('logins', '5');
  // Record 6 has no `login` and is left out, yet the result is '1'. The next call passes a bare
  // array, which takes the path for logins created on the device.
  expect(await insertLoginCredential({ result: { auth: [staff(5, 'kopi-o'), { login_id: 6 }] } })).toBe('1');
  await insertLoginCredential([{ loginId: 9, name: 'Shop', username: 'shop' }]);
  expect(companyDB().from('login_table').pick('loginId', 'username', 'password')).toEqual([
    { loginId: 5, username: 'user5', password: '' },
    { loginId: 9, username: 'shop', password: '' },
  ]);
  expect(await isLoginPassword('logins', 5, 'kopi-o')).toBe(false);
});

// Each case gives its title, the list at login, the later list, and whether user 5 stays valid.
it.each([
  ['is still on the list', [staff(5, 'kopi-o')], [staff(5, 'kopi-o')], true],
  ['has a password that the list spells otherwise', [staff(5, 'KOPI-O', 3)], [staff(5, 'KOPI-O', 3)], true],
  ['is on a list without passwords', [staff(5, 'kopi-o')], [staff(5, '')], true],
  ['was never on the list', [staff(6, 'kopi-o')], [staff(6, 'kopi-o')], true],
  ['has been added to the list', [staff(6, 'kopi-o')], [staff(5, 'kopi-o')], true],
  ['got no list', [staff(5, 'kopi-o')], [], true],
  ['has another role', [staff(5, 'kopi-o', 2)], [staff(5, 'kopi-o', 3)], false],
  ['has another password', [staff(5, 'kopi-o')], [staff(5, 'teh')], false],
  ['is gone from a list without passwords', [staff(5, '')], [staff(6, '')], false],
  ['is gone from the list', [staff(5, 'kopi-o')], [staff(6, 'kopi-o')], false],
])('when the user %s, the session and offline login stay valid: %s', async (_, atLogin, later, opens) => {
  await workFor('listed', '5');
  addLogin({
    lastLoginRecord: null,
    selectedDB: 'listed.realm',
    salespersonID: 5,
    salespersonUserName: 'user5',
    salespersonCompany: 'listed',
    roleId: '2',
    isLoggedIn: true,
  });
  await renewPassword('listed', 5, 'kopi-o');
  await insertLoginCredential({ result: { auth: atLogin } });
  expect(isSessionOver()).toBe(false);
  // What counts is the change between the lists: in the second case both say role 3 while the
  // session has role 2, and the login stays valid.
  await insertLoginCredential({ result: { auth: later } });
  expect(await isLoginPassword('listed', 5, 'kopi-o')).toBe(opens);
  expect(isSessionOver()).toBe(!opens);
});
