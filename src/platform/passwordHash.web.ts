import { pbkdf2Async } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** Plain http pages have no `crypto.subtle`. */
const native = globalThis.crypto?.subtle as SubtleCrypto | undefined;

/**
 * Anyone with access to the device can read a browser's hashes, so guessing must be slow. Either takes a
 * quarter of a second on a computer and one or two seconds on a slow phone.
 */
export const hashRounds = native ? 600_000 : 200_000;

export const passwordHash = async (password: string, salt: string, iterations: number): Promise<string> => {
  if (!native) return bytesToHex(await pbkdf2Async(sha256, password, salt, { c: iterations }));
  const key = await native.importKey('raw', utf8ToBytes(password).slice(), 'PBKDF2', false, ['deriveBits']);
  const how = { name: 'PBKDF2', hash: 'SHA-256', salt: utf8ToBytes(salt).slice(), iterations };
  return bytesToHex(new Uint8Array(await native.deriveBits(how, key, 256)));
};
