/*
 * Requests lists for the active company and salesperson and hands them to the functions that store
 * them. Each download takes a watchWork check before its request and calls it after the reply, so
 * a late reply is dropped instead of being stored.
 */
import { wv_GetBatchInfo, wv_GetProjectInfo, wv_LastCheckin } from '@/foundation/constants/endpoints';
import { NO, YES } from '@/foundation/constants/flags';
import { insertBatchInfo, insertProjectInfo } from '@/storage/access/deviceWritersCompany';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { replyOr } from '../request';
import { watchWork } from '../stillAtWork';
import { insertLastCheckinFromAPI } from '../writers/lastCheckins';
import { getPage, postPage } from './client';

/** Small sets of data that pages give, stored for whoever asked for them. A failure answers null. */

const own = () => ({ client: activeCompany(), salesperson_id: activeSalesperson() });

interface Listed {
  readonly data?: unknown;
}

const downloadList = async (
  page: string,
  insert: (list: unknown) => Promise<unknown>,
): Promise<Listed | null> => {
  const stillAtWork = watchWork();
  const reply = await replyOr(postPage<Listed>(page, own()), null);
  // An empty array passes this test and still reaches insert; only a missing or otherwise falsy
  // `data` counts as a failure.
  if (!reply?.data || !stillAtWork()) return null;
  await insert(reply.data);
  return reply;
};

export const downloadProjectInfo = (): Promise<Listed | null> =>
  downloadList(wv_GetProjectInfo, insertProjectInfo);

export const downloadBatchInfo = (): Promise<Listed | null> => downloadList(wv_GetBatchInfo, insertBatchInfo);

/** Whether the server knows any visits. */
export const getLastCheckin = async (): Promise<typeof YES | typeof NO> => {
  const stillAtWork = watchWork();
  const reply = await replyOr(getPage<{ last_checkin?: unknown[] }>(wv_LastCheckin, own()), null);
  // NO also covers a failed request and a dropped reply. An empty list is not passed on for
  // storing.
  if (!reply?.last_checkin?.length || !stillAtWork()) return NO;
  await insertLastCheckinFromAPI(reply.last_checkin);
  return YES;
};
