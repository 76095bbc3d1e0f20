import type { PlainCopy } from '@/foundation/helper/records';

/**
 * Key of a row that belongs to one owner, although the server knows it by a code that others share:
 * a payment's documents, a stock take's lines and their shelf entries.
 */
export const ownKey = (owner: string | number, code: string): string => `${owner}:${code}`;

/** A plain copy of a stored record for the server, which doesn't know own keys. */
export const withoutOwnKeys = <T>(record: T): PlainCopy<T> =>
  JSON.parse(JSON.stringify(record, (name, value) => (name === 'own_key' ? undefined : value)));
