import {
  API_AUTOSYNC_LOG,
  wv_ChangePassword,
  wv_CheckForNotice,
  wv_DataCount,
  wv_DownloadMissingData,
  wv_ServerTime,
} from '@/foundation/constants/endpoints';
import { NO, NOT_EXIST, YES } from '@/foundation/constants/values';
import { uriEncode } from '@/foundation/helper/webAddresses';
import { device } from '@/platform/device';
import { renewPassword } from '@/storage/access/loginPasswords';
import type { ServerRecord } from '@/storage/access/toRow';
import { readPreference } from '@/storage/access/userPreferences';
import {
  activeCompany,
  activeCustomerCode,
  activeSalesperson,
  activeUsername,
  isActiveCustomer,
} from '@/storage/files/companyList';
import { type Answer, ask, replyOr } from '../request';
import { amount, anyRecord, listOf, optional, type Shaped, shapeOf } from '../shape';
import { getPage, postPage, readPage } from './client';

/** The server's clock and counts, the user's account and his notices. A page that can't be read answers null. */

export interface ServerTime {
  /** "YYYY-MM-DD HH:mm:ss" by the server's clock. */
  readonly mysql_time?: string;
}

export const askServerTime = (): Promise<Answer<ServerTime>> =>
  getPage(wv_ServerTime, { client: activeCompany() });

const count = optional(amount);

const dataCount = shapeOf({
  custInCloud: count,
  productInCloud: count,
  defPriceInCloud: count,
  priceTagInCloud: count,
  productImageInCloud: count,
  categoryInCloud: count,
  outSoInCloud: count,
  purchasePriceInCloud: count,
});

export type DataCount = Shaped<typeof dataCount>;

const own = () => ({ client: activeCompany(), salesperson_id: activeSalesperson() });

export const getDataCount = (): Promise<DataCount | null> =>
  replyOr(postPage(wv_DataCount, own(), undefined, dataCount), null);

/** The sets of data that can be completed, each by the keys that the device has. */
export type DataFix =
  'customer' | 'product' | 'price' | 'priceTag' | 'image' | 'category' | 'outso' | 'purchasePrice';

/** The rows that the device lacks, in the list that belongs to the set. */
export const downloadMissingData = (
  fix: DataFix,
  onDevice: readonly (string | number | null)[],
): Promise<ServerRecord | readonly ServerRecord[] | null> =>
  replyOr(
    postPage(wv_DownloadMissingData, { ...own(), fix }, { dataFromDevice: JSON.stringify(onDevice) }),
    null,
  );

interface NewPassword {
  readonly new_password: string;
  readonly old_password: string;
}

interface PasswordReply {
  readonly result?: unknown;
  readonly message?: string;
}

/** `result` is set when the password was changed; from then on the new one counts here as well. */
export const updatePassword = async ({
  new_password,
  old_password,
}: NewPassword): Promise<PasswordReply | null> => {
  const company = activeCompany();
  const loginId = activeSalesperson();
  const reply = await replyOr(
    postPage<PasswordReply>(
      wv_ChangePassword,
      {},
      {
        login_id: String(loginId),
        client: company,
        username: activeUsername() || NOT_EXIST,
        old_password,
        new_password,
        is_selforder: isActiveCustomer() ? YES : NO,
      },
    ),
    null,
  );
  if (reply?.result) await renewPassword(company, loginId, new_password);
  return reply;
};

/** A list of records with one member each: the notice. */
export const checkForNotice = (
  cust_code: string,
  selfOrder = true,
  salesperson_id: string | number = 0,
): Promise<readonly ServerRecord[] | null> =>
  readPage(
    wv_CheckForNotice,
    { client: activeCompany(), cust_code, selforder: Number(selfOrder), salesperson_id },
    listOf(anyRecord),
  );

/** Notes at the server what this device has synchronised; a customer is named by his code. */
export const sendSyncLog = async (text: string, selfOrder = false): Promise<void> => {
  const client = activeCompany();
  const salesperson = activeSalesperson();
  const player = readPreference('pushId') || NOT_EXIST;
  const query = uriEncode({
    client,
    user_id: selfOrder ? activeCustomerCode() || NOT_EXIST : salesperson,
    sync_type: `${text} - Device Platform ${device.os} - UUID ${player}`,
    device_id: player,
  });
  await ask('sync log', API_AUTOSYNC_LOG + query);
};
