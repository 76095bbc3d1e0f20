import { REQ_INSTANT_LAST_SELLING_PRICE } from '@/foundation/constants/endpoints';
import { ADD_ORDER, EDIT_ORDER } from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { getPref } from '@/storage/access/preferences';
import { type ActionReply, sendAction } from './client';

/** What the customer of the document paid for a product before; nothing when the server does not say. */
export const downloadProductLastSellingPrice = async (
  isNew: boolean,
  productCode: string,
): Promise<unknown> => {
  const { _cust_code } = currentDocument.customer(isNew ? ADD_ORDER : EDIT_ORDER);
  const custCode = await getPref(_cust_code);
  const answer = await sendAction<ActionReply>(REQ_INSTANT_LAST_SELLING_PRICE, {
    object: { custCode, productCode },
  });
  return answer.ok ? answer.reply.result : undefined;
};
