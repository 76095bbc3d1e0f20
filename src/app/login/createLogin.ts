import { NO, NO_CUSTOMER } from '@/foundation/constants/values';
import { notify, tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { downloadProgress } from '@/foundation/state/downloadProgress';
import { runtime } from '@/foundation/state/flags';
import { failureText } from '@/foundation/texts/fullDevice';
import { navigate } from '@/navigation/go';
import { readNetworkState } from '@/platform/network';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { logInOnline } from '@/server/action/login';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { canWork, hasCustomers, isFirstDone } from '@/server/sync/firstDownload';
import { type DownloadOptions, NOTHING_MORE } from '@/server/sync/plans';
import type { Progress } from '@/server/sync/steps';
import { AppJson } from '@/startup/AppJson';
import { Heart } from '@/startup/Heart';
import { isCustomer, isLoggedIn, logOut } from '@/startup/identity';
import { forgetLoginPassword } from '@/storage/access/loginPasswords';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { troubleRead } from '@/storage/files/fileTrouble';
import { isSessionOver } from '@/storage/files/session';
import { loadAreas } from '../frame/loadAreas';
import { PushManager } from '../push/PushManager';
import { type Entrance, enterApp } from './enterApp';
import { isDeviceRefused } from './keepInStep';
import { logInOffline } from './logInOffline';
import type { Credentials } from './loginLink';
import { loginTexts } from './loginTexts';
import { noteTry } from './wrongTries';

/** The state of the login screen. */
export type Phase =
  /** The user is logged in, and their screens are about to open. */
  | { readonly at: 'opening'; readonly note?: string }
  /** `isLocked`: the user is logged in, but must confirm their identity. */
  | { readonly at: 'form'; readonly isLocked: boolean }
  | { readonly at: 'busy'; readonly progress?: Progress }
  /** The user chooses what to include in the first download. */
  | { readonly at: 'options' }
  /** Required data is missing. With customers from an earlier download the user can continue anyway. */
  | { readonly at: 'incomplete'; readonly failed: readonly string[]; readonly hasCustomers: boolean };

const AT_START: Progress = { share: 0, name: '', ended: 0, parts: 0 };

const hasConnection = async (): Promise<boolean> => {
  const { isConnected, isInternetReachable } = await readNetworkState();
  return isConnected && isInternetReachable !== false;
};

const tellNoCustomers = (): Promise<void> => {
  const { no_cust_found } = currentLanguage.language();
  return tell(no_cust_found.replace('@salesperson', runtime.username ?? ''), 'warning');
};

const tellMissing = (names: readonly string[]): void => {
  if (names.length === 0) return;
  tell(loginTexts().missingForNow.replace('@names', names.join(', ')), 'warning');
};

/** Logs out when the back office no longer accepts this user on this device, or requires a new login. */
export const leaveDevice = async (): Promise<void> => {
  const reason = isSessionOver() ? loginTexts().changed : currentLanguage.language().no_auth;
  await forgetLoginPassword(activeCompany(), activeSalesperson());
  await logOut();
  navigate('Login');
  tell(reason, 'danger');
};

/** The steps from the login screen into the app. */
export const createLogin = (show: (phase: Phase) => void) => {
  /** Unknown after a restart, even if a download had begun. */
  let chosen: DownloadOptions | undefined;

  const showForm = (): void => show({ at: 'form', isLocked: isLoggedIn() });

  const showIncomplete = async (failed: readonly string[]): Promise<void> =>
    show({ at: 'incomplete', failed, hasCustomers: await hasCustomers() });

  const refuse = (reason: string): void => {
    showForm();
    tell(reason, 'danger');
  };

  /** Shows the form again if a step fails, for example on a full device. */
  const orRefuse =
    <Given extends unknown[]>(work: (...given: Given) => Promise<void>) =>
    (...given: Given): Promise<void> =>
      work(...given).catch((error) => {
        report(error, 'logging in');
        refuse(failureText(error));
      });

  const enter = async (entrance: Entrance = {}): Promise<void> => {
    if (!(await loadAreas())) return refuse(currentLanguage.language().internet_req);
    const hasEntered = await enterApp(entrance, (note) => show({ at: 'opening', note }));
    if (!hasEntered) showForm();
  };

  const enterAgain = async (): Promise<void> => {
    await enter();
    // With a connection, a download of the missing data is already running.
    if (!(await hasConnection())) tellMissing(await DownloadManager.namesOfMissing());
  };

  const download = async (): Promise<void> => {
    const showProgress = (progress: Progress) => show({ at: 'busy', progress });
    // The progress view includes the cancel button, so it is shown before the first reply.
    if (!(await isFirstDone())) showProgress(AT_START);
    const { answer, isFirst, failed } = isCustomer()
      ? await DownloadManager.handleSelfOrderDownload(showProgress)
      : await DownloadManager.handleDownload(chosen ?? NOTHING_MORE, showProgress);
    if (answer === NO) return showIncomplete(failed);
    if (answer === NO_CUSTOMER) {
      const { downloading_cust_for } = currentLanguage.language();
      tell(`${downloading_cust_for} ${runtime.username}`, 'warning');
      await DownloadManager.updateCustomerList(showProgress);
      if (!(await hasCustomers())) await tellNoCustomers();
    }
    // A browser may still be writing. The storage layer reports errors itself.
    if (isFirst) await flush().catch(() => {});
    if (isFirst && (await isDeviceRefused())) {
      await leaveDevice();
      return showForm();
    }
    tellMissing(failed);
    await enter({ isFirst, skipsProof: !isFirst && !isCustomer() });
  };

  /** For users whose data may not have been downloaded yet. */
  const prepare = async (): Promise<void> => {
    if (await isFirstDone()) return download();
    if (!(await hasConnection())) return showIncomplete(await DownloadManager.namesOfMissing());
    if (isCustomer()) return download();
    show({ at: 'options' });
  };

  const workOffline = async (credentials: Credentials, isUnanswered = false): Promise<void> => {
    const reason = await logInOffline(credentials, isUnanswered ? 'unknownNow' : 'unknownHere');
    if (reason) return refuse(reason);
    if (await canWork()) {
      if (!isCustomer() && !(await hasCustomers())) await tellNoCustomers();
      await enterAgain();
    } else await prepare();
    if (isUnanswered) notify(loginTexts().worksOffline, { tone: 'info' });
  };

  return {
    /** Continues the session of a user who is still logged in. */
    open: async (): Promise<void> => {
      if (!isLoggedIn()) return showForm();
      show({ at: 'opening' });
      // A download can't repair a damaged database; the user is asked separately what to do.
      if (!(await withCompanyDB(() => true, false))) return show({ at: 'form', isLocked: false });
      await troubleRead();
      await ((await canWork()) ? enterAgain() : prepare());
    },

    logIn: orRefuse(async (credentials: Credentials): Promise<void> => {
      show({ at: 'busy' });
      chosen = undefined;
      downloadProgress._resetDownload();
      if (!(await hasConnection())) return workOffline(credentials);
      const outcome = await logInOnline({
        username: credentials.username.toLowerCase(),
        password: credentials.password,
        token: await PushManager.playerId(),
        packageVersion: AppJson.version,
      });
      if ('reason' in outcome) {
        return outcome.isUnanswered ? workOffline(credentials, true) : refuse(outcome.reason);
      }
      noteTry(credentials.username, true);
      await Heart.refresh();
      await prepare();
    }),

    /** Runs or repeats the first download. */
    download: orRefuse(async (options: DownloadOptions | undefined = chosen): Promise<void> => {
      chosen = options;
      show({ at: 'busy' });
      await (chosen ? download() : prepare());
    }),

    stopDownload: DownloadManager.stopFirst,

    /** For users who confirm their identity, or continue despite missing data. */
    enter: (): Promise<void> => enter(),

    giveUp: async (): Promise<void> => {
      await logOut();
      showForm();
    },
  };
};
