/*
 * Lets screens start downloads, full syncs and backups of the company's data and learn from the
 * returned value how they ended. A download is a list of steps that is run inside `inWork`, and
 * the failed jobs in its result decide the answer. The automatic and instant downloads also emit
 * an event at the end. The full sync and the backups note what succeeded through `noteDownload`.
 * If the company's database can't be opened, the fallback given to `inWork` is the result.
 */
import { EVENT_AUTOSYNC_DONE } from '@/foundation/constants/events';
import { ALL_SYNC, BACKUP } from '@/foundation/constants/tables';
import { NO, type YesNo } from '@/foundation/constants/values';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { EventBus } from '@/foundation/state/EventBus';
import { readPreference } from '@/storage/access/userPreferences';
import { withCompanyDB } from '@/storage/files/activeStore';
import { backupConsignLastRemarkToServer, backupLastSellingPriceToServer } from '../action/backups';
import { sendSyncLog } from '../pages/account';
import { isSet, yesNo } from '../replyFlags';
import { v3api_getCurrentCustomer } from '../rest/v3api_getStored';
import { batches, projects, settings, uploadTypes } from './catalogue/company';
import { consignRemarks, customers, lastSellingPrices } from './catalogue/customers';
import * as product from './catalogue/products';
import {
  fetchMissing,
  handleDownload,
  handleSelfOrderDownload,
  namesOfMissing,
  stopFirst,
} from './firstDownload';
import { manageDefaultSettings, manageSelfOrderDefaultSettings } from './firstUse';
import type { Job, Options } from './Job';
import { companyUpdate, customerUpdate, NOTED_WHOLE, productUpdate, syncAll } from './plans';
import { namesOf, type OnProgress, type Result, runSteps, type Step } from './steps';
import { startWatchdog } from './watchdog';
import { inWork, noteDownload } from './work';

/** Downloads that are started by screens. Each resolves after everything has ended. */

const download = async (
  steps: readonly Step[],
  onProgress?: OnProgress,
  options?: Options,
): Promise<YesNo> => {
  const run = inWork<Result | undefined>((work) => runSteps(work, steps, onProgress, options), undefined);
  // Only an empty list of failed jobs counts as success. If the work never ran, the result is
  // `undefined`, which isn't equal to 0, so the answer is the same as after a failed job.
  return yesNo((await run)?.failed.length === 0);
};

/**
 * Returns the names of missing data without duplicates, or `NO` if the company's database can't be opened.
 */
const syncEverything = (onProgress?: OnProgress): Promise<readonly string[] | typeof NO> =>
  inWork<readonly string[] | typeof NO>(async (work) => {
    const { failed } = await runSteps(work, syncAll, onProgress, { quiet: true });
    // A table is noted if its own job didn't fail, whatever happened to the others. `ALL_SYNC` is
    // stricter: a single failed job keeps it from being noted.
    for (const [job, table] of NOTED_WHOLE) if (!failed.includes(job)) noteDownload(work, table);
    if (failed.length === 0) noteDownload(work, ALL_SYNC);
    return namesOf(failed);
  }, NO);

const needed = (...jobs: readonly Job[]): Step[] => jobs.map((job) => ({ job, isNeeded: true }));

/** Records the time of a successful backup. */
const backUp = <Reply>(send: () => Promise<Reply>): Promise<Reply | typeof NO> =>
  inWork<Reply | typeof NO>(async (work) => {
    const reply = await send();
    // A reply that isn't set adds no note, but the caller still receives it.
    if (isSet(reply)) noteDownload(work, BACKUP);
    return reply;
  }, NO);

/** Preferences for the automatic sync, and what each one adds. */
const SYNCED = [
  ['syncsCustomers', customers],
  ['syncsCategories', product.categories],
  ['syncsProducts', product.products],
  ['syncsUnitPrices', product.unitPrices],
  ['syncsSpecialPrices', product.specialPrices],
  ['syncsPurchasePrices', product.purchasePrices],
] as const;

