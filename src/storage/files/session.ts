import * as keys from '@/foundation/constants/keys';
import { YES } from '@/foundation/constants/values';
import { dropNotices } from '@/foundation/state/notices';
import { deviceStore } from '@/platform/deviceStore';
import { prefRow, prefText, storeRows } from '../access/preferenceRows';
import type { CompanyStore } from '../schema/tables';
import { withCompanyDB } from './activeStore';
import {
  activeCompany,
  activeSalesperson,
  addLogin,
  isSamePerson,
  type MultiCompObj,
  storedLogins,
} from './companyList';
import { putDeviceKeysAway, takeDeviceKeys } from './deviceKeysOfPerson';

/**
 * The session of whoever is logged in. The newest login record is its source of truth and is written as one
 * value; device keys and preference rows are copies of it. A login or logout that was interrupted is
 * completed when the app starts, so that two people are never mixed.
 */

type Identity = readonly (readonly [key: string, value: string])[];

const identityOf = (login: MultiCompObj): Identity => [
  [keys.KEY_SALESPERSON_ID, String(login.salespersonID)],
  [keys.KEY_CLIENT, login.salespersonCompany],
  [keys.KEY_USERNAME, login.salespersonUserName],
  [keys.KEY_BOOL_SALESPERSON, login.isSalesperson ?? YES],
  [keys.KEY_ROLE_ID, login.roleId ?? ''],
  [keys.KEY_CUST_CODE, login.customerCode ?? ''],
  [keys.KEY_CUST_NAME, login.customerName ?? ''],
];

const keepInCompany = (db: CompanyStore, login: MultiCompObj): void => {
  const owner = Number.parseInt(String(login.salespersonID), 10);
  const changed = identityOf(login).filter(([key, value]) => prefRow(db, owner, key)?.pref_name !== value);
  storeRows(
    db,
    owner,
    changed.map(([pref_key, pref_name]) => ({ pref_key, pref_name })),
  );
};

const keepOnDevice = (login: MultiCompObj): void => {
  for (const [key, value] of identityOf(login)) {
    if (deviceStore.get(key) !== value) deviceStore.set(key, value);
  }
};

/** Logins of earlier versions lack what the person's preferences still know. */
const completed = (login: MultiCompObj, db: CompanyStore): MultiCompObj => {
  const owner = Number.parseInt(String(login.salespersonID), 10);
  const known = (key: string): string | undefined => prefText(db, owner, key);
  return {
    ...login,
    isSalesperson: login.isSalesperson ?? known(keys.KEY_BOOL_SALESPERSON),
    roleId: login.roleId ?? known(keys.KEY_ROLE_ID),
    customerCode: login.customerCode ?? known(keys.KEY_CUST_CODE),
    customerName: login.customerName ?? known(keys.KEY_CUST_NAME),
  };
};

/**
 * What a login leaves of the sessions in other companies. It may be another person's, so it ends them. Who
 * comes back with his password after that keeps both: he had the other one in his hands.
 */
const sessionsBeside = (login: MultiCompObj): readonly MultiCompObj[] => {
  const logins = storedLogins();
  const isComingBack = logins.some((known) => known.isInterrupted && isSamePerson(known, login));
  if (login.isLoggedIn || isComingBack) return logins;
  return logins.map((known) =>
    known.isLoggedIn ? { ...known, isLoggedIn: false, isInterrupted: true } : known,
  );
};

/** Whoever comes next finds nothing of what he was entering, or was told. */
const putAway = (): void => {
  putDeviceKeysAway();
  dropNotices();
};

/** `isLoggedIn` of the login tells that he goes on without his password. */
export const startSession = (login: MultiCompObj, db: CompanyStore): void => {
  const current = { ...completed(login, db), isLoggedIn: true, isInterrupted: false };
  putAway();
  addLogin(current, sessionsBeside(login));
  keepInCompany(db, current);
  keepOnDevice(current);
  takeDeviceKeys(db, activeSalesperson());
};

const currentLogin = (): MultiCompObj | undefined =>
  storedLogins().find(
    (login) =>
      login.salespersonCompany === activeCompany() && Number(login.salespersonID) === activeSalesperson(),
  );

/** Whoever works here has to log in again before he goes on. */
export const isSessionOver = (): boolean => currentLogin()?.isLoggedIn === false;

/** The company stays, unless another one is given. */
const forgetOnDevice = (company?: string): void => {
  if (company) deviceStore.set(keys.KEY_CLIENT, company);
  for (const [key] of identityOf({} as MultiCompObj)) {
    if (key !== keys.KEY_CLIENT && key !== keys.KEY_ROLE_ID) deviceStore.remove(key);
  }
};

/** The user has to enter his password to come back. */
export const endSession = (): void => {
  const login = currentLogin();
  putAway();
  if (login) addLogin({ ...login, isLoggedIn: false });
  forgetOnDevice();
};

/** Goes over to a company whose user has to log in first. The session in the present company stays open. */
export const requestLogin = (login: MultiCompObj): void => {
  putAway();
  addLogin({ ...login, isLoggedIn: false });
  forgetOnDevice(login.salespersonCompany);
};

/** To be called when the app starts, before anybody asks who is logged in. */
export const restoreSession = async (): Promise<void> => {
  const login = storedLogins().at(-1);
  if (!login) return;
  if (login.isLoggedIn === undefined) {
    const current = currentLogin();
    if (current) addLogin({ ...current, isLoggedIn: true });
  } else if (login.isLoggedIn) {
    keepOnDevice(login);
    await withCompanyDB((db) => keepInCompany(db, login), undefined);
  } else forgetOnDevice(login.salespersonCompany);
};
