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
 * What a person's first download has yet to bring. All of it is noted before the first request, so that an app
 * that is closed midway knows what it lacks.
 */

const KEY = 'missingdownloads';

const JOBS: Readonly<Record<string, Job>> = { ...company, ...customer, ...product, groupLeader };

/** His first download is done as soon as nothing is missing that he can't work without. */
export const noteMissing = (db: CompanyStore, salesperson: number, steps: readonly Step[]): void => {
  const names = Object.keys(JOBS).filter((name) => steps.some(({ job }) => job === JOBS[name]));
  db.write(() => {
    store(db, salesperson, KEY, names.join());
    storePreference('isDownloaded', !steps.some(({ isNeeded }) => isNeeded), db, salesperson);
  });
};

export const missingJobs = (db: CompanyStore, salesperson: number): Job[] =>
  (prefText(db, salesperson, KEY) ?? '').split(',').flatMap((name) => JOBS[name] ?? []);
