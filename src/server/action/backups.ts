/*
 * Reads the price history or the remarks from storage and sends them to the back office as one
 * action. Callers get NO when the action fails, so they can test a single value. Both price
 * formats share one sender and differ only in how the records are read.
 */
import { REQ_BACKUP_CONSIGN_REMARKLIST, REQ_BACKUP_LASTSELLINGPRICE } from '@/foundation/constants/endpoints';
import { NO } from '@/foundation/constants/values';
import { activeSalesperson } from '@/storage/files/companyList';
import { getConsignLastRemarkListToBackup } from '@/storage/readers/consignments';
import { getLastSellingDataWithObject, getPriceHistory } from '@/storage/readers/priceHistory';
import { isSet } from '../replyFlags';
import { type ActionReply, sendAction } from './client';

/**
 * Backups of the price history and remarks on the salesperson's device, for restoring them on the next one.
 */

const backUpPrices = async (lastSellingPriceList: readonly unknown[]): Promise<string | number> => {
  const answer = await sendAction(REQ_BACKUP_LASTSELLINGPRICE, { object: { lastSellingPriceList } });
  // A successful answer may still lack a usable key, and that also counts as NO.
  const key = answer.ok ? answer.reply.key : NO;
  return key && isSet(key) ? key : NO;
};

export const backupLastSellingPriceToServer = async (): Promise<string | number> =>
  backUpPrices(await getPriceHistory(activeSalesperson(), true));

/** For servers that use the older format. */
export const backupLastSellingPriceToServer_v1 = async (): Promise<string | number> =>
  backUpPrices(await getLastSellingDataWithObject(activeSalesperson()));

/**
 * Unlike the price backups, this returns the whole reply and not just its key.
 */
export const backupConsignLastRemarkToServer = async (): Promise<ActionReply | typeof NO> => {
  const remarkList = await getConsignLastRemarkListToBackup();
  const answer = await sendAction(REQ_BACKUP_CONSIGN_REMARKLIST, { object: { remarkList } });
  return (answer.ok && answer.reply) || NO;
};
