import { pbkdf2Async } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { KEY_PASSWORD } from '@/foundation/constants/keys';
import { secureStore } from '@/platform/secureStore';

/**
 * Passwords of a company's logins. Of most only a salted hash is kept, for signing in without a connection;
 * of those who worked on this device the password itself, for pages of the back office that ask for it.
 */

/** Few enough for a phone that stores the hashes of a whole company's staff after a login. */
const ROUNDS = 2000;

/** Protected storage takes plain letters and digits in a name. */
const nameOf = (kind: 'login' | typeof KEY_PASSWORD, company: string, loginId: number): string =>
  `${kind}.${bytesToHex(utf8ToBytes(company))}.${loginId}`;

const hashOf = async (password: string, salt: string): Promise<string> =>
  bytesToHex(await pbkdf2Async(sha256, password, salt, { c: ROUNDS }));

export const keepLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<void> => {
  const salt = `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`;
  await secureStore.set(nameOf('login', company, loginId), `${salt}:${await hashOf(password, salt)}`);
};

export const isLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<boolean> => {
  const [salt, hash] = (await secureStore.get(nameOf('login', company, loginId)))?.split(':') ?? [];
  return salt !== undefined && hash === (await hashOf(password, salt));
};

export const keepOwnPassword = (company: string, loginId: number, password: string): Promise<void> =>
  secureStore.set(nameOf(KEY_PASSWORD, company, loginId), password);

export const ownPassword = (company: string, loginId: number): Promise<string | null> =>
  secureStore.get(nameOf(KEY_PASSWORD, company, loginId));
