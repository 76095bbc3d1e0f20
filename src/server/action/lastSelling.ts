import { REQ_INSTANT_LAST_SELLING_PRICE } from '@/foundation/constants/endpoints';
import { type EarlierSale, earlierSale } from '../rest/replies';
import { listOf, optional, shapeOf } from '../shape';
import { sendAction } from './client';

const shape = shapeOf({ result: optional(listOf(earlierSale)) });

/** Earlier sales of a product to a customer; `undefined` if the server doesn't return any. */
export const askLastPrices = async (
  custCode: string,
  productCode: string,
): Promise<readonly EarlierSale[] | undefined> => {
  const object = { custCode, productCode };
  const answer = await sendAction(REQ_INSTANT_LAST_SELLING_PRICE, { object }, undefined, { shape });
  return answer.ok ? answer.reply.result : undefined;
};
