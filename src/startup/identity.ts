import * as keys from '@/foundation/constants/keys';
import { NO } from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';
import { removeKeys } from '@/storage/access/preferenceRows';
import { withCompanyDB } from '@/storage/files/activeStore';
import {
  activeCompany,
  activeSalesperson,
  isActiveCustomer,
  type MultiCompObj,
  storedLogins,
} from '@/storage/files/companyList';
import { MultiCompany } from '@/storage/files/MultiCompany';
import { endSession, requestLogin } from '@/storage/files/session';
import { Heart } from './Heart';

/** The current user of the device. */

export const isLoggedIn = (): boolean => activeSalesperson() > 0;

/** Customers who order for themselves, as opposed to staff. */
export const isCustomer = isActiveCustomer;

/** Settings are applied again even if the same user logs in. */
const forgetSettings = async (): Promise<void> => {
  await Heart.refresh();
  Heart.resetGlobal();
  runtime.NoStockIcon = NO;
};

/**
 * Makes this login the current one and applies its settings. Returns false and changes nothing if the
 * company's database can't be opened.
 */
export const goOnAs = async (login: MultiCompObj): Promise<boolean> => {
  const companies = MultiCompany.getInstance();
  companies.multiCompObj = login;
  await companies.commit();
  if (activeCompany() !== login.salespersonCompany) return false;
  if (activeSalesperson() !== Number(login.salespersonID)) return false;
  await Heart.refresh();
  return true;
};

/**
 * Switches to another company with the login last used there. If that user has logged out, the login screen
 * asks for the password. Returns false for unknown companies. Call `restart('Login')` afterwards to close the
 * previous company's screens.
 */
export const switchCompany = async (company: string): Promise<boolean> => {
  const code = company.toLowerCase();
  const login = storedLogins().findLast((known) => known.salespersonCompany.toLowerCase() === code);
  if (!login) return false;
  if (login.isLoggedIn) return goOnAs(login);
  requestLogin(login);
  await forgetSettings();
  return true;
};

const OF_THE_PERSON = [keys.KEY_CUST_CODE, keys.KEY_CUST_NAME, keys.KEY_USERNAME, keys.KEY_BOOL_SALESPERSON];

/**
 * Logs out the current user. The company stays selected, and entered data and selected customers are kept for
 * the next login. Call `navigate('Login')` afterwards.
 */
export const logOut = async (): Promise<void> => {
  const removed = [...OF_THE_PERSON, keys.KEY_SAVE_SEARCH];
  await withCompanyDB((db) => removeKeys(db, activeSalesperson(), removed), undefined);
  endSession();
  await forgetSettings();
};