/** For downloads of products. The event makes screens reload them. */
const downloadForScreens = async (steps: readonly Step[]): Promise<YesNo> => {
  const outcome = await download(steps, undefined, { quiet: true });
  // Emitted for both outcomes, because some steps may have stored rows even if another one failed.
  EventBus.emit(EVENT_AUTOSYNC_DONE, true);
  return outcome;
};

/** How long a customer's order waits for present prices, in ms. */
const PRICES_LIMIT = 10_000;
/** The phone's clock may differ from the server's. */
const CLOCK_DIFFERENCE = 24 * 60 * 60 * 1000;

/**
 * Updates what a customer's order depends on: the customer's own record, and the prices that have changed since
 * then. Nothing goes on in the background afterwards, not even the download of pictures.
 */
const updatePrices = (since: Date): Promise<YesNo> => {
  const watchdog = startWatchdog();
  // The limit starts before `inWork`, so the time until the work begins counts too.
  const timer = setTimeout(watchdog.abort, PRICES_LIMIT);
  const steps = needed(product.products, product.unitPrices, product.specialPrices);
  // If `since` is 15:00 today, changes since 15:00 yesterday are requested. A phone clock that is
  // up to 24 hours fast therefore hides no change.
  const options = { quiet: true, since: getFormattedDateTime(since.getTime() - CLOCK_DIFFERENCE) };
  const update = inWork<YesNo>(
    async (work) => {
      // Both load side by side to make the most of the limit. Only `isComplete` decides the
      // answer. The value of the customer's request isn't looked at, but its rejection would make
      // the whole work reject.
      const [{ isComplete }] = await Promise.all([
        runSteps(work, steps, undefined, options),
        v3api_getCurrentCustomer(undefined, watchdog.signal),
      ]);
      // Reached only after both have ended, so it cuts off just what the steps left running.
      watchdog.abort();
      return yesNo(isComplete);
    },
    NO,
    false,
    watchdog,
  );
  return update.finally(() => clearTimeout(timer));
};

export const DownloadManager = {
  handleDownload,
  handleSelfOrderDownload,
  stopFirst,
  fetchMissing,
  namesOfMissing,
  manageDefaultSettings,
  manageSelfOrderDefaultSettings,

  updateGeneralInfo: (onProgress?: OnProgress) => download(companyUpdate(), onProgress),
  updateCustomerList: (onProgress?: OnProgress) => download(customerUpdate(), onProgress),
  updateProductList: (onProgress?: OnProgress) => download(productUpdate, onProgress),
  updateProductImage: (onProgress?: OnProgress) => download(needed(product.images), onProgress),
  updateLastSellingPriceFrombackend: () => download(needed(lastSellingPrices)),
  updateConsignLastRemarkFrombackend: () => download(needed(consignRemarks)),
  syncAll: syncEverything,
  updateMobileSettings: () => download([...needed(settings), { job: uploadTypes }]),
  updateMobileSettings_lite: () => download(needed(settings)),

  uploadLastsellingPrice: () => backUp(backupLastSellingPriceToServer),
  uploadConsignLastRemark: () => backUp(backupConsignLastRemarkToServer),

  autoSyncProduct: async (logText = ''): Promise<YesNo> => {
    // With customers and products switched on, this gives those two jobs in the order of `SYNCED`.
    // If the database can't be opened, the list is empty, and the event is still emitted after a
    // download without steps.
    const chosen = await withCompanyDB((db) => SYNCED.filter(([name]) => readPreference(name, db)), []);
    sendSyncLog(logText);
    return downloadForScreens(needed(...chosen.map(([, job]) => job)));
  },
  selfOrderInstantDownload: (logText = ''): Promise<YesNo> => {
    sendSyncLog(logText, true);
    return downloadForScreens(needed(product.categories, product.products, product.unitPrices));
  },
  updatePrices,
  salespersonInstantDownload: (): Promise<YesNo> =>
    downloadForScreens([{ job: projects }, { job: batches }, ...needed(product.products)]),
};
