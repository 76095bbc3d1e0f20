import { YES } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { restartApp } from '@/platform/restart';
import { withoutDownloads } from '@/server/sync/work';
import { resetDatabase } from '@/storage/delete/resetDatabase';
import { resetText } from './resetTexts';

/** Deletes the data of all companies and restarts the app, or reports that it failed. */
export const resetApp = (): Promise<void> =>
  withoutDownloads(async () => {
    if ((await resetDatabase()) !== YES) return tell(resetText('failed'), 'danger');
    await tell(currentLanguage.language().reset_done);
    await restartApp();
  });
