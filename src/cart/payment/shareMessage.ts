/*
 * Builds the text for a payment link from the seller's name in the settings and the amount.
 */
import { NOT_EXIST } from '@/foundation/constants/values';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { v3db_getSetting } from '@/storage/access/reads';

/** The message that is shared with a payment link. */
export const shareMessage = (amount: number): string => {
  const company = v3db_getSetting('app_client');
  // A missing setting is reported as NOT_EXIST, which must not appear in the message.
  const seller = company === NOT_EXIST ? 'us' : String(company);
  return `Thank you for your purchase with ${seller}. \nPlease complete your payment of *${withoutSign(amount)}* at the link below: `;
};
