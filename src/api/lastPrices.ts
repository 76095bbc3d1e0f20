import { ADD_ORDER, EDIT_ORDER, NOT_EXIST } from '@/foundation/constants/values';
import { askLastPrices } from '@/server/action/lastSelling';
import { askLastPricesOf } from '@/server/pages/products';
import { withCompanyDB } from '@/storage/files/activeStore';
import { chosenCode } from './chosenBuyer';

/** Earlier sales of a product to the document's customer; `undefined` if the server doesn't return any. */
export const downloadProductLastSellingPrice = async (
  isNew: boolean,
  productCode: string,
): Promise<unknown> => {
  const mode = isNew ? ADD_ORDER : EDIT_ORDER;
  return askLastPrices(await withCompanyDB((db) => chosenCode(db, mode), NOT_EXIST), productCode);
};

/** Last prices for the document's customer; `NOT_EXIST` if none is selected, `null` if the request fails. */
export const getPriceHistoryMultiItems = async (products: readonly unknown[], mode: string) => {
  const code = await withCompanyDB((db) => chosenCode(db, mode), NOT_EXIST);
  return code === NOT_EXIST ? NOT_EXIST : askLastPricesOf(products, code);
};
