import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { forgetUnlisted } from '@/storage/access/refusedLogins';
import { each, from, id, rowOf, text, whole } from '@/storage/access/rows/recordColumns';
import { storeRecords } from '@/storage/access/storeEach';
import { asText, isList, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { Reply } from './writer';

/** The company's logins and the document numbers of each. */

const loginRow = rowOf<'login_table'>({
  loginId: from('login_id', id),
  username: from('login', text),
  ...each(text, 'name', 'email', 'proj_no', 'staff_code'),
  contact_no: from('contact', text),
  // Only the hashes of users of this device are kept, in secure storage.
  password: () => '',
});

const numbersRow = rowOf<'doc_id', 'device_token' | 'server_device_id'>({
  loginId: from('login_id', id),
  ...each(
    text,
    'doc_suffix',
    'so_prefix',
    'inv_prefix',
    'cash_prefix',
    'cn_prefix',
    'co_prefix',
    'qt_prefix',
    'or_prefix',
    'do_prefix',
  ),
});

/** A login created on the device for a customer. */
interface OwnLogin {
  readonly loginId: number;
  readonly name: string;
  readonly username: string;
}

const storeOwnLogins = (db: CompanyStore, logins: readonly OwnLogin[]): YesNo => {
  db.upsert(
    'login_table',
    logins.map((login) => ({ ...login, password: '' })),
  );
  return YES;
};

/**
 * The device continues counting from the first numbers it received. First downloads of other salespeople
 * contain everyone's numbers again, and a lower number would be assigned twice.
 */
const storeNumbers = (db: CompanyStore, list: unknown): void => {
  const isCounting = (row: Row<'doc_id'>): boolean =>
    Object.entries(row).some(([field, value]) => field.endsWith('_prefix') && value);
  const known = new Set(
    db
      .from('doc_id')
      .all()
      .filter(isCounting)
      .map(({ loginId }) => loginId),
  );
  const records = recordsOf(list).filter(({ login_id }) => login_id && !known.has(Number(login_id)));
  storeRecords(db, 'doc_id', records, numbersRow);
};

/** Stores the logins; with `withNumbers`, also their document numbers. */
export const storeLogins = async (
  db: CompanyStore,
  company: string,
  { result }: Reply,
  withNumbers: boolean,
): Promise<YesNo> => {
  const { auth, doc_id } = (isList(result) ? { auth: result } : (result ?? {})) as ServerRecord;
  const logins = recordsOf(auth).filter((record) => record.login);
  db.write(() => {
    if (withNumbers) storeNumbers(db, doc_id);
    storeRecords(db, 'login_table', logins, loginRow);
  });
  await forgetUnlisted(
    company,
    logins.map((login) => ({
      loginId: whole(login, 'login_id'),
      password: asText(login.password),
      role: asText(login.role_id),
    })),
  );
  return YES;
};

export const insertLoginCredential = (
  given: Reply | readonly OwnLogin[],
  withNumbers = false,
): Promise<YesNo> => {
  const company = activeCompany();
  return withCompanyDB<YesNo>(
    (db) =>
      'result' in given
        ? storeLogins(db, company, given, withNumbers)
        : storeOwnLogins(db, given as readonly OwnLogin[]),
    NO,
  );
};

/**
 * Stores the result of registering this device. If that failed, document numbers contain a generated device part.
 */
export const updateDeviceToken = (device: {
  readonly login_id: string | number;
  readonly device_token?: string;
  readonly server_device_id?: string | number;
}): Promise<void> =>
  withCompanyDB((db) => {
    db.upsert('doc_id', {
      loginId: Number.parseInt(String(device.login_id), 10),
      device_token: device.device_token ?? '',
      server_device_id: asText(device.server_device_id),
    });
  }, undefined);
