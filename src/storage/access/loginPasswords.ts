import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { KEY_PASSWORD } from '@/foundation/constants/keys';
import { hashRounds, passwordHash } from '@/platform/passwordHash';
import { randomHex } from '@/platform/randomHex';
import { secureStore } from '@/platform/secureStore';

/**
 * Passwords of those who logged in on this device. A salted hash opens the app for them without a
 * connection; the password itself is kept in protected storage for pages of the back office that ask for it.
 */

/** Protected storage takes plain letters and digits in a name. */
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

/** Nobody's password while none is kept. */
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

/** From then on he has to log in online. */
export const forgetLoginPassword = (company: string, loginId: number): Promise<void> =>
  secureStore.remove(nameOf('offline', company, loginId));

export const keepOwnPassword = (company: string, loginId: number, password: string): Promise<void> =>
  secureStore.set(nameOf(KEY_PASSWORD, company, loginId), password);

/** When the back office has accepted a password: at an online login, and after a change. */
export const renewPassword = async (company: string, loginId: number, password: string): Promise<void> => {
  await keepOwnPassword(company, loginId, password);
  await keepLoginPassword(company, loginId, password);
};

export const ownPassword = (company: string, loginId: number): Promise<string | null> =>
  secureStore.get(nameOf(KEY_PASSWORD, company, loginId));

/** Earlier versions kept hashes of all logins of a company, which are guessed in seconds. */
export const forgetFormerHashes = (): Promise<void> => secureStore.removeAll('login.');
