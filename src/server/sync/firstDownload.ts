import { NO_CUSTOMER, YES, type YesNo } from '@/foundation/constants/values';
import { readPreference } from '@/storage/access/userPreferences';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { checkCustomerDataForSalesperson } from '@/storage/readers/customers';
import type { CompanyStore } from '@/storage/schema/tables';
import { yesNo } from '../verdicts';
import { manageDefaultSettings, manageSelfOrderDefaultSettings } from './firstUse';
import type { Job, Options } from './Job';
import { missingJobs, noteMissing } from './missing';
import { type DownloadOptions, forNewCustomer, forNewStaff, NOTHING_MORE, stepsFor } from './plans';
import { namesOf, type OnProgress, type Result, runSteps, type Step } from './steps';
import { startWatchdog, type Watchdog } from './watchdog';
import { fetchLeftPictures, inWork, type Work } from './work';

/** What somebody who is new to this device gets, and what was missing of it. */

const NOTHING_DONE: Result = { isComplete: false, failed: [] };

interface LoginDownload {
  /**
   * `YES`: the user can go on. `NO`: data that he can't work without are missing; calling again fetches what
   * is missing. `NO_CUSTOMER`: he has no customers, and `updateCustomerList` may bring some.
   */
  readonly answer: YesNo | typeof NO_CUSTOMER;
  /** Whether this was his first download here. */
  readonly isFirst: boolean;
  /** What did not come, in the user's language; some of it may be missing though he can go on. */
  readonly failed: readonly string[];
}

/** Somebody new lacks everything; it is noted with his login, before anything is asked for. */
export const noteNewPerson = (db: CompanyStore, salesperson: number, isCustomer: boolean): void => {
  if (readPreference('isDownloaded', db, salesperson) !== undefined) return;
  noteMissing(db, salesperson, isCustomer ? forNewCustomer : forNewStaff(NOTHING_MORE));
};

export const hasCustomers = async (): Promise<boolean> =>
  (await checkCustomerDataForSalesperson(activeSalesperson())).length > 0;

/** `undefined`: nothing is noted of him; an earlier version may have noted it for somebody else. */
export const isFirstDone = (): Promise<boolean | undefined> =>
  withCompanyDB((db) => readPreference('isDownloaded', db), undefined);

/** Whether somebody who is still logged in can work with what is here. */
export const canWork = async (): Promise<boolean> => (await isFirstDone()) ?? hasCustomers();

/** Of the first download that runs. */
let firstWatchdog: Watchdog | undefined;

/** Ends the first download that runs; what has arrived is kept. */
export const stopFirst = (): void => firstWatchdog?.abort();

/** A first download, or what is left of one. */
const runFirst = async (
  stepsOf: (work: Work) => readonly Step[],
  onProgress?: OnProgress,
  options?: Options,
): Promise<Result> => {
  const watchdog = startWatchdog();
  firstWatchdog = watchdog;
  const run = async (work: Work): Promise<Result> => {
    const { db, salesperson } = work;
    let missing = stepsOf(work);
    noteMissing(db, salesperson, missing);
    const onDone = (job: Job): void => {
      missing = missing.filter((step) => step.job !== job);
      noteMissing(db, salesperson, missing);
    };
    return runSteps(work, missing, onProgress, { ...options, onDone });
  };
  return inWork(run, NOTHING_DONE, true, watchdog).finally(() => {
    if (firstWatchdog === watchdog) firstWatchdog = undefined;
  });
};

const downloadFirst = async (steps: readonly Step[], onProgress?: OnProgress): Promise<LoginDownload> => {
  const { isComplete, failed } = await runFirst(() => steps, onProgress);
  return { answer: yesNo(isComplete), isFirst: true, failed: namesOf(failed) };
};

const missingHere = (): Promise<Job[]> => withCompanyDB((db) => missingJobs(db, activeSalesperson()), []);

/** Names of what the first download did not get. */
export const namesOfMissing = async (): Promise<string[]> => namesOf(await missingHere());

/** Fetches what earlier downloads did not get. To be called whenever there is a connection again. */
export const fetchMissing = async (): Promise<void> => {
  if (firstWatchdog) return;
  if ((await missingHere()).length === 0) return withCompanyDB(fetchLeftPictures, undefined);
  await runFirst(({ db, salesperson }) => stepsFor(missingJobs(db, salesperson)), undefined, { quiet: true });
};

export const handleDownload = async (
  options: DownloadOptions,
  onProgress?: OnProgress,
): Promise<LoginDownload> => {
  if (await isFirstDone()) {
    return { answer: (await hasCustomers()) ? YES : NO_CUSTOMER, isFirst: false, failed: [] };
  }
  manageDefaultSettings();
  return downloadFirst(forNewStaff(options), onProgress);
};

export const handleSelfOrderDownload = async (onProgress?: OnProgress): Promise<LoginDownload> => {
  if (await isFirstDone()) return { answer: YES, isFirst: false, failed: [] };
  manageSelfOrderDefaultSettings();
  return downloadFirst(forNewCustomer, onProgress);
};
