import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** Ignores empty fields, so that adding one doesn't change the fingerprint. */
const withoutNothing = (_field: string, value: unknown): unknown =>
  value === null || value === '' || value === 0 || value === false ? undefined : value;

/** A short hash of the content, to detect changes. */
export const fingerprint = (content: unknown): string =>
  bytesToHex(sha256(utf8ToBytes(JSON.stringify(content, withoutNothing) ?? ''))).slice(0, 32);
