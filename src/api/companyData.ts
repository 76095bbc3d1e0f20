/*
 * Hands data from server replies to the writers that store it in the active company's database.
 * The insert functions defined here pair one writer with its data and leave the rest to
 * intoActiveDB, which resolves to the writer's own answer.
 */
import { NO, type YesNo } from '@/foundation/constants/values';
import {
  type GeneralInfo,
  storeAlerts,
  storeBanners,
  storeBatches,
  storeGeneralInfo,
  storeProjects,
  storeUploadTypes,
} from '@/storage/access/deviceWritersCompany';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';

/** Stores company data from the server. */

export { insertMobileSettings } from '@/storage/access/deviceWritersCompany';

/**
 * A writer runs synchronously and reports its outcome as YesNo.
 */
type Writer<Given = unknown> = (db: CompanyStore, given: Given) => YesNo;

/**
 * NO is the fallback answer given to withCompanyDB.
 */
const intoActiveDB = <Given>(write: Writer<Given>, given: Given): Promise<YesNo> =>
  withCompanyDB((db) => write(db, given), NO);

export const insertGeneralInfo = (reply: GeneralInfo): Promise<YesNo> =>
  intoActiveDB(storeGeneralInfo, reply);

/**
 * Only the list inside result is passed on. It may be absent, in which case storeUploadTypes
 * receives undefined, but result itself must be there.
 */
export const insertSalespersonUploadType = (reply: {
  readonly result: { readonly typeList?: unknown };
}): Promise<YesNo> => intoActiveDB(storeUploadTypes, reply.result.typeList);

export const insertProjectInfo = (projects: unknown): Promise<YesNo> => intoActiveDB(storeProjects, projects);

export const insertBatchInfo = (batches: unknown): Promise<YesNo> => intoActiveDB(storeBatches, batches);

export const insertPromotionAlerts = (alerts: unknown): Promise<YesNo> => intoActiveDB(storeAlerts, alerts);

export const insertPromotionBanners = (banners: unknown): Promise<YesNo> =>
  intoActiveDB(storeBanners, banners);
