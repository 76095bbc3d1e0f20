/*
 * Describes each download as data: what to fetch, which texts to show and how to put its progress
 * into words. `fetch` has the form that `useDownloads` runs, and `tell` takes the progress that it
 * keeps while the download runs.
 */
import * as tables from '@/foundation/constants/tables';
import { numberFormat } from '@/foundation/helper/numbers';
import { downloadProgress } from '@/foundation/state/downloadProgress';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';
import { DownloadManager } from '@/server/sync/DownloadManager';
import type { Progress } from '@/server/sync/steps';
import type { Fetch } from './useDownloads';

const own = ownTexts({
  en: { downloaded: 'Downloaded: @percent%' },
  zh: { downloaded: '已下载：@percent%' },
});

interface StaffDownload {
  /**
   * Called as a plain function, apart from the object it was taken from, so it can't rely on
   * `this`.
   */
  readonly fetch: Fetch;
  readonly title: TextKey;
  /** The table whose log entry has the time of the last download. */
  readonly log?: string;
  /** Shown instead of the time. */
  readonly subtitle?: TextKey;
  /** Replaces the title during the download. */
  readonly running?: TextKey;
  /** The progress text. */
  readonly tell: (progress: Progress, texts: Texts) => string;
}

const isUnderWay = (_progress: Progress, texts: Texts): string => texts.download_in_progress;

/**
 * Rounds down, so that 100 appears only when everything has arrived: a share of 0.999 gives 99.
 */
const productShare = ({ share }: Progress, { calculating, p_download_progress }: Texts): string =>
  share === 0 ? calculating : p_download_progress.replace('@progress', String(Math.floor(100 * share)));

/**
 * Progress has only a share, so the number of pictures is worked out from the total in
 * `downloadProgress`: a share of 0.25 of 1200 pictures gives 300. While the total is 0, there is
 * nothing to count, and the text says that it is being calculated.
 */
const pictureCount = ({ share }: Progress, { calculating, image_stat }: Texts): string => {
  const total = downloadProgress.totalNumOfImages();
  if (share === 0 || total === 0) return calculating;
  return image_stat
    .replace('@current', numberFormat(Math.round(share * total)))
    .replace('@total', numberFormat(total));
};

/** The downloads on the staff settings page. Each fetches the changes since it last completed. */
const DOWNLOADS = {
  company: {
    fetch: DownloadManager.updateGeneralInfo,
    title: 'update_general',
    log: tables.TBL_GENERAL_INFO,
    tell: isUnderWay,
  },
  customers: {
    fetch: DownloadManager.updateCustomerList,
    title: 'update_customer',
    log: tables.TBL_CUSTOMER,
    tell: isUnderWay,
  },
  products: {
    fetch: DownloadManager.updateProductList,
    title: 'update_product',
    running: 'p_downloading',
    log: tables.TBL_PRODUCT,
    tell: productShare,
  },
  pictures: {
    fetch: DownloadManager.updateProductImage,
    title: 'product_image',
    running: 'image_progress',
    log: tables.TBL_PRODUCT_IMAGELIST,
    tell: pictureCount,
  },
  everything: {
    fetch: DownloadManager.syncAll,
    title: 'sync_all',
    subtitle: 'sync_all_message',
    // Counts the parts that have ended and not the share: 1 of 8 gives 12.50. The first progress
    // from `useDownloads` has 0 of 1, which gives 0.00.
    tell: ({ ended, parts }) => own('downloaded', { percent: ((100 * ended) / parts).toFixed(2) }),
  },
} as const satisfies Record<string, StaffDownload>;

export type DownloadName = keyof typeof DOWNLOADS;

/**
 * The return type makes `log`, `subtitle` and `running` readable for every name, although some
 * entries leave them out.
 */
export const downloadOf = (name: DownloadName): StaffDownload => DOWNLOADS[name];
