/*
 * Defines how the company's details, logins, warehouses, settings, projects, batches and
 * promotions are downloaded. In each data set, `request` fetches a reply, `rowsIn` turns it into
 * rows, and `store` writes those rows. For `rowsIn`, an empty list means that there is nothing to
 * store, while `undefined` marks the reply as invalid. Where a writer needs the whole reply or
 * list, `rowsIn` wraps it in a single row, which `store` unwraps again.
 */
import {
  NO_CAT_IMG_LINK,
  NO_PROD_IMG_LINK,
  REQ_GENERAL_INFO,
  REQ_MOBILE_SETTING,
  REQ_SALESPERSON_UPLOAD_TYPE,
  REQ_SALESPERSONLIST,
  REQ_USER_PROMO_ALERT,
  REQ_USER_PROMO_BANNER,
  REQ_WAREHOUSE,
  wv_GetBatchInfo,
  wv_GetProjectInfo,
} from '@/foundation/constants/endpoints';
import { TBL_GENERAL_INFO } from '@/foundation/constants/tables';
import {
  storeAlerts,
  storeBanners,
  storeBatches,
  storeGeneralInfo,
  storeProjects,
  storeSettings,
  storeUploadTypes,
} from '@/storage/access/deviceWritersCompany';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { sendAction } from '../../action/client';
import { postPage } from '../../pages/client';
import { storeLogins } from '../../writers/logins';
import { storeWarehouses, warehousesIn } from '../../writers/warehouses';
import { type DataSet, dataSet } from '../dataSet';
import type { Work } from '../work';
import { asList, by, byAction, listIn, wholeReply, withPictures } from './parts';
import { withPlaces } from './withPlaces';

/** The company, its staff, settings and warehouses. */

/** Document numbers are stored only by a first download. Afterwards the device counts them itself. */
export const logins = dataSet({
  label: 'dwn_opt_4',
  request: byAction(REQ_SALESPERSONLIST),
  rowsIn: wholeReply((result) => asList(result) ?? asList(result.auth)),
  store: async ({ db, client, isFirst }, [reply = {}]) => storeLogins(db, client, reply, isFirst),
});

export const warehouses = dataSet({
  label: 'dwn_opt_3',
  request: byAction(REQ_WAREHOUSE),
  // A single row, because the salesperson's warehouses are chosen from the whole list.
  rowsIn: (reply) => {
    // The list found by `warehousesIn` has priority, and `warehouseList` is used only if that one
    // is empty. Three warehouses give one row whose `list` has three entries. An empty list also
    // gives one row, but a missing one stays `undefined`.
    const byCode = warehousesIn(reply);
    const list = byCode.length > 0 ? byCode : listIn('warehouseList')(reply);
    return list && [{ list }];
  },
  store: ({ db, salesperson, isFirst }, [row]) => storeWarehouses(db, row?.list, salesperson, isFirst),
});

const storeCompany = (work: Work, [reply = {}]: readonly ServerRecord[]): void => {
  // `result` has to come first in this pattern, because the default for `extraHeaderFooter` reads
  // it. The default applies only if the field is `undefined` at the top level of the reply.
  // `wholeReply` has already made sure that `result` is an object.
  const { result, extraHeaderFooter = (result as ServerRecord).extraHeaderFooter } = reply;
  // The two constant links come after the spread, so they replace fields of the same name from the
  // server.
  const info = {
    ...(result as ServerRecord),
    noProductImg: NO_PROD_IMG_LINK,
    noCategoryImg: NO_CAT_IMG_LINK,
  };
  storeGeneralInfo(work.db, {
    result: withPlaces(
      work.pictures,
      info,
      'logo_URL',
      'newupdate_info',
      'PO_header_URL',
      'PO_footer_URL',
      'noProductImg',
      'noCategoryImg',
    ),
    extraHeaderFooter: recordsOf(extraHeaderFooter).map((sheet) =>
      withPlaces(work.pictures, sheet, 'pdf_header', 'pdf_footer'),
    ),
  });
};

/**
 * One of the two keys is enough, even with an empty value. A result that holds only a message has
 * neither, so the reply is invalid and isn't taken for company details.
 */
export const generalInfo = dataSet({
  label: 'dwn_opt_2',
  request: byAction(REQ_GENERAL_INFO),
  // Some servers return an error as the result.
  rowsIn: wholeReply((result) => 'currency' in result || 'logo_URL' in result),
  store: storeCompany,
  log: TBL_GENERAL_INFO,
});

export const settings = dataSet({
  label: 'dwn_opt_3',
  // Not built with `byAction`, because that would nest `salesperson_id` inside `object`. Here it
  // is sent at the top level.
  request: ({ work, own }) => sendAction(REQ_MOBILE_SETTING, { salesperson_id: own }, work.client),
  // A single row, because the list replaces the previous one as a whole.
  rowsIn: (reply) => {
    const list = listIn('moduleList')(reply);
    return list && [{ list }];
  },
  store: ({ db, salesperson }, [row]) => storeSettings(db, row?.list, salesperson),
});

export const uploadTypes = dataSet({
  label: 'dwn_opt_3',
  request: byAction(REQ_SALESPERSON_UPLOAD_TYPE),
  rowsIn: listIn('typeList'),
  store: by(storeUploadTypes),
});

/** For pages that return a list under `data`. */
const byPage =
  (name: string): DataSet['request'] =>
  ({ work, own }) =>
    postPage(name, { client: work.client, salesperson_id: own });

/**
 * These pages have `data` at the top level of the reply, so `listIn`, which looks inside `result`,
 * doesn't fit.
 */
const dataList: DataSet['rowsIn'] = ({ data }) => asList(data);

export const projects = dataSet({
  label: 'dwn_opt_3',
  request: byPage(wv_GetProjectInfo),
  rowsIn: dataList,
  store: by(storeProjects),
});

export const batches = dataSet({
  label: 'dwn_opt_8',
  request: byPage(wv_GetBatchInfo),
  rowsIn: dataList,
  store: by(storeBatches),
});

export const banners = dataSet({
  label: 'dwn_opt_2',
  request: byAction(REQ_USER_PROMO_BANNER),
  // The list is at the top level here too, not inside `result`.
  rowsIn: ({ banners: list }) => asList(list),
  store: withPictures('banner_link', storeBanners),
});

export const alerts = dataSet({
  label: 'dwn_opt_2',
  request: byAction(REQ_USER_PROMO_ALERT),
  rowsIn: ({ alerts: list }) => asList(list),
  store: by(storeAlerts),
});
