import { report } from '@/platform/report';
import type { CompanyStore } from '@/storage/schema/tables';

/** Does all of a change or nothing; joins the write that is under way. A failure is logged, not thrown. */
export const attempted = (db: CompanyStore, work: () => unknown): boolean => {
  try {
    return db.attempt(work, (error) => report(error, 'changing a document'));
  } catch (error) {
    // Not even a write could begin or end: the disk is full.
    report(error, 'changing a document');
    return false;
  }
};
