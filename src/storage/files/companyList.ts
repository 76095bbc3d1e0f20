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

/** The logins stored on this device, oldest first. They also determine which companies have a database. */

export const KEY_LOGINS = '@storedKeyPairValues';

/** A login to a company, stored without its password. */
export interface MultiCompObj {
  readonly lastLoginRecord: null;
  readonly selectedDB: string;
  readonly salespersonID: string | number;
  readonly salespersonUserName: string;
  readonly salespersonCompany: string;
  /**
   * "0" for a customer who orders for themselves. This and the following fields are missing in records of
   * earlier versions.
   */
  readonly isSalesperson?: string;
  readonly roleId?: string;
  readonly customerCode?: string;
  readonly customerName?: string;
  /** Whether the user can continue without a password; unknown in records of earlier versions. */
  readonly isLoggedIn?: boolean;
  /** The user chose to stay logged in while another company is open. */
  readonly staysOpen?: boolean;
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

/** Removes the passwords that earlier versions stored. */
const storeLogins = (logins: readonly MultiCompObj[]): void =>
  deviceStore.set(
    KEY_LOGINS,
    JSON.stringify(logins.map((known) => ({ ...known, salespersonPassword: undefined }))),
  );

/** The user must enter their password to continue. */
export const interruptLogin = (login: MultiCompObj): void =>
  storeLogins(
    storedLogins().map((known) => (isSamePerson(known, login) ? { ...known, isLoggedIn: false } : known)),
  );

/**
 * Keeps only the latest login of each person, as an offline login needs their role. The newest login of all
 * determines who is logged in; everything else follows from it. The others may be another person's, so they
 * need their password again unless they chose to stay logged in.
 */
export const addLogin = (login: MultiCompObj, former = storedLogins()): void => {
  const others = former.filter((known) => !isSamePerson(known, login));
  storeLogins([...others.map((other) => (other.staysOpen ? other : { ...other, isLoggedIn: false })), login]);
};

export const activeCompany = (): string => deviceStore.get(KEY_CLIENT) || NOT_EXIST;

/** -1 before the first login. */
export const activeSalesperson = (): number =>
  Number.parseInt(deviceStore.get(KEY_SALESPERSON_ID) || NOT_EXIST, 10);

export const activeUsername = (): string => deviceStore.get(KEY_USERNAME) ?? '';

/** The back office's number for the role, as text; "" if unknown. */
export const activeRole = (): string => deviceStore.get(KEY_ROLE_ID) ?? '';

/** The code of the customer who is logged in to order; "" for staff, or if nobody is logged in. */
export const activeCustomerCode = (): string => deviceStore.get(KEY_CUST_CODE) ?? '';

/** Whether a customer is logged in, as opposed to staff. */
export const isActiveCustomer = (): boolean => deviceStore.get(KEY_BOOL_SALESPERSON) === NO;

/** The company's database file. Once logins are stored, unknown codes use the default file. */
export const fileOf = (company: string): string => {
  const logins = storedLogins();
  if (logins.length === 0) return companyFile(company);
  return logins.find((login) => login.salespersonCompany === company)?.selectedDB ?? DEFAULT_FILE;
};
