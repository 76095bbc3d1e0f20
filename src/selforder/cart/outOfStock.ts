/*
 * Asks first, then downloads the stock, and removes lines from the cart only if the download
 * worked. Each way out before that leaves the cart as it is, and all but the customer's own
 * refusal are explained with a message.
 */
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { linesOutOfStock } from '@/documents/selfOrder/stock';
import { NO } from '@/foundation/constants/values';
import { ask, tell } from '@/foundation/messages';
import { DownloadManager } from '@/server/sync/DownloadManager';
import type { CompanyStore } from '@/storage/schema/tables';
import { LoadingView } from '@/widgets/LoadingView';
import { cartText } from './cartTexts';

/** Offers to remove items that are out of stock, after downloading the current stock. */
export const offerToRemove = async (db: CompanyStore): Promise<void> => {
  const isWanted = await ask(cartText('out_of_stock'), {
    yes: cartText('proceed'),
    no: cartText('cancel'),
  });
  if (!isWanted) return;
  LoadingView.show({ title: 'VTv2', message: cartText('refreshing'), button: cartText('wait') });
  // `finally` closes the loading view even if the download throws.
  const outcome = await DownloadManager.selfOrderInstantDownload().finally(LoadingView.dismiss);
  if (outcome === NO) return tell(cartText('not_refreshed'));
  // Must come after the download, since the lines are judged by the stock stored on the phone.
  const short = linesOutOfStock(db);
  if (short.length === 0) return tell(cartText('none_short'));
  const { remove } = customerOrder(db);
  for (const line of short) remove(line);
};
