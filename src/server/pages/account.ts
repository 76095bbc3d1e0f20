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
import { type Answer, fetchReply, replyOr } from '../request';
import { anyRecord, givenAmount, listOf, type Shaped, shapeOf } from '../shape';
import { getPage, postPage, readPage } from './client';

/** Server time, row counts, user account and notices. Functions return `null` if a request fails. */

export interface ServerTime {
  /** In the server's time zone, as "YYYY-MM-DD HH:mm:ss". */
  readonly mysql_time?: string;
}

export const askServerTime = (): Promise<Answer<ServerTime>> =>
  getPage(wv_ServerTime, { client: activeCompany() });

const dataCount = shapeOf({
  custInCloud: givenAmount,
  productInCloud: givenAmount,
  defPriceInCloud: givenAmount,
  priceTagInCloud: givenAmount,
  productImageInCloud: givenAmount,
  categoryInCloud: givenAmount,
  outSoInCloud: givenAmount,
  purchasePriceInCloud: givenAmount,
});

export type DataCount = Shaped<typeof dataCount>;

const own = () => ({ client: activeCompany(), salesperson_id: activeSalesperson() });

export const getDataCount = (): Promise<DataCount | null> =>
  replyOr(postPage(wv_DataCount, own(), undefined, dataCount), null);

/** Data sets that can be completed. The keys of the stored rows are sent with the request. */
export type DataFix =
  'customer' | 'product' | 'price' | 'priceTag' | 'image' | 'category' | 'outso' | 'purchasePrice';

/** Returns the missing rows under the name of the data set's list. */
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

/** `result` is set if the password was changed. The new password is then also valid for offline logins. */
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

/** Returns a list of records; each contains the notice as its only member. */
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

/** Logs a sync on the server. Customers are identified by their code. */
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
  await fetchReply('sync log', API_AUTOSYNC_LOG + query);
};
