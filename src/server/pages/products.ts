import {
  wv_ItemInfo,
  wv_MultiItemPriceHistory,
  wv_PriceHistoryPerItem,
  wv_ProductPurchaseRequest,
  wv_SearchProduct,
} from '@/foundation/constants/endpoints';
import type { Amount } from '@/foundation/helper/numbers';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { replyOr } from '../request';
import { postPage, readPage } from './client';

/** Products and prices as the server knows them now. */

interface LastPrice {
  readonly item_code: string;
  readonly item_price: Amount;
  readonly discount: Amount;
}

/** What a customer paid last; null when the page can't be read. */
export const askLastPricesOf = (
  products: readonly unknown[],
  cust_code: string,
): Promise<readonly LastPrice[] | null> =>
  replyOr(
    postPage<readonly LastPrice[]>(
      wv_MultiItemPriceHistory,
      { client: activeCompany(), salesperson: activeSalesperson() },
      { productList: JSON.stringify(products), cust_code },
    ),
    null,
  );

export interface SoldItem {
  readonly lastSelling_id: Amount;
  readonly lastSelling_cust: string;
  readonly lastSelling_cust_code: string;
  readonly lastSelling_price: Amount;
  readonly lastSelling_discount: Amount;
  readonly lastSelling_quantity: Amount;
  readonly lastSelling_uom: string;
  readonly lastSelling_total: Amount;
  readonly lastSelling_date: string;
}

export const searchPricHistoryPerItem = async (
  item_code: string,
  offset: number,
): Promise<readonly SoldItem[] | null> => {
  const query = { client: activeCompany(), item_code, offset, salesperson: activeSalesperson() };
  const reply = await readPage<{ price_dtl?: SoldItem[] }>(wv_PriceHistoryPerItem, query);
  return reply && (reply.price_dtl ?? []);
};

interface ProductSearch {
  readonly category_id?: string | number;
  /** JSON text of the fields that a search by custom fields looks into. */
  readonly mirror?: string;
  readonly cust_code?: string;
  readonly preset_wh?: string;
  /** Whether the text was scanned. */
  readonly qr_code?: boolean;
}

/** Products for `insertNetworkItems`; null when the server can't be asked, so that the device can search instead. */
export const searchProductOnline = (
  query: string,
  { category_id = 0, mirror, cust_code, preset_wh, qr_code }: ProductSearch = {},
): Promise<readonly ServerRecord[] | null> => {
  const salesperson = activeSalesperson();
  return readPage(wv_SearchProduct, {
    client: activeCompany(),
    query,
    category_id,
    mirror: mirror || undefined,
    cust_code: cust_code || undefined,
    salesperson_id: salesperson > 0 ? salesperson : undefined,
    preset_wh: preset_wh || undefined,
    qr_code: qr_code ? 1 : undefined,
  });
};

interface ItemInfo {
  readonly image?: readonly { readonly image_url: string }[];
  readonly attachment?: readonly { readonly content_type: string; readonly link: string }[];
}

export const retrieveItemInfo = (product_code: string): Promise<ItemInfo | null> =>
  readPage(wv_ItemInfo, { product_code, client: activeCompany() });

/** What the page says of its success; null when it can't be read. */
export const setProductPurchaseRequest = async (request: object): Promise<unknown> => {
  const productInfo = JSON.stringify(request);
  const reply = await replyOr(
    postPage<{ success?: unknown }>(wv_ProductPurchaseRequest, { client: activeCompany() }, { productInfo }),
    null,
  );
  return reply?.success ?? null;
};
