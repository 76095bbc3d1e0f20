import { NO_CUSTOMER, YES, type YesNo } from '@/foundation/constants/values';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { checkCustomerDataForSalesperson } from '@/storage/readers/customers';
import { yesNo } from '../verdicts';
import { manageDefaultSettings, manageSelfOrderDefaultSettings } from './firstUse';
import type { Job, Options } from './Job';
import { missingJobs, rememberMissing } from './missing';
import { type DownloadOptions, forNewCustomer, forNewStaff, stepsFor } from './plans';
import { namesOf, type OnProgress, type Result, runSteps, type Step } from './steps';
import { startWatchdog, type Watchdog } from './watchdog';
import { inWork, type Work } from './work';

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

const isKnownHere = async (): Promise<boolean> =>
  (await withCompanyDB((db) => readPreference('isDownloaded', db), undefined)) === true;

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
    const result = await runSteps(work, stepsOf(work), onProgress, options);
    rememberMissing(work.db, work.salesperson, result.failed);
    if (result.isComplete) storePreference('isDownloaded', true, work.db, work.salesperson);
    return result;
  };
  return inWork(run, NOTHING_DONE, true, watchdog).finally(() => {
    firstWatchdog = undefined;
  });
};

const downloadFirst = async (steps: readonly Step[], onProgress?: OnProgress): Promise<LoginDownload> => {
  const { isComplete, failed } = await runFirst(() => steps, onProgress);
  return { answer: yesNo(isComplete), isFirst: true, failed: namesOf(failed) };
};

const missingHere = (): Promise<Job[]> => withCompanyDB((db) => missingJobs(db, activeSalesperson()), []);

/** Names of what the first download did not get. */
export const namesOfMissing = async (): Promise<string[]> => namesOf(await missingHere());

/** Fetches what the first download did not get. To be called whenever there is a connection again. */
export const fetchMissing = async (): Promise<void> => {
  if ((await missingHere()).length === 0 || firstWatchdog) return;
  await runFirst(({ db, salesperson }) => stepsFor(missingJobs(db, salesperson)), undefined, { quiet: true });
};

export const handleDownload = async (
  options: DownloadOptions,
  onProgress?: OnProgress,
): Promise<LoginDownload> => {
  if (await isKnownHere()) {
    const own = await checkCustomerDataForSalesperson(activeSalesperson());
    return { answer: own.length > 0 ? YES : NO_CUSTOMER, isFirst: false, failed: [] };
  }
  manageDefaultSettings();
  return downloadFirst(forNewStaff(options), onProgress);
};

export const handleSelfOrderDownload = async (onProgress?: OnProgress): Promise<LoginDownload> => {
  if (await isKnownHere()) return { answer: YES, isFirst: false, failed: [] };
  manageSelfOrderDefaultSettings();
  return downloadFirst(forNewCustomer, onProgress);
};
