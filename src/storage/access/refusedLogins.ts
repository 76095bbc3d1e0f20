import { NO } from '@/foundation/constants/values';
import { interruptLogin, storedLogins } from '../files/companyList';
import {
  forgetLoginPassword,
  hasListingChanged,
  hasLoginPassword,
  isLoginPassword,
  type Listing,
} from './loginPasswords';

/**
 * Removes the offline login of people whom the back office no longer accepts. They must log in online again.
 */

interface Credentials {
  readonly username: string;
  readonly password: string;
}

/** Called when the back office rejects a login. A mistyped password changes nothing. */
export const forgetRefused = async ({ username, password }: Credentials): Promise<void> => {
  for (const login of storedLogins()) {
    const { salespersonCompany: company, salespersonID, salespersonUserName: name } = login;
    if (name.toLowerCase() !== username.toLowerCase()) continue;
    const id = Number(salespersonID);
    if (await isLoginPassword(company, id, password)) await forgetLoginPassword(company, id);
  }
};

interface ListedLogin extends Listing {
  readonly loginId: number;
}

/**
 * Requires an online login from staff who were taken off the company's list, or whose password or role has
 * changed there. Their data stays on the device.
 */
export const forgetUnlisted = async (company: string, listed: readonly ListedLogin[]): Promise<void> => {
  if (listed.length === 0) return;
  for (const login of storedLogins()) {
    const id = Number(login.salespersonID);
    const isStaff = login.salespersonCompany === company && login.isSalesperson !== NO;
    if (!isStaff || !(await hasLoginPassword(company, id))) continue;
    const now = listed.find(({ loginId }) => loginId === id);
    if (!(await hasListingChanged(company, id, now))) continue;
    await forgetLoginPassword(company, id);
    interruptLogin(login);
  }
};
