/*
 * Keeps step counters and a byte total in closures, so their values last between calls. `download`
 * adds received sizes to the total and emits it as readable text. Changes to the step counters
 * emit nothing, so whoever needs them has to read them. Counters have no lower limit and can
 * become negative.
 */
import { EVENT_DOWNLOAD } from '../constants/events';
import { EventBus } from './EventBus';

/** Progress of downloads: remaining steps and received bytes. */

const counter = (value: number) => {
  let count = value;
  return {
    get: (): number => count,
    set: (next: number): void => {
      count = next;
    },
    add: (more: number): void => {
      count += more;
    },
  };
};

const FIRST_DOWNLOAD_STEPS = 13;

const firstDownload = counter(FIRST_DOWNLOAD_STEPS);
const instantDownload = counter(1);
const productDownload = counter(7);
const autoSync = counter(0);
const images = counter(0);
const bytes = counter(0);

const KB = 1024;
const MB = KB * KB;
const GB = MB * KB;

/**
 * A size equal to a limit takes the larger unit: 1023 gives "1023 bytes", 1024 gives "1.00 KB".
 */
const sizeText = (size: number): string => {
  if (size < KB) return `${size} bytes`;
  if (size < MB) return `${(size / KB).toFixed(2)} KB`;
  if (size < GB) return `${(size / MB).toFixed(2)} MB`;
  return `${(size / GB).toFixed(2)} GB`;
};

export const downloadProgress = {
  /** Adds a size such as "2048 bytes" and emits the new total. */
  download: (size?: string | number | null): void => {
    const text = String(size ?? '');
    // Sizes without the word "bytes" add nothing. Unreadable numbers count as 0, since a single
    // NaN would spoil the total for good.
    if (text.includes('bytes')) bytes.add(Number.parseFloat(text.replace('bytes', '')) || 0);
    EventBus.emit(EVENT_DOWNLOAD, sizeText(bytes.get()));
  },

  pending: firstDownload.get,
  set_toBeDownloaded: firstDownload.set,
  _toBeDownloaded: firstDownload.add,
  _deductDownload: (): void => firstDownload.add(-1),
  // Leaves the other counters as they are, and emits no event for the cleared total.
  _resetDownload: (): void => {
    firstDownload.set(FIRST_DOWNLOAD_STEPS);
    bytes.set(0);
  },

  setPendingInstantDownload: instantDownload.set,
  addPendingInstantDownload: instantDownload.add,
  deductPendingInstantDownload: (): void => instantDownload.add(-1),
  getPendingInstantDownload: instantDownload.get,

  setPendingProductDownload: productDownload.set,
  addPendingProductDownload: productDownload.add,
  deductPendingProductDownload: (): void => productDownload.add(-1),
  getPendingProductDownload: productDownload.get,

  addAutoSyncDownload: (more = 1): void => autoSync.add(more),
  deductAutoSyncDownload: (): void => autoSync.add(-1),
  getAutoSyncDownload: autoSync.get,
  resetPendingUpdate: (): void => autoSync.set(0),

  set_totalNumOfImages: images.set,
  totalNumOfImages: images.get,
};
