import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore } from '../schema/tables';

export type Answer = Promise<YesNo>;

/**
 * Runs `work` in one transaction. Returns `NO` if it failed, or returned false because there was nothing to
 * remove.
 */
export const remove = (work: (db: CompanyStore) => unknown): Answer =>
  withCompanyDB<YesNo>((db) => (db.write(() => work(db)) === false ? NO : YES), NO);
