import type { PlainCopy } from '@/foundation/helper/records';

/**
 * Key of a row whose server code is unique only within its owner, such as a document within a payment or a
 * product within a stock take.
 */
export const ownKey = (owner: string | number, code: string): string => `${owner}:${code}`;

/** A plain copy for the server, which doesn't know these keys. */
export const withoutOwnKeys = <T>(record: T): PlainCopy<T> =>
  JSON.parse(JSON.stringify(record, (name, value) => (name === 'own_key' ? undefined : value)));
