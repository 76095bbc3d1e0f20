import { REQ_BACKUP_CONSIGN_REMARKLIST, REQ_BACKUP_LASTSELLINGPRICE } from '@/foundation/constants/endpoints';
import { NO } from '@/foundation/constants/values';
import { activeSalesperson } from '@/storage/files/companyList';
import { getConsignLastRemarkListToBackup } from '@/storage/readers/consignments';
import { getLastSellingDataWithObject, getPriceHistory } from '@/storage/readers/priceHistory';
import { isSet } from '../verdicts';
import { type ActionReply, sendAction } from './client';

/** Copies of what the salesperson's phone has learned, kept by the back office for his next phone. */

const backUpPrices = async (lastSellingPriceList: readonly unknown[]): Promise<string | number> => {
  const answer = await sendAction(REQ_BACKUP_LASTSELLINGPRICE, { object: { lastSellingPriceList } });
  const key = answer.ok ? answer.reply.key : NO;
  return key && isSet(key) ? key : NO;
};

export const backupLastSellingPriceToServer = async (): Promise<string | number> =>
  backUpPrices(await getPriceHistory(activeSalesperson(), true));

/** The same in the older form. */
export const backupLastSellingPriceToServer_v1 = async (): Promise<string | number> =>
  backUpPrices(await getLastSellingDataWithObject(activeSalesperson()));

export const backupConsignLastRemarkToServer = async (): Promise<ActionReply | typeof NO> => {
  const remarkList = await getConsignLastRemarkListToBackup();
  const answer = await sendAction(REQ_BACKUP_CONSIGN_REMARKLIST, { object: { remarkList } });
  return (answer.ok && answer.reply) || NO;
};
