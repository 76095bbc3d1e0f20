import type { ServerRecord } from '@/storage/access/toRow';

/** Some servers send `null` or a sentence instead of an empty list. */
export const isNone = (value: unknown): boolean =>
  value === null || (typeof value === 'string' && /^no records?\b/i.test(value));

/**
 * Returned for such replies. Servers can also send them after an error, so they don't prove that there are no
 * rows.
 */
export const NONE: readonly ServerRecord[] = [];
