import { NO, YES } from '@/foundation/constants/flags';
import { sqlDateToDate } from '@/foundation/helper/dates';
import { withActiveDB } from '../files/activeStore';
import type { Draft, TableName } from '../schema/tables';
import { storeEach } from './storeEach';
import { asText, recordsOf, type ServerRecord, toRow } from './toRow';

/** What the back office says about the company, stored as its replies bring it. */

type Answer = Promise<typeof YES | typeof NO>;

/**
 * Stores what `rowOf` makes of each record; nothing of those that it passes over. `NO` when there is no
 * list or a record of it was refused; the others are stored all the same.
 */
const storeList = <T extends TableName>(
  table: T,
  list: unknown,
  rowOf: (record: ServerRecord) => Draft<T> | undefined,
): Answer =>
  withActiveDB<typeof YES | typeof NO>((db) => {
    const rows = recordsOf(list).flatMap((record) => rowOf(record) ?? []);
    return Array.isArray(list) && storeEach(db, table, rows) ? YES : NO;
  }, NO);

/** The fields of the stored row, with what the server calls them. */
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

/** The company's one row of general information, with the document headers and footers that hold now. */
export const insertGeneralInfo = (reply: {
  readonly result: ServerRecord;
  readonly extraHeaderFooter?: unknown;
}): Answer =>
  withActiveDB<typeof YES | typeof NO>((db) => {
    const { result, extraHeaderFooter = result.extraHeaderFooter } = reply;
    const texts = Object.entries(GENERAL_INFO).map(([field, name]) => [field, asText(result[name])]);
    db.upsert('generalInfo_table', {
      ...Object.fromEntries(texts),
      id: 0,
      extraHeaderFooter: recordsOf(extraHeaderFooter).map((entry) => toRow('pdf_header_footer', entry)),
    });
    return YES;
  }, NO);

export const insertMobileSettings = (reply: { readonly result: { readonly moduleList?: unknown } }): Answer =>
  storeList('setting_table', reply.result.moduleList, ({ module, status }) =>
    // A switch without a state must not overwrite the one that is stored.
    status === null || status === undefined
      ? undefined
      : { module: asText(module), switch: asText(status), setting: -1 },
  );

export const insertSalespersonUploadType = (reply: {
  readonly result: { readonly typeList?: unknown };
}): Answer =>
  storeList('salesperson_upload_type', reply.result.typeList, (type) =>
    toRow('salesperson_upload_type', type),
  );

export const insertProjectInfo = (projects: unknown): Answer =>
  storeList('project_info', projects, (project) => toRow('project_info', project));

export const insertBatchInfo = (batches: unknown): Answer =>
  storeList('batch_info', batches, (batch) => (batch.id ? toRow('batch_info', batch) : undefined));

const validity = (record: ServerRecord): { date_from: Date; date_to: Date } => ({
  date_from: sqlDateToDate(asText(record.date_from)),
  date_to: sqlDateToDate(asText(record.date_to)),
});

export const insertPromotionAlerts = (alerts: unknown): Answer =>
  storeList('user_promo_alert', alerts, (alert) => toRow('user_promo_alert', alert, validity(alert)));

export const insertPromotionBanners = (banners: unknown): Answer =>
  storeList('user_promo_banner', banners, (banner) => toRow('user_promo_banner', banner, validity(banner)));
