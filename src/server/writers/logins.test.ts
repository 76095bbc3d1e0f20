import { expect, it } from 'vitest';
import { isLoginPassword } from '@/storage/access/loginPasswords';
import { heldDB } from '@/storage/files/heldStore';
import { workFor } from '../testOffice';
import { insertLoginCredential } from './logins';

it('keeps passwords of logins as hashes only, for each company', async () => {
  await workFor('logins', '5');
  const staff = { login_id: '5', login: 'aminah', name: 'Aminah', password: 'kopi-o' };
  expect(await insertLoginCredential({ result: { auth: [staff, { login_id: 6 }] } })).toBe('1');
  await insertLoginCredential([{ loginId: 9, name: 'Shop', username: 'shop', password: 'teh' }]);
  expect(heldDB().from('login_table').pick('loginId', 'username', 'password')).toEqual([
    { loginId: 5, username: 'aminah', password: '' },
    { loginId: 9, username: 'shop', password: '' },
  ]);
  expect(await isLoginPassword('logins', 5, 'kopi-o')).toBe(true);
  expect(await isLoginPassword('logins', 9, 'teh')).toBe(true);
  expect(await isLoginPassword('logins', 5, 'teh')).toBe(false);
  expect(await isLoginPassword('others', 5, 'kopi-o')).toBe(false);
});
