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

/** Who works on this device. */

export const isLoggedIn = (): boolean => activeSalesperson() > 0;

/** Somebody who orders for himself, not one of the staff. */
export const isCustomer = isActiveCustomer;

/** So that they start anew even for the same person. */
const forgetSettings = async (): Promise<void> => {
  await Heart.refresh();
  Heart.resetGlobal();
  runtime.NoStockIcon = NO;
};

/**
 * Makes the person of a login the one who works here, with all that belongs to him and his company.
 * Answers false, and everything stays as it was, when the company's data can't be opened.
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
 * Goes over to another company, as the person who logged in there last; when he has logged out since, the
 * login screen asks for his password. The screens of the former one are to be closed then: `restart('Login')`.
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
 * Nobody is logged in afterwards. The company stays, and what the person has entered, with the customers
 * that he chose for it, waits for him. `navigate('Login')` follows.
 */
export const logOut = async (): Promise<void> => {
  const removed = [...OF_THE_PERSON, keys.KEY_SAVE_SEARCH];
  await withCompanyDB((db) => removeKeys(db, activeSalesperson(), removed), undefined);
  endSession();
  await forgetSettings();
};
