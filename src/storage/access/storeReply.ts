import { report } from '@/platform/report';
import { companyDB } from '../files/companyDB';
import type { CompanyStore } from '../schema/tables';

/**
 * Stores data from a server reply in the active company's database. Errors are only logged, since the reply
 * itself can still be shown.
 */
export const storeReply = <R>(store: (db: CompanyStore) => R, none: R): R => {
  try {
    return store(companyDB());
  } catch (error) {
    report(error, 'writing to the database');
    return none;
  }
};
