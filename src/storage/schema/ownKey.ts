/**
 * Key of a row that belongs to one owner, although the server knows it by a code that others share:
 * a payment's documents, a stock take's lines and their shelf entries.
 */
export const ownKey = (owner: string | number, code: string): string => `${owner}:${code}`;
