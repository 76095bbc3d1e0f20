import { ask, choose, tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { failureText } from '@/foundation/texts/fullDevice';
import { navigate, restart } from '@/navigation/go';
import { unsentAtLogout } from '@/outbox/listUnsent';
import { report } from '@/platform/report';
import { isLoggedIn, logOut, switchCompany } from '@/startup/identity';
import { activeCompany } from '@/storage/files/companyList';
import { MultiCompany } from '@/storage/files/MultiCompany';
import { loginTexts } from '../login/loginTexts';

/** Switching to another company, and logging out. */

export const showCompanies = async (): Promise<void> => {
  const { err_msg } = currentLanguage.language();
  const codes = await MultiCompany.getInstance().getCompanyList();
  const names = [...new Set(codes.map((code) => code.toUpperCase()))];
  const chosen = await choose(
    'VTv2',
    names.map((text) => ({ text, isCurrent: text === activeCompany().toUpperCase() })),
  );
  if (!chosen || chosen.text === activeCompany().toUpperCase()) return;
  if (!(await switchCompany(chosen.text))) {
    tell(`${chosen.text}: ${err_msg}`, 'danger');
    return;
  }
  restart('Login');
  if (!isLoggedIn()) tell(loginTexts().loggedOut.replace('@company', chosen.text), 'warning');
};

export const logout = async (): Promise<void> => {
  const { proceed_logout, yes, no } = currentLanguage.language();
  const question = [await unsentAtLogout(), proceed_logout].filter(Boolean).join('\n\n');
  if (!(await ask(question, { yes, no }))) return;
  try {
    await logOut();
  } catch (error) {
    report(error, 'logging out');
    return tell(failureText(error), 'danger');
  }
  navigate('Login');
};
