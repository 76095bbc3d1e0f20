import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** A field that holds nothing is as good as none. */
const withoutNothing = (_field: string, value: unknown): unknown =>
  value === null || value === '' || value === 0 || value === false ? undefined : value;

/** A short text that is the same only for records that say the same. */
export const fingerprint = (content: unknown): string =>
  bytesToHex(sha256(utf8ToBytes(JSON.stringify(content, withoutNothing) ?? ''))).slice(0, 32);
