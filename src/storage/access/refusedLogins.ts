import { NO } from '@/foundation/constants/values';
import { interruptLogin, storedLogins } from '../files/companyList';
import { forgetLoginPassword, hasLoginPassword, isLoginPassword } from './loginPasswords';

/** Whom the back office refuses, he can't log in without a connection either, until it lets him in again. */

interface Credentials {
  readonly username: string;
  readonly password: string;
}

/** The back office did not take what opens the app here. A mistyped password changes nothing. */
export const forgetRefused = async ({ username, password }: Credentials): Promise<void> => {
  for (const login of storedLogins()) {
    const { salespersonCompany: company, salespersonID, salespersonUserName: name } = login;
    if (name.toLowerCase() !== username.toLowerCase()) continue;
    const id = Number(salespersonID);
    if (await isLoginPassword(company, id, password)) await forgetLoginPassword(company, id);
  }
};

interface ListedLogin {
  readonly loginId: number;
  /** "" where the list has none; so is the role. */
  readonly password: string;
  readonly role: string;
}

/**
 * The company's list lacks somebody of the staff who worked here, or has another password or role for him: he has to
 * log in online again. What he entered stays.
 */
export const forgetUnlisted = async (company: string, listed: readonly ListedLogin[]): Promise<void> => {
  if (listed.length === 0) return;
  for (const login of storedLogins()) {
    const id = Number(login.salespersonID);
    const isStaff = login.salespersonCompany === company && login.isSalesperson !== NO;
    if (!isStaff || !(await hasLoginPassword(company, id))) continue;
    const now = listed.find(({ loginId }) => loginId === id);
    const hasSameRole = !now?.role || !login.roleId || now.role === login.roleId;
    const isSame = now && (!now.password || (await isLoginPassword(company, id, now.password)));
    if (isSame && hasSameRole) continue;
    await forgetLoginPassword(company, id);
    interruptLogin(login);
  }
};
