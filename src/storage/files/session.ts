import * as keys from '@/foundation/constants/keys';
import { YES } from '@/foundation/constants/values';
import { dropNotices } from '@/foundation/state/notices';
import { deviceStore } from '@/platform/deviceStore';
import { prefText, rowsAmong, storeRows } from '../access/preferenceRows';
import type { CompanyStore } from '../schema/tables';
import { withCompanyDB } from './activeStore';
import { activeCompany, activeSalesperson, addLogin, type MultiCompObj, storedLogins } from './companyList';
import { putDeviceKeysAway, takeDeviceKeys } from './deviceKeysOfPerson';

/**
 * Login sessions. The newest login record is the source of truth and is written as one value; device keys and
 * preference rows are copies of it. An interrupted login or logout is completed at the next start, so that
 * the data of two people never mixes.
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
  const identity = identityOf(login);
  const rows = rowsAmong(
    db,
    owner,
    identity.map(([key]) => key),
  );
  const stored = new Map(rows.map((row) => [row.pref_key, row.pref_name]));
  const changed = identity.filter(([key, value]) => stored.get(key) !== value);
  if (changed.length === 0) return;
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

/** Fills in the fields that logins of earlier versions lack from the person's preferences. */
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

/** Hides the user's work in progress and notices from the next user. */
const putAway = (): void => {
  putDeviceKeysAway();
  dropNotices();
};

/** If `login.isLoggedIn` is set, the user continues without a password. */
export const startSession = (login: MultiCompObj, db: CompanyStore): void => {
  const staysOpen = login.isLoggedIn === true && login.staysOpen;
  const current = { ...completed(login, db), isLoggedIn: true, staysOpen };
  putAway();
  addLogin(current);
  keepInCompany(db, current);
  keepOnDevice(current);
  takeDeviceKeys(db, activeSalesperson());
};

const currentLogin = (): MultiCompObj | undefined =>
  storedLogins().find(
    (login) =>
      login.salespersonCompany === activeCompany() && Number(login.salespersonID) === activeSalesperson(),
  );

/** Whether the current user must log in again. */
export const isSessionOver = (): boolean => currentLogin()?.isLoggedIn === false;

/** Keeps the company, unless another one is given. */
const forgetOnDevice = (company?: string): void => {
  if (company) deviceStore.set(keys.KEY_CLIENT, company);
  for (const [key] of identityOf({} as MultiCompObj)) {
    if (key !== keys.KEY_CLIENT && key !== keys.KEY_ROLE_ID) deviceStore.remove(key);
  }
};

/** Whether the current user can return from another company without a password. */
export const staysLoggedIn = (): boolean => currentLogin()?.staysOpen === true;

export const stayLoggedIn = (): void => {
  const login = currentLogin();
  if (login) addLogin({ ...login, staysOpen: true });
};

/** Logs out of all companies; the user needs their passwords to return. */
export const endSession = (): void => {
  const login = currentLogin();
  putAway();
  const others = storedLogins().map((known) => ({ ...known, staysOpen: false }));
  if (login) addLogin({ ...login, isLoggedIn: false, staysOpen: false }, others);
  forgetOnDevice();
};

/** Switches to a company whose user must log in first. */
export const requestLogin = (login: MultiCompObj): void => {
  putAway();
  addLogin({ ...login, isLoggedIn: false });
  forgetOnDevice(login.salespersonCompany);
};

/** Must be called at start, before anything reads the current user. */
export const restoreSession = async (): Promise<void> => {
  const login = storedLogins().at(-1);
  if (!login) return;
  if (login.isLoggedIn === undefined) {
    const current = currentLogin();
    if (current) addLogin({ ...current, isLoggedIn: true });
  } else if (login.isLoggedIn) {
    // Earlier versions kept other people's sessions open.
    addLogin(login);
    keepOnDevice(login);
    await withCompanyDB((db) => keepInCompany(db, login), undefined);
  } else forgetOnDevice(login.salespersonCompany);
};
