import { prefValue, store } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import * as company from './catalogue/company';
import * as customer from './catalogue/customers';
import * as product from './catalogue/products';
import { groupLeader } from './groupLeader';
import type { Job } from './Job';

/** What a first download did not get is remembered for the person until it has come. */

const KEY = 'missingdownloads';

const JOBS: Readonly<Record<string, Job>> = { ...company, ...customer, ...product, groupLeader };

export const rememberMissing = (db: CompanyStore, salesperson: number, failed: readonly Job[]): void => {
  const names = Object.keys(JOBS).filter((name) => failed.some((job) => job === JOBS[name]));
  store(db, salesperson, KEY, names.join());
};

export const missingJobs = (db: CompanyStore, salesperson: number): Job[] =>
  (prefValue(db, salesperson, KEY) ?? '').split(',').flatMap((name) => JOBS[name] ?? []);
