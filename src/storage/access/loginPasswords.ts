import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { KEY_PASSWORD } from '@/foundation/constants/keys';
import { hashRounds, passwordHash } from '@/platform/passwordHash';
import { randomHex } from '@/platform/randomHex';
import { secureStore } from '@/platform/secureStore';

/**
 * Passwords of the people who logged in on this device. A salted hash is used for offline logins. The
 * password itself is kept in secure storage for back-office pages that require it.
 */

/** Secure storage allows only letters, digits and a few punctuation marks in a name. */
const nameOf = (kind: 'offline' | typeof KEY_PASSWORD, company: string, loginId: number): string =>
  `${kind}.${bytesToHex(utf8ToBytes(company))}.${loginId}`;

export const keepLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<void> => {
  const salt = randomHex();
  const hash = await passwordHash(password, salt, hashRounds);
  await secureStore.set(nameOf('offline', company, loginId), [hashRounds, salt, hash].join(':'));
};

/** False if no password is stored. */
export const isLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<boolean> => {
  const kept = await secureStore.get(nameOf('offline', company, loginId));
  const [rounds, salt = '', hash] = kept?.split(':') ?? [];
  return hash !== undefined && hash === (await passwordHash(password, salt, Number(rounds)));
};

export const hasLoginPassword = async (company: string, loginId: number): Promise<boolean> =>
  (await secureStore.get(nameOf('offline', company, loginId))) !== null;

/** The user must then log in online. */
export const forgetLoginPassword = (company: string, loginId: number): Promise<void> =>
  secureStore.remove(nameOf('offline', company, loginId));

export const keepOwnPassword = (company: string, loginId: number, password: string): Promise<void> =>
  secureStore.set(nameOf(KEY_PASSWORD, company, loginId), password);

/** Called when the back office has accepted a password: after an online login or a password change. */
export const renewPassword = async (company: string, loginId: number, password: string): Promise<void> => {
  await keepOwnPassword(company, loginId, password);
  await keepLoginPassword(company, loginId, password);
};

export const ownPassword = (company: string, loginId: number): Promise<string | null> =>
  secureStore.get(nameOf(KEY_PASSWORD, company, loginId));

/** Earlier versions stored weak hashes for all logins of a company. */
export const forgetFormerHashes = (): Promise<void> => secureStore.removeAll('login.');
