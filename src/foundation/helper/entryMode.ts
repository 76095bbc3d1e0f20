import { ADD_ORDER, ADD_PRODUCT } from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';

/** The next entry is a new line in a new document. */
export const resetEditOrderFlag = (): void => {
  runtime.OrderType = ADD_ORDER;
  runtime.EditOrderType = ADD_PRODUCT;
};
