import { wv_StockTakeArchive } from '@/foundation/constants/endpoints';
import { YES, type YesNo } from '@/foundation/constants/values';
import { device } from '@/platform/device';
import { uploadSingleImage } from '@/server/action/uploads';
import { askServerTime, type ServerTime } from '@/server/pages/account';
import * as catalogue from '@/server/pages/catalogue';
import { readPage } from '@/server/pages/client';
import * as products from '@/server/pages/products';
import { yesNo } from '@/server/replyFlags';
import { replyOr } from '@/server/request';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { getSalespersonUploads } from './uploads';

/** Requests to the server and the map services. */

export {
  backupConsignLastRemarkToServer,
  backupLastSellingPriceToServer,
  backupLastSellingPriceToServer_v1,
} from '@/server/action/backups';
export { performLogin, setCurrentLoginInfo } from '@/server/action/login';
export { registerDeviceForPush } from '@/server/action/registration';
export { uploadOrderPdf, uploadSignedDocument, uploadSingleImage } from '@/server/action/uploads';
export {
  checkForNotice,
  downloadMissingData,
  getDataCount,
  sendSyncLog,
  updatePassword,
} from '@/server/pages/account';
export {
  documentPrintHtml,
  generateOutstandingSOPdf,
  getSignedDoc,
  loadMultipleInvoiceDetails,
  signDocuments,
} from '@/server/pages/documents';
export { geocoding, getDirection } from '@/server/pages/maps';
export {
  retrieveItemInfo,
  searchPricHistoryPerItem,
  setProductPurchaseRequest,
} from '@/server/pages/products';
export { getAgingDetailedForCustomer, getAgingReport, getAgingReportFile } from '@/server/pages/statements';
export { searchStockTakePerItem, sendUserLocation, updateVisitSchedStatus } from '@/server/pages/visits';
export { downloadSingleProductImage, getFilePath } from '@/server/pictures';
export { hasInternet } from '@/server/reachability';
export { restFormConfig, restGetUrl, restPutConfig, restUrlEncode } from '@/server/rest/client';

type Id = string | number;

/** Stores and returns the products of a category and all categories; `null` if the request fails. */
export const restrieveCategoryAndItems = (categoryId: Id, _unused?: unknown, cust_code?: string) =>
  catalogue.restrieveCategoryAndItems(categoryId, cust_code);

/** Returns matching products, or `null` if the request fails. `mirror` selects a search by custom fields. */
export const searchProductOnline = (
  query: string,
  category_id: Id = 0,
  mirror?: string,
  cust_code?: string,
  _unused?: unknown,
  preset_wh?: string,
  qr_code = false,
) => products.searchProductOnline(query, { category_id, mirror, cust_code, preset_wh, qr_code });

/** Each photo needs several times its size in memory while it is being sent. */
const AT_ONCE = 2;

/** Sends all photos of a document, payment or visit. The stored photos aren't deleted. */
export const uploadImagesTakenBySalesperson = async (
  bindId: string,
  onProgress?: (text: string) => void,
): Promise<YesNo> => {
  const client = activeCompany();
  const waiting = await getSalespersonUploads(bindId);
  const total = waiting.length;
  let stored = 0;
  const sendNext = async (): Promise<void> => {
    const record = waiting.shift();
    if (!record) return;
    onProgress?.(`Uploading image...(${stored}/${total})`);
    if ((await uploadSingleImage(record, client)) === YES) {
      stored += 1;
      onProgress?.(`Image uploaded...(${stored}/${total})`);
    }
    return sendNext();
  };
  await Promise.all(Array.from({ length: AT_ONCE }, sendNext));
  return yesNo(stored === total);
};

export const getServerTime = (): Promise<ServerTime | null> => replyOr(askServerTime(), null);

export const getStockTakeArchive = (cust_code: string): Promise<readonly ServerRecord[] | null> =>
  readPage(wv_StockTakeArchive, {
    client: activeCompany(),
    salesperson_id: activeSalesperson(),
    cust_code,
  });

/** Converts a path to a URL on Android. */
export const geturi = <Path extends string | null | undefined>(path: Path): Path | string =>
  path && device.os === 'android' ? `file://${path}` : path;
