import { YES } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { MessageBox } from '@/foundation/state/MessageBox';
import { restartApp } from '@/platform/restart';
import { endDownloads } from '@/server/sync/work';
import { resetDatabase } from '@/storage/delete/resetDatabase';
import { resetText } from './resetTexts';

/** Empties the data of all companies and starts the app anew, or says that it could not. */
export const resetApp = async (): Promise<void> => {
  await endDownloads();
  if ((await resetDatabase()) !== YES) {
    await MessageBox.show(resetText('failed'), 'danger');
    return;
  }
  await MessageBox.show(currentLanguage.language().reset_done, 'success');
  await restartApp();
};
