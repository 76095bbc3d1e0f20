import { ADD_ORDER, ADD_PRODUCT, NO } from '@/foundation/constants/flags';
import { KEY_NO_STOCK_ICON } from '@/foundation/constants/keys';
import { removeStoredKey } from '@/foundation/helper/kv';
import { runtime } from '@/foundation/state/flags';

/** What is entered next is a new line of a new document. */
export const resetEditOrderFlag = (): void => {
  runtime.OrderType = ADD_ORDER;
  runtime.EditOrderType = ADD_PRODUCT;
};

/** Takes the stock alert from the drawer. */
export const clearNoStockIcon = (): void => {
  runtime.NoStockIcon = NO;
  removeStoredKey(KEY_NO_STOCK_ICON);
};
