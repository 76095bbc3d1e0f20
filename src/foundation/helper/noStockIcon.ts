import { KEY_NO_STOCK_ICON } from '@/foundation/constants/keys';
import { NO } from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';
import { removeStoredKey } from './deviceValues';

/** Removes the stock alert from the menu. */
export const clearNoStockIcon = (): void => {
  runtime.NoStockIcon = NO;
  removeStoredKey(KEY_NO_STOCK_ICON);
};
