import { config } from '@/config';
import { isOnServerOf } from '@/foundation/helper/webAddresses';

/** Returns whether the URL or origin belongs to the back office. */
export const isFromOffice = (address: string): boolean => isOnServerOf(address, config.pageAddress);

/** Returns the file name in a URL, for example "s_order_details.php". */
export const pageName = (address: string): string => address.replace(/[?#].*/, '').replace(/.*\//, '');
