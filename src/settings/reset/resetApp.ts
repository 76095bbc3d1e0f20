import { YES } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { restartApp } from '@/platform/restart';
import { withoutDownloads } from '@/server/sync/work';
import { resetDatabase } from '@/storage/delete/resetDatabase';
import { resetText } from './resetTexts';

/** Empties the data of all companies and starts the app anew, or says that it could not. */
export const resetApp = (): Promise<void> =>
  withoutDownloads(async () => {
    if ((await resetDatabase()) !== YES) return tell(resetText('failed'), 'danger');
    await tell(currentLanguage.language().reset_done);
    await restartApp();
  });
