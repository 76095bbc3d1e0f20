import { pbkdf2Async } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { secureStore } from '@/platform/secureStore';

/** Passwords of a company's logins, for signing in without a connection. Only a salted hash is kept. */

/** Few enough for a phone that stores the hashes of a whole company's staff after a login. */
const ROUNDS = 2000;

/** Protected storage takes plain letters and digits in a name. */
const nameOf = (company: string, loginId: number): string =>
  `login.${bytesToHex(utf8ToBytes(company))}.${loginId}`;

const hashOf = async (password: string, salt: string): Promise<string> =>
  bytesToHex(await pbkdf2Async(sha256, password, salt, { c: ROUNDS }));

export const keepLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<void> => {
  const salt = `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`;
  await secureStore.set(nameOf(company, loginId), `${salt}:${await hashOf(password, salt)}`);
};

export const isLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<boolean> => {
  const [salt, hash] = (await secureStore.get(nameOf(company, loginId)))?.split(':') ?? [];
  return salt !== undefined && hash === (await hashOf(password, salt));
};
