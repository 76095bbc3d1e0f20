import type { CompanyStore } from '@/storage/schema/tables';

/** Does all of a change or nothing; joins the write that is under way. A failure is logged, not thrown. */
export const attempted = (db: CompanyStore, work: () => unknown): boolean => {
  try {
    return db.attempt(work, (error) => console.warn('[VTv2] document', error));
  } catch (error) {
    // Not even a write could begin or end: the disk is full.
    console.warn('[VTv2] document', error);
    return false;
  }
};
