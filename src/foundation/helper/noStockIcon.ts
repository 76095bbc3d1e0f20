import { KEY_NO_STOCK_ICON } from '@/foundation/constants/keys';
import { NO } from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';
import { removeStoredKey } from './deviceValues';

/** Takes the stock alert from the drawer. */
export const clearNoStockIcon = (): void => {
  runtime.NoStockIcon = NO;
  removeStoredKey(KEY_NO_STOCK_ICON);
};
