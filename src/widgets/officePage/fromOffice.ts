import { config } from '@/config';
import { isOnServerOf } from '@/foundation/helper/webAddresses';

/** Whether an address, of a page or of who sends a message, is the back office's own. */
export const isFromOffice = (address: string): boolean => isOnServerOf(address, config.pageAddress);

/** The file that a page's address names, as "s_order_details.php". */
export const pageName = (address: string): string => address.replace(/[?#].*/, '').replace(/.*\//, '');
