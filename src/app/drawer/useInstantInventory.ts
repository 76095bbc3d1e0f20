/*
 * Runs the product download for the drawer and supplies the time of the last one. The effect reads
 * that time when the menu opens and again when a download ends, because `isRunning` then turns
 * false.
 */
import { useEffect, useRef, useState } from 'react';
import { TBL_PRODUCT } from '@/foundation/constants/tables';
import { YES } from '@/foundation/constants/values';
import { lastSyncText } from '@/foundation/helper/lastSync';
import { notify, offerToRetry } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { getUpdateDate } from '@/storage/readers/downloadLog';

const lastUpdate = async (): Promise<string> => {
  const [entry] = await getUpdateDate(TBL_PRODUCT);
  // Without a log entry or a date, a dash is shown.
  return entry?.date ? lastSyncText(entry.date) : '-';
};

/** Downloads products and stock on demand. */
export const useInstantInventory = (isShown: boolean) => {
  // A ref changes at once, while `isRunning` changes with the next render. Two quick taps could
  // both see the old state, but the second one finds the ref set.
  const isBusy = useRef(false);
  const [isRunning, setIsRunning] = useState(false);
  const [updated, setUpdated] = useState('-');

  useEffect(() => {
    if (isShown && !isRunning) lastUpdate().then(setUpdated);
  }, [isShown, isRunning]);

  const download = async (): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    setIsRunning(true);
    const isUpdated = (await DownloadManager.salespersonInstantDownload()) === YES;
    // Released before the retry is offered, since the retry calls `download` again and would
    // otherwise be ignored.
    isBusy.current = false;
    setIsRunning(false);
    const { ins_inv, inv_updated, err_msg } = currentLanguage.language();
    if (isUpdated) notify(inv_updated);
    else await offerToRetry(`${ins_inv}: ${err_msg}`, download);
  };
  return { isRunning, updated, download };
};
