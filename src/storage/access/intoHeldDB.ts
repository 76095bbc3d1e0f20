import { report } from '@/platform/report';
import { companyDB } from '../files/companyDB';
import type { CompanyStore } from '../schema/tables';

/**
 * Stores what a reply brought in the active company's open database. What can't be stored is logged
 * only: the reply itself can still be shown.
 */
export const intoHeldDB = <R>(store: (db: CompanyStore) => R, none: R): R => {
  try {
    return store(companyDB());
  } catch (error) {
    report(error, 'writing to the database');
    return none;
  }
};
