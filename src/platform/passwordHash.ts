import { pbkdf2Async } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';

/**
 * The phone's secure storage already protects the hash. Its script engine needs a second for about 5,000
 * rounds, and a login on a slow phone shouldn't take longer.
 */
export const hashRounds = 2000;

export const passwordHash = async (password: string, salt: string, rounds: number): Promise<string> =>
  bytesToHex(await pbkdf2Async(sha256, password, salt, { c: rounds }));
