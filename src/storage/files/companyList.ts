import {
  KEY_BOOL_SALESPERSON,
  KEY_CLIENT,
  KEY_CUST_CODE,
  KEY_ROLE_ID,
  KEY_SALESPERSON_ID,
  KEY_USERNAME,
} from '@/foundation/constants/keys';
import { DB_EXT, DEFAULT_DB, NO, NOT_EXIST } from '@/foundation/constants/values';
import { deviceStore } from '@/platform/deviceStore';

/** The logins that this device remembers, oldest first; they tell which companies have a database here. */

export const KEY_LOGINS = '@storedKeyPairValues';

/** One login to a company. Its password is kept nowhere: nobody asks for it again. */
export interface MultiCompObj {
  readonly lastLoginRecord: null;
  /** The company's database file. */
  readonly selectedDB: string;
  readonly salespersonID: string | number;
  readonly salespersonUserName: string;
  readonly salespersonCompany: string;
  /** "0": a customer who orders for himself. Records of earlier versions lack this and what follows. */
  readonly isSalesperson?: string;
  readonly roleId?: string;
  readonly customerCode?: string;
  readonly customerName?: string;
  /** Whether he goes on without his password. Of records of earlier versions nobody knows. */
  readonly isLoggedIn?: boolean;
  /** Another login ended his session; he did not log out himself. */
  readonly isInterrupted?: boolean;
}

export const DEFAULT_FILE = DEFAULT_DB + DB_EXT;

export const companyFile = (company: string): string => (company || DEFAULT_DB) + DB_EXT;

const isLogin = (record: unknown): record is MultiCompObj =>
  typeof record === 'object' &&
  record !== null &&
  'selectedDB' in record &&
  typeof record.selectedDB === 'string' &&
  'salespersonCompany' in record &&
  typeof record.salespersonCompany === 'string';

const parse = (text: string | null): readonly MultiCompObj[] => {
  try {
    const list: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(list) ? list.filter(isLogin) : [];
  } catch {
    return [];
  }
};

let lastText: string | null = null;
let lastLogins: readonly MultiCompObj[] = [];

/** Empty when none is stored. */
export const storedLogins = (): readonly MultiCompObj[] => {
  const text = deviceStore.get(KEY_LOGINS);
  if (text !== lastText) {
    lastText = text;
    lastLogins = parse(text);
  }
  return lastLogins;
};

export const newestLogin = (company: string): MultiCompObj | undefined =>
  storedLogins().findLast((login) => login.salespersonCompany === company);

export const isSamePerson = (one: MultiCompObj, other: MultiCompObj): boolean =>
  one.salespersonCompany === other.salespersonCompany &&
  String(one.salespersonID) === String(other.salespersonID);

/** Records of earlier versions held the password. */
const storeLogins = (logins: readonly MultiCompObj[]): void =>
  deviceStore.set(
    KEY_LOGINS,
    JSON.stringify(logins.map((known) => ({ ...known, salespersonPassword: undefined }))),
  );

/** The person has to enter his password to go on. */
export const interruptLogin = (login: MultiCompObj): void =>
  storeLogins(
    storedLogins().map((known) => (isSamePerson(known, login) ? { ...known, isLoggedIn: false } : known)),
  );

/**
 * Only the last login of each person is kept: it tells what he is when he logs in without a connection.
 * The newest of all says who works on this device, or that nobody does: everything else follows from it.
 */
export const addLogin = (login: MultiCompObj, former = storedLogins()): void => {
  storeLogins([...former.filter((known) => !isSamePerson(known, login)), login]);
};

export const activeCompany = (): string => deviceStore.get(KEY_CLIENT) || NOT_EXIST;

/** -1 before anybody logged in. */
export const activeSalesperson = (): number =>
  Number.parseInt(deviceStore.get(KEY_SALESPERSON_ID) || NOT_EXIST, 10);

export const activeUsername = (): string => deviceStore.get(KEY_USERNAME) ?? '';

/** The number that the back office gives the role, as text; "" while it isn't known. */
export const activeRole = (): string => deviceStore.get(KEY_ROLE_ID) ?? '';

/** The code of the customer who orders for himself; "" while nobody, or one of the staff, is logged in. */
export const activeCustomerCode = (): string => deviceStore.get(KEY_CUST_CODE) ?? '';

/** Whether a customer who orders for himself is logged in, and nobody of the staff. */
export const isActiveCustomer = (): boolean => deviceStore.get(KEY_BOOL_SALESPERSON) === NO;

/** The database file that belongs to a company code; with logins stored, an unknown code has the default file. */
export const fileOf = (company: string): string => {
  const logins = storedLogins();
  if (logins.length === 0) return companyFile(company);
  return logins.find((login) => login.salespersonCompany === company)?.selectedDB ?? DEFAULT_FILE;
};
