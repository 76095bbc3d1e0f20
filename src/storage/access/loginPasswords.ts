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
const nameOf = (kind: 'offline' | 'listed' | typeof KEY_PASSWORD, company: string, loginId: number): string =>
  `${kind}.${bytesToHex(utf8ToBytes(company))}.${loginId}`;

const saltedHash = async (password: string): Promise<string> => {
  const salt = randomHex();
  return [hashRounds, salt, await passwordHash(password, salt, hashRounds)].join(':');
};

const isHashOf = async (kept: string, password: string): Promise<boolean> => {
  const [rounds, salt = '', hash] = kept.split(':');
  return hash !== undefined && hash === (await passwordHash(password, salt, Number(rounds)));
};

export const keepLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<void> => {
  await secureStore.set(nameOf('offline', company, loginId), await saltedHash(password));
};

/** False if no password is stored. */
export const isLoginPassword = async (
  company: string,
  loginId: number,
  password: string,
): Promise<boolean> => {
  const kept = await secureStore.get(nameOf('offline', company, loginId));
  return kept !== null && isHashOf(kept, password);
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
  await secureStore.remove(nameOf('listed', company, loginId));
};

/** What a company's list of logins says about a person; "" for what it doesn't contain. */
export interface Listing {
  readonly password: string;
  readonly role: string;
}

/**
 * Whether the list says something else about the person than after their login. It may spell the password in
 * another way than the person, or leave out people who can log in.
 */
export const hasListingChanged = async (
  company: string,
  loginId: number,
  listing: Listing | undefined,
): Promise<boolean> => {
  const name = nameOf('listed', company, loginId);
  const kept = await secureStore.get(name);
  if (!listing) return kept !== null;
  const { password, role }: Listing = kept ? JSON.parse(kept) : { password: '', role: '' };
  if (password && listing.password && !(await isHashOf(password, listing.password))) return true;
  if (role && listing.role && role !== listing.role) return true;
  const known = JSON.stringify({
    password: password || (listing.password && (await saltedHash(listing.password))),
    role: role || listing.role,
  });
  if (known !== kept) await secureStore.set(name, known);
  return false;
};

export const ownPassword = (company: string, loginId: number): Promise<string | null> =>
  secureStore.get(nameOf(KEY_PASSWORD, company, loginId));

/** Earlier versions stored weak hashes for all logins of a company. */
export const forgetFormerHashes = (): Promise<void> => secureStore.removeAll('login.');
