import { report } from '@/platform/report';
import type { CompanyStore } from '@/storage/schema/tables';

/** Runs `work` in a transaction, or in the one already open. Returns false and logs the error if it fails. */
export const tryWrite = (db: CompanyStore, work: () => unknown): boolean => {
  try {
    return db.attempt(work, (error) => report(error, 'changing a document'));
  } catch (error) {
    // The transaction itself failed, for example on a full disk.
    report(error, 'changing a document');
    return false;
  }
};
