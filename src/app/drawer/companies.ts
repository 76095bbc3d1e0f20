/*
 * Runs the two ways out of a company's session, each as a chain of questions that the user can
 * stop. Both ask `mayLeaveAll` before anything is changed, so that open work is not lost unasked.
 * The screen moves to the login only after the switch or logout has succeeded.
 */
import { ask, choose, tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { failureText } from '@/foundation/texts/fullDevice';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { navigate, restart } from '@/navigation/go';
import { mayLeaveAll } from '@/navigation/useAskOnLeaving';
import { unsentAtLogout } from '@/outbox/listUnsent';
import { report } from '@/platform/report';
import { isLoggedIn, logOut, switchCompany } from '@/startup/identity';
import { activeCompany, activeUsername } from '@/storage/files/companyList';
import { MultiCompany } from '@/storage/files/MultiCompany';
import { stayLoggedIn, staysLoggedIn } from '@/storage/files/session';
import { loginTexts } from '../login/loginTexts';

/** Switching to another company, and logging out. */

const say = ownTexts({
  en: {
    stay: 'Stay logged in to @company as @user? Whoever uses this device can then switch back without a password.',
    yes: 'STAY LOGGED IN',
    no: 'NO',
  },
  zh: {
    stay: '要以 @user 的身份保持登录 @company 吗？之后任何使用此设备的人无需密码即可切换回来。',
    yes: '保持登录',
    no: '不用',
  },
});

/** Only the user knows whether the phone is handed on. */
const askToStay = async (): Promise<void> => {
  // Nothing to ask if the choice was made before. Answering no does not stop the switch; it just
  // leaves the session unmarked.
  if (staysLoggedIn()) return;
  const question = say('stay', { company: activeCompany().toUpperCase(), user: activeUsername() });
  if (await ask(question, { yes: say('yes'), no: say('no') })) stayLoggedIn();
};

export const showCompanies = async (): Promise<void> => {
  const { err_msg } = currentLanguage.language();
  const codes = await MultiCompany.getInstance().getCompanyList();
  // Codes that differ only in case count as one company: 'abc' and 'ABC' give a single 'ABC'.
  const names = [...new Set(codes.map((code) => code.toUpperCase()))];
  const chosen = await choose(
    'VTv2',
    names.map((text) => ({ text, isCurrent: text === activeCompany().toUpperCase() })),
  );
  // Dismissing the list or picking the current company ends here, before any further question.
  if (!chosen || chosen.text === activeCompany().toUpperCase()) return;
  if (!(await mayLeaveAll())) return;
  // Must come before `switchCompany`, because the question names the active company and user,
  // which are still the old ones here.
  await askToStay();
  if (!(await switchCompany(chosen.text))) {
    tell(`${chosen.text}: ${err_msg}`, 'danger');
    return;
  }
  restart('Login');
  // The switch can succeed without a login in the new company. The warning then explains why the
  // login screen stays.
  if (!isLoggedIn()) tell(loginTexts().loggedOut.replace('@company', chosen.text), 'warning');
};

export const logout = async (): Promise<void> => {
  const { proceed_logout, yes, no } = currentLanguage.language();
  // With nothing unsent, `filter` drops the empty part and just the usual question remains.
  // Otherwise the notice comes first, followed by a blank line.
  const question = [await unsentAtLogout(), proceed_logout].filter(Boolean).join('\n\n');
  if (!(await ask(question, { yes, no })) || !(await mayLeaveAll())) return;
  try {
    await logOut();
  } catch (error) {
    report(error, 'logging out');
    // Returns without navigating, so after a failed logout the user stays on the current screen
    // and can try again.
    return tell(failureText(error), 'danger');
  }
  navigate('Login');
};
