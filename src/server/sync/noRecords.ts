import type { ServerRecord } from '@/storage/access/toRow';

/** Some offices send `null` or a sentence where a list has no records. */
export const isNone = (value: unknown): boolean =>
  value === null || (typeof value === 'string' && /^no records?\b/i.test(value));

/** Stands for such an answer: after an error the office may give it too, so that it proves nothing. */
export const NONE: readonly ServerRecord[] = [];
