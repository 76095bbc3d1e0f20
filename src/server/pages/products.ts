import {
  wv_ItemInfo,
  wv_MultiItemPriceHistory,
  wv_PriceHistoryPerItem,
  wv_ProductPurchaseRequest,
  wv_SearchProduct,
} from '@/foundation/constants/endpoints';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { filesOf, picturesOf } from '../media';
import { replyOr } from '../request';
import { amount, anyRecord, givenAmount, listOf, type Shaped, shapeOf, text } from '../shape';
import { postPage, readPage } from './client';

/** Current products and prices from the server. */

const lastPrice = shapeOf({ item_code: text, item_price: givenAmount, discount: text });

/** A customer's last prices; `null` if the request fails. */
export const askLastPricesOf = (products: readonly unknown[], cust_code: string) =>
  replyOr(
    postPage(
      wv_MultiItemPriceHistory,
      { client: activeCompany(), salesperson: activeSalesperson() },
      { productList: JSON.stringify(products), cust_code },
      listOf(lastPrice),
    ),
    null,
  );

const soldItem = shapeOf({
  lastSelling_id: text,
  lastSelling_cust: text,
  lastSelling_cust_code: text,
  lastSelling_price: amount,
  lastSelling_discount: text,
  lastSelling_quantity: amount,
  lastSelling_uom: text,
  lastSelling_total: amount,
  lastSelling_date: text,
});

/** Returns `null` if the request fails. */
export const searchPricHistoryPerItem = (
  item_code: string,
  offset: number,
): Promise<readonly Shaped<typeof soldItem>[] | null> => {
  const query = { client: activeCompany(), item_code, offset, salesperson: activeSalesperson() };
  return readPage(wv_PriceHistoryPerItem, query, (part) => listOf(soldItem)(anyRecord(part).price_dtl));
};

interface ProductSearch {
  readonly category_id?: string | number;
  /** JSON with the fields for a search by custom fields. */
  readonly mirror?: string;
  readonly cust_code?: string;
  readonly preset_wh?: string;
  /** Whether the text was scanned. */
  readonly qr_code?: boolean;
}

/**
 * Returns products for `insertNetworkItems`, or `null` if the request fails and the device should search its
 * own data.
 */
export const searchProductOnline = (
  query: string,
  { category_id = 0, mirror, cust_code, preset_wh, qr_code }: ProductSearch = {},
): Promise<readonly ServerRecord[] | null> => {
  const salesperson = activeSalesperson();
  const asked = {
    client: activeCompany(),
    query,
    category_id,
    mirror: mirror || undefined,
    cust_code: cust_code || undefined,
    salesperson_id: salesperson > 0 ? salesperson : undefined,
    preset_wh: preset_wh || undefined,
    qr_code: qr_code ? 1 : undefined,
  };
  return readPage(wv_SearchProduct, asked, listOf(anyRecord));
};

export const retrieveItemInfo = (product_code: string) =>
  readPage(
    wv_ItemInfo,
    { product_code, client: activeCompany() },
    shapeOf({ image: picturesOf, attachment: filesOf }),
  );

/** Returns the reply's `success` value, or `null` if the request fails. */
export const setProductPurchaseRequest = async (request: object): Promise<unknown> => {
  const productInfo = JSON.stringify(request);
  const reply = await replyOr(
    postPage<{ success?: unknown }>(wv_ProductPurchaseRequest, { client: activeCompany() }, { productInfo }),
    null,
  );
  return reply?.success ?? null;
};
