import { config } from '@/config';

/** Whether an address, of a page or of who sends a message, is the back office's own. */
export const isFromOffice = (address: string): boolean => {
  try {
    return new URL(address).origin === new URL(config.pageAddress).origin;
  } catch {
    return false;
  }
};

/** The file that a page's address names, as "s_order_details.php". */
export const pageName = (address: string): string => address.replace(/[?#].*/, '').replace(/.*\//, '');
