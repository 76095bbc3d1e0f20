import { YES } from '@/foundation/constants/flags';
import * as keys from '@/foundation/constants/keys';
import { deviceStore } from '@/platform/deviceStore';
import { prefRow, storeRows } from '../access/preferenceRows';
import type { CompanyStore } from '../schema/tables';
import { withActiveDB } from './activeStore';
import { activeCompany, activeSalesperson, addLogin, type MultiCompObj, storedLogins } from './companyList';
import { putDeviceKeysAway, takeDeviceKeys } from './deviceKeysOfPerson';

/**
 * Who works on this device. The newest login says it, and is written as one value; the device's keys and
 * the company's rows repeat it. An app that was closed halfway through a login or logout finishes it when
 * it starts, so that two people are never mixed.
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
  const known = (key: string): string | undefined => prefRow(db, owner, key)?.pref_name ?? undefined;
  return {
    ...login,
    isSalesperson: login.isSalesperson ?? known(keys.KEY_BOOL_SALESPERSON),
    roleId: login.roleId ?? known(keys.KEY_ROLE_ID),
    customerCode: login.customerCode ?? known(keys.KEY_CUST_CODE),
    customerName: login.customerName ?? known(keys.KEY_CUST_NAME),
  };
};

export const beginWork = (login: MultiCompObj, db: CompanyStore): void => {
  const working = { ...completed(login, db), isLoggedIn: true };
  putDeviceKeysAway();
  addLogin(working);
  keepInCompany(db, working);
  keepOnDevice(working);
  takeDeviceKeys(db, activeSalesperson());
};

/** Of whoever is logged in. */
const workingLogin = (): MultiCompObj | undefined =>
  storedLogins().find(
    (login) =>
      login.salespersonCompany === activeCompany() && Number(login.salespersonID) === activeSalesperson(),
  );

/** The company stays the one that this device works for. */
const forgetOnDevice = (company: string): void => {
  deviceStore.set(keys.KEY_CLIENT, company);
  for (const [key] of identityOf({} as MultiCompObj)) {
    if (key !== keys.KEY_CLIENT && key !== keys.KEY_ROLE_ID) deviceStore.remove(key);
  }
};

/** Whoever is logged in comes back with his password only. */
export const endWork = (): void => {
  const login = workingLogin();
  putDeviceKeysAway();
  if (login) addLogin({ ...login, isLoggedIn: false });
  forgetOnDevice(activeCompany());
};

/** Stands before a company that nobody is logged in to; he who is at work in another one still is there. */
export const awaitLogin = (login: MultiCompObj): void => {
  putDeviceKeysAway();
  addLogin({ ...login, isLoggedIn: false });
  forgetOnDevice(login.salespersonCompany);
};

/** When the app starts. */
export const resumeWork = async (): Promise<void> => {
  const login = storedLogins().at(-1);
  if (!login) return;
  if (login.isLoggedIn === undefined) {
    const working = workingLogin();
    if (working) addLogin({ ...working, isLoggedIn: true });
  } else if (login.isLoggedIn) {
    keepOnDevice(login);
    await withActiveDB((db) => keepInCompany(db, login), undefined);
  } else forgetOnDevice(login.salespersonCompany);
};
