import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { linesOutOfStock } from '@/documents/selfOrder/stock';
import { NO } from '@/foundation/constants/flags';
import { customAlert, showAlert } from '@/foundation/helper/alerts';
import { DownloadManager } from '@/server/sync/DownloadManager';
import type { CompanyStore } from '@/storage/schema/tables';
import { LoadingView } from '@/widgets/LoadingView';
import { cartTexts } from './cartTexts';

/** Offers to take from the cart what the stock no longer covers, as the office has it now. */
export const offerToRemove = async (db: CompanyStore): Promise<void> => {
  const texts = cartTexts();
  const isWanted = await customAlert<boolean>(texts.out_of_stock, [
    { text: texts.cancel, answer: false, style: 'cancel' },
    { text: texts.proceed, answer: true },
  ]);
  if (!isWanted) return;
  LoadingView.show({ title: 'VTv2', message: texts.refreshing, button: texts.wait });
  const outcome = await DownloadManager.selfOrderInstantDownload().finally(LoadingView.dismiss);
  if (outcome === NO) return showAlert(texts.not_refreshed);
  const short = linesOutOfStock(db);
  if (short.length === 0) return showAlert(texts.none_short);
  const { remove } = customerOrder(db);
  for (const line of short) remove(line);
};
