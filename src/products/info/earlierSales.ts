import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';

/** Earlier sales as the lists show them. */

/** The fields that lists show. A missing type means a sales order. */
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

/** Pages can overlap if the back office receives new sales between two requests. */
export const withOlder = <Sale>(sales: readonly Sale[], older: readonly Sale[]): readonly Sale[] => {
  const known = new Set(sales.map((sale) => JSON.stringify(sale)));
  return [...sales, ...older.filter((sale) => !known.has(JSON.stringify(sale)))];
};

interface Buyer {
  readonly lastSelling_cust?: string | null;
  readonly lastSelling_cust_code?: string | null;
  readonly cust_company_name?: string | null;
}

/** Users often leave out the first space of a name. */
const searched = (text: string): string => text.trim().replace(' ', '').toLowerCase();

/** Filters by the customer's name or code. */
export const soldTo = <Sale extends Buyer>(sales: readonly Sale[], text: string): readonly Sale[] => {
  const sought = searched(text);
  if (!sought) return sales;
  return sales.filter(({ lastSelling_cust, lastSelling_cust_code, cust_company_name }) => {
    const name = lastSelling_cust || cust_company_name;
    return name && (searched(name) + (lastSelling_cust_code ?? '').toLowerCase()).includes(sought);
  });
};
