import { module_names } from '@/foundation/constants/keys';
import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { sqlDateToDate } from '@/foundation/helper/dates';
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Draft, TableName } from '../schema/tables';
import { replaceSettings, settingsOf } from './settingsOfPerson';
import { storeEach } from './storeEach';
import { asText, isList, recordsOf, type ServerRecord, toRow } from './toRow';

/**
 * Stores company data as the back office sends it: `store…` writes to the given database, `insert…` to the
 * active one.
 */

type Writer<Given = unknown> = (db: CompanyStore, given: Given) => YesNo;

/**
 * Stores the row that `rowOf` returns for each record, if any. Returns `NO` if the list is missing or a
 * record was rejected; the others are still stored.
 */
const listWriter =
  <T extends TableName>(table: T, rowOf: (record: ServerRecord) => Draft<T> | undefined): Writer =>
  (db, list) => {
    const rows = recordsOf(list).flatMap((record) => rowOf(record) ?? []);
    return isList(list) && storeEach(db, table, rows) ? YES : NO;
  };

/** Stored fields and their names in server records. */
const GENERAL_INFO = {
  newUpdateInfo: 'newupdate_info',
  userUpdateInfo: 'userguide_info',
  transactionInfo: 'termsconditions_info',
  aboutUs: 'aboutus_info',
  ipadGeneralInfoLastUpdate: 'generalinfo_lastupdate',
  ipadProductLastUpdate: 'product_lastupdate',
  currency: 'currency',
  color_code: 'color_code',
  logo_path: 'logo_URL',
  pdf_header: 'PO_header_URL',
  pdf_footer: 'PO_footer_URL',
  noProductImg: 'noProductImg',
  noCategoryImg: 'noCategoryImg',
} as const;

export interface GeneralInfo {
  readonly result: ServerRecord;
  readonly extraHeaderFooter?: unknown;
}

/** Replaces the company's general information and its document headers and footers. */
export const storeGeneralInfo: Writer<GeneralInfo> = (db, { result, extraHeaderFooter }) => {
  const texts = Object.entries(GENERAL_INFO).map(([field, name]) => [field, asText(result[name])]);
  db.upsert('generalInfo_table', {
    ...Object.fromEntries(texts),
    id: 0,
    extraHeaderFooter: recordsOf(extraHeaderFooter ?? result.extraHeaderFooter).map((entry) =>
      toRow('pdf_header_footer', entry),
    ),
  });
  return YES;
};

/** Settings that some servers only return by REST. */
const SENT_APART: readonly string[] = Object.values(module_names);

/**
 * Replaces the user's settings, as the server always sends the complete list. An empty or missing list
 * changes nothing, and a setting without a status keeps the stored one.
 */
export const storeSettings = (db: CompanyStore, list: unknown, owner: number): YesNo => {
  const given = recordsOf(list).map(({ module, status }) => ({ module: asText(module), status }));
  if (given.length > 0) {
    const listed = new Set([...SENT_APART, ...given.map(({ module }) => module)]);
    const known = settingsOf(db, owner).filter(({ module }) => listed.has(module));
    const settings = new Map(known.map((setting) => [setting.module, setting]));
    for (const { module, status } of given) {
      if (status === null || status === undefined) continue;
      settings.set(module, { module, switch: asText(status), setting: -1 });
    }
    replaceSettings(db, owner, [...settings.values()]);
  }
  return isList(list) ? YES : NO;
};

export const storeUploadTypes = listWriter('salesperson_upload_type', (type) =>
  toRow('salesperson_upload_type', type),
);

export const storeProjects = listWriter('project_info', (project) => toRow('project_info', project));

export const storeBatches = listWriter('batch_info', (batch) =>
  batch.id ? toRow('batch_info', batch) : undefined,
);

const validity = (record: ServerRecord): { date_from: Date; date_to: Date } => ({
  date_from: sqlDateToDate(asText(record.date_from)),
  date_to: sqlDateToDate(asText(record.date_to)),
});

export const storeAlerts = listWriter('user_promo_alert', (alert) =>
  toRow('user_promo_alert', alert, validity(alert)),
);

export const storeBanners = listWriter('user_promo_banner', (banner) =>
  toRow('user_promo_banner', banner, validity(banner)),
);

export const insertMobileSettings = (reply: {
  readonly result: { readonly moduleList?: unknown };
}): Promise<YesNo> => {
  const owner = activeSalesperson();
  return withCompanyDB((db) => storeSettings(db, reply.result.moduleList, owner), NO);
};
