import { prefText, store } from '@/storage/access/preferenceRows';
import { storePreference } from '@/storage/access/userPreferences';
import type { CompanyStore } from '@/storage/schema/tables';
import * as company from './catalogue/company';
import * as customer from './catalogue/customers';
import * as product from './catalogue/products';
import { groupLeader } from './groupLeader';
import type { Job } from './Job';
import type { Step } from './steps';

/**
 * Data still missing from a user's first download. It is recorded before the first request, so that the
 * download can continue after the app was closed.
 */

const KEY = 'missingdownloads';

const JOBS: Readonly<Record<string, Job>> = { ...company, ...customer, ...product, groupLeader };

/** The first download counts as done when no required data is missing. */
export const noteMissing = (db: CompanyStore, salesperson: number, steps: readonly Step[]): void => {
  const names = Object.keys(JOBS).filter((name) => steps.some(({ job }) => job === JOBS[name]));
  db.write(() => {
    store(db, salesperson, KEY, names.join());
    storePreference('isDownloaded', !steps.some(({ isNeeded }) => isNeeded), db, salesperson);
  });
};

export const missingJobs = (db: CompanyStore, salesperson: number): Job[] =>
  (prefText(db, salesperson, KEY) ?? '').split(',').flatMap((name) => JOBS[name] ?? []);
