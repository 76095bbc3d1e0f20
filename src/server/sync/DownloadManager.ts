import { EVENT_AUTOSYNC_DONE } from '@/foundation/constants/events';
import { NO, NO_CUSTOMER, YES } from '@/foundation/constants/flags';
import * as keys from '@/foundation/constants/keys';
import { ALL_SYNC, BACKUP } from '@/foundation/constants/tables';
import { EventBus } from '@/foundation/state/EventBus';
import { store } from '@/storage/access/preferenceRows';
import { getPref, getPrefByMultiKeys } from '@/storage/access/preferences';
import { withActiveDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { checkCustomerDataForSalesperson } from '@/storage/readers/customers';
import { backupConsignLastRemarkToServer, backupLastSellingPriceToServer } from '../action/backups';
import { sendSyncLog } from '../pages/account';
import { isSet } from '../verdicts';
import { type Outcome, outcomeOf } from '../writers/outcome';
import { batches, projects, settings, uploadTypes } from './catalogue/company';
import { consignRemarks, customers, lastSellingPrices } from './catalogue/customers';
import * as product from './catalogue/products';
import { manageDefaultSettings, manageSelfOrderDefaultSettings } from './firstUse';
import type { Job, Options } from './Job';
import { type Line, openLine } from './line';
import { missingJobs, rememberMissing } from './missing';
import {
  companyUpdate,
  customerUpdate,
  type DownloadOptions,
  forNewCustomer,
  forNewStaff,
  NOTED_WHOLE,
  productUpdate,
  stepsFor,
  syncAll,
} from './plans';
import { namesOf, type OnProgress, type Result, runSteps, type Step } from './steps';
import { inWork, noteDownload, type Work } from './work';

/** The downloads that screens start. Each resolves once, when all of it has ended. */

const NOTHING_DONE: Result = { isComplete: false, failed: [] };

interface LoginDownload {
  /**
   * `YES`: the user can go on. `NO`: data that he can't work without are missing; calling again fetches what
   * is missing. `NO_CUSTOMER`: he has no customers, and `updateCustomerList` may bring some.
   */
  readonly answer: Outcome | typeof NO_CUSTOMER;
  /** Whether this was his first download here. */
  readonly isFirst: boolean;
  /** What did not come, in the user's language; some of it may be missing though he can go on. */
  readonly failed: readonly string[];
}

const isKnownHere = async (): Promise<boolean> => (await getPref(keys.FIRST_TIME_DOWNLOAD_DONE)) === YES;

/** The line of the first download that runs. */
let firstLine: Line | undefined;

/** A first download, or what is left of one. */
const runFirst = async (
  stepsOf: (work: Work) => readonly Step[],
  onProgress?: OnProgress,
  options?: Options,
): Promise<Result> => {
  const line = openLine();
  firstLine = line;
  const run = async (work: Work): Promise<Result> => {
    const result = await runSteps(work, stepsOf(work), onProgress, options);
    rememberMissing(work.db, work.salesperson, result.failed);
    if (result.isComplete) store(work.db, work.salesperson, keys.FIRST_TIME_DOWNLOAD_DONE, YES);
    return result;
  };
  return inWork(run, NOTHING_DONE, true, line).finally(() => {
    firstLine = undefined;
  });
};

const downloadFirst = async (steps: readonly Step[], onProgress?: OnProgress): Promise<LoginDownload> => {
  const { isComplete, failed } = await runFirst(() => steps, onProgress);
  return { answer: outcomeOf(isComplete), isFirst: true, failed: namesOf(failed) };
};

const missingHere = (): Promise<Job[]> => withActiveDB((db) => missingJobs(db, activeSalesperson()), []);

/** Fetches what the first download did not get. To be called whenever there is a connection again. */
const fetchMissing = async (): Promise<void> => {
  if (firstLine || (await missingHere()).length === 0 || firstLine) return;
  await runFirst(({ db, salesperson }) => stepsFor(missingJobs(db, salesperson)), undefined, { quiet: true });
};

const syncEverything = async (onProgress?: OnProgress): Promise<readonly string[] | typeof NO> =>
  inWork<readonly string[] | typeof NO>(async (work) => {
    const { failed } = await runSteps(work, syncAll, onProgress, { quiet: true });
    for (const [job, table] of NOTED_WHOLE) if (!failed.includes(job)) noteDownload(work, table);
    if (failed.length === 0) noteDownload(work, ALL_SYNC);
    return namesOf(failed);
  }, NO);

const handleDownload = async (options: DownloadOptions, onProgress?: OnProgress): Promise<LoginDownload> => {
  if (await isKnownHere()) {
    const own = await checkCustomerDataForSalesperson(activeSalesperson());
    return { answer: own.length > 0 ? YES : NO_CUSTOMER, isFirst: false, failed: [] };
  }
  manageDefaultSettings();
  return downloadFirst(forNewStaff(options), onProgress);
};

const handleSelfOrderDownload = async (onProgress?: OnProgress): Promise<LoginDownload> => {
  if (await isKnownHere()) return { answer: YES, isFirst: false, failed: [] };
  manageSelfOrderDefaultSettings();
  return downloadFirst(forNewCustomer, onProgress);
};

const download = async (
  steps: readonly Step[],
  onProgress?: OnProgress,
  options?: Options,
): Promise<Outcome> => {
  const run = inWork<Result | undefined>((work) => runSteps(work, steps, onProgress, options), undefined);
  return outcomeOf((await run)?.failed.length === 0);
};

const needed = (...jobs: readonly Job[]): Step[] => jobs.map((job) => ({ job, isNeeded: true }));

/** Notes the time of a back-up that the server took. */
const backUp = <Reply>(send: () => Promise<Reply>): Promise<Reply | typeof NO> =>
  inWork<Reply | typeof NO>(async (work) => {
    const reply = await send();
    if (isSet(reply)) noteDownload(work, BACKUP);
    return reply;
  }, NO);

/** What each switch of the automatic sync adds to it. */
const SYNCED: Readonly<Record<string, Job>> = {
  [keys.AS_CUSTOMER]: customers,
  [keys.AS_CATEGORY]: product.categories,
  [keys.AS_PRODUCT]: product.products,
  [keys.AS_DEFPRICE]: product.unitPrices,
  [keys.AS_PRICETAG]: product.specialPrices,
  [keys.AS_PURPRICE]: product.purchasePrices,
};

/** For screens that show products, which load them again then. */
const downloadForScreens = async (steps: readonly Step[]): Promise<Outcome> => {
  const outcome = await download(steps, undefined, { quiet: true });
  EventBus.emit(EVENT_AUTOSYNC_DONE, true);
  return outcome;
};

export const DownloadManager = {
  handleDownload,
  handleSelfOrderDownload,
  manageDefaultSettings,
  manageSelfOrderDefaultSettings,
  /** Ends the first download that runs; what has arrived is kept. */
  stopFirst: (): void => firstLine?.hangUp(),
  fetchMissing,
  /** Names of what the first download did not get. */
  namesOfMissing: async (): Promise<string[]> => namesOf(await missingHere()),

  updateGeneralInfo: (onProgress?: OnProgress) => download(companyUpdate, onProgress),
  updateCustomerList: (onProgress?: OnProgress) => download(customerUpdate(), onProgress),
  updateProductList: (onProgress?: OnProgress) => download(productUpdate, onProgress),
  updateProductImage: (onProgress?: OnProgress) => download(needed(product.images), onProgress),
  updateLastSellingPriceFrombackend: () => download(needed(lastSellingPrices)),
  updateConsignLastRemarkFrombackend: () => download(needed(consignRemarks)),
  /** Answers the names of what did not come, each once; `NO` when the company's data can't be opened. */
  syncAll: syncEverything,
  updateMobileSettings: () => download([...needed(settings), { job: uploadTypes }]),
  updateMobileSettings_lite: () => download(needed(settings)),

  uploadLastsellingPrice: () => backUp(backupLastSellingPriceToServer),
  uploadConsignLastRemark: () => backUp(backupConsignLastRemarkToServer),

  autoSyncProduct: async (logText = ''): Promise<Outcome> => {
    const switches = await getPrefByMultiKeys(Object.keys(SYNCED), true);
    const chosen = Object.entries(SYNCED).filter(([key]) => switches[key] === YES);
    sendSyncLog(logText);
    return downloadForScreens(needed(...chosen.map(([, job]) => job)));
  },
  selfOrderInstantDownload: (logText = ''): Promise<Outcome> => {
    sendSyncLog(logText, true);
    return downloadForScreens(needed(product.categories, product.products, product.unitPrices));
  },
  salespersonInstantDownload: (): Promise<Outcome> =>
    downloadForScreens([{ job: projects }, { job: batches }, ...needed(product.products)]),
};
