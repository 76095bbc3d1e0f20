import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';

/** Earlier sales, as the lists of them need them. */

/** What a list shows of a sale. Without a type it was a sales order. */
export type ShownSale = Pick<
  PriceHistoryRow,
  | 'lastSelling_id'
  | 'lastSelling_date'
  | 'lastSelling_product_code'
  | 'lastSelling_product'
  | 'lastSelling_price'
  | 'lastSelling_quantity'
  | 'lastSelling_uom'
  | 'lastSelling_total'
  | 'lastSelling_discount'
> & { readonly type?: string; readonly mix_discount?: PriceHistoryRow['mix_discount'] };

type Discount = Partial<Pick<PriceHistoryRow, 'mix_discount' | 'lastSelling_discount'>>;

const NONE = ['', '0', '0%'];

export const discountBracket = ({ mix_discount, lastSelling_discount }: Discount): string => {
  if (mix_discount) return `(${mix_discount})`;
  const discount = String(lastSelling_discount ?? '').trim();
  return NONE.includes(discount) ? '' : `(${discount})`;
};

/** The office may cut its pages anew between two requests: what came before isn't added again. */
export const withOlder = <Sale>(sales: readonly Sale[], older: readonly Sale[]): readonly Sale[] => {
  const known = new Set(sales.map((sale) => JSON.stringify(sale)));
  return [...sales, ...older.filter((sale) => !known.has(JSON.stringify(sale)))];
};

interface Buyer {
  readonly lastSelling_cust?: string | null;
  readonly lastSelling_cust_code?: string | null;
  readonly cust_company_name?: string | null;
}

/** People leave out the blank after the first word. */
const searched = (text: string): string => text.trim().replace(' ', '').toLowerCase();

/** Those to customers with this text in their name or code. */
export const soldTo = <Sale extends Buyer>(sales: readonly Sale[], text: string): readonly Sale[] => {
  const sought = searched(text);
  if (!sought) return sales;
  return sales.filter(({ lastSelling_cust, lastSelling_cust_code, cust_company_name }) => {
    const name = lastSelling_cust || cust_company_name;
    return name && (searched(name) + (lastSelling_cust_code ?? '').toLowerCase()).includes(sought);
  });
};
