import { REQ_INSTANT_LAST_SELLING_PRICE } from '@/foundation/constants/endpoints';
import { type ActionReply, sendAction } from './client';

/** What a customer paid for a product before; nothing when the server does not say. */
export const askLastPrices = async (custCode: string, productCode: string): Promise<unknown> => {
  const answer = await sendAction<ActionReply>(REQ_INSTANT_LAST_SELLING_PRICE, {
    object: { custCode, productCode },
  });
  return answer.ok ? answer.reply.result : undefined;
};
