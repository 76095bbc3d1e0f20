import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore } from '../schema/tables';

export type Answer = Promise<YesNo>;

/**
 * Does one removal in the active company's database, whole or not at all. `NO`: it failed, or `work`
 * answered false because there was nothing to remove.
 */
export const remove = (work: (db: CompanyStore) => unknown): Answer =>
  withCompanyDB<YesNo>((db) => (db.write(() => work(db)) === false ? NO : YES), NO);
