import { pbkdf2Async } from '@noble/hashes/pbkdf2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';

/**
 * The phone's protected storage guards the hash, and its script engine needs a second for some 5,000
 * rounds: as many as a login can wait for on a slow phone.
 */
export const hashRounds = 2000;

export const passwordHash = async (password: string, salt: string, rounds: number): Promise<string> =>
  bytesToHex(await pbkdf2Async(sha256, password, salt, { c: rounds }));
