import { NO_CUSTOMER, YES, type YesNo } from '@/foundation/constants/values';
import { readPreference } from '@/storage/access/userPreferences';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { checkCustomerDataForSalesperson } from '@/storage/readers/customers';
import { ownCustomer } from '@/storage/readers/ownCustomer';
import type { CompanyStore } from '@/storage/schema/tables';
import { yesNo } from '../replyFlags';
import { logins } from './catalogue/company';
import { alone, downloadCustomerInfo } from './downloads';
import { manageDefaultSettings, manageSelfOrderDefaultSettings } from './firstUse';
import type { Job, Options } from './Job';
import { missingJobs, noteMissing } from './missing';
import { type DownloadOptions, forNewCustomer, forNewStaff, NOTHING_MORE, stepsFor } from './plans';
import { namesOf, type OnProgress, type Result, runSteps, type Step } from './steps';
import { startWatchdog, type Watchdog } from './watchdog';
import { fetchLeftPictures, inWork, type Work } from './work';

/** The first download for a user on this device, and what is still missing from it. */

const downloadLogins = alone(logins);

const NOTHING_DONE: Result = { isComplete: false, failed: [] };

interface LoginDownload {
  /**
   * `YES`: the user can start. `NO`: required data is missing; another call fetches the rest. `NO_CUSTOMER`:
   * the user has no customers yet; `updateCustomerList` may add some.
   */
  readonly answer: YesNo | typeof NO_CUSTOMER;
  /** Whether it was the user's first download on this device. */
  readonly isFirst: boolean;
  /** Names of missing data for display. Optional data may be missing even if the user can start. */
  readonly failed: readonly string[];
}

/** Records on login, before any request, that a new user needs all data. */
export const noteNewPerson = (db: CompanyStore, salesperson: number, isCustomer: boolean): void => {
  if (readPreference('isDownloaded', db, salesperson) !== undefined) return;
  noteMissing(db, salesperson, isCustomer ? forNewCustomer : forNewStaff(NOTHING_MORE));
};

export const hasCustomers = async (): Promise<boolean> =>
  (await checkCustomerDataForSalesperson(activeSalesperson())).length > 0;

/**
 * `undefined` if nothing is recorded for this user; earlier versions may have recorded it for another one.
 */
export const isFirstDone = (): Promise<boolean | undefined> =>
  withCompanyDB((db) => readPreference('isDownloaded', db), undefined);

/** Whether the current user can work with the stored data. */
export const canWork = async (): Promise<boolean> => (await isFirstDone()) ?? hasCustomers();

/** Watches the running first download. */
let firstWatchdog: Watchdog | undefined;

/** Stops the running first download; received data is kept. */
export const stopFirst = (): void => firstWatchdog?.abort();

/** Runs a first download or the rest of one. */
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

/** Names of data missing from the first download. */
export const namesOfMissing = async (): Promise<string[]> => namesOf(await missingHere());

/** Fetches data missing from earlier downloads. Call this whenever the connection is back. */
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
    // Later changes of this list end the session.
    void downloadLogins({ quiet: true });
    return { answer: (await hasCustomers()) ? YES : NO_CUSTOMER, isFirst: false, failed: [] };
  }
  manageDefaultSettings();
  return downloadFirst(forNewStaff(options), onProgress);
};

export const handleSelfOrderDownload = async (onProgress?: OnProgress): Promise<LoginDownload> => {
  if (await isFirstDone()) {
    // The back office may have changed the customer's code since the last login.
    if (!(await withCompanyDB(ownCustomer, undefined))) void downloadCustomerInfo({ quiet: true });
    return { answer: YES, isFirst: false, failed: [] };
  }
  manageSelfOrderDefaultSettings();
  return downloadFirst(forNewCustomer, onProgress);
};
