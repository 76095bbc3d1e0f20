import { ADD_ORDER, EDIT_ORDER, NOT_EXIST } from '@/foundation/constants/values';
import { askLastPrices } from '@/server/action/lastSelling';
import { askLastPricesOf } from '@/server/pages/products';
import { withCompanyDB } from '@/storage/files/activeStore';
import { chosenCode } from './chosenBuyer';

/** What the customer of the document paid for a product before; nothing when the server does not say. */
export const downloadProductLastSellingPrice = async (
  isNew: boolean,
  productCode: string,
): Promise<unknown> => {
  const mode = isNew ? ADD_ORDER : EDIT_ORDER;
  return askLastPrices(await withCompanyDB((db) => chosenCode(db, mode), NOT_EXIST), productCode);
};

/** What the customer of the document paid last; `NOT_EXIST` when none is chosen, null when the page can't be read. */
export const getPriceHistoryMultiItems = async (products: readonly unknown[], mode: string) => {
  const code = await withCompanyDB((db) => chosenCode(db, mode), NOT_EXIST);
  return code === NOT_EXIST ? NOT_EXIST : askLastPricesOf(products, code);
};
