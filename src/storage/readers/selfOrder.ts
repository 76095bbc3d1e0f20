/*
 * Builds the self-order customer's cart and favourites from the rows of the active salesperson.
 * For the cart, lines are read first, then their products and pictures with one query each, and
 * the results are joined in memory. Products are found without regard to case in both lists.
 */
import { SALES } from '@/foundation/constants/values';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Product, Row } from '../schema/tables';
import { cartLines, type LineSort } from './arrangedLines';
import { activePictures, mainPicture } from './pictures';
import { productsByCode } from './productsByCode';

/** Cart and favourites of a customer who orders for themselves. */

/** Stock is 0 if the product is no longer stored. */
const shownLine = (line: Row<'order_cart_table'>, product: Product | undefined, image_url?: string) => ({
  ...line,
  image_url,
  display_price: `${withoutSign(line.unit_price)}/${line.unit_uom} x ${line.quantity} = ${withoutSign(line.sub_total)}`,
  product_available_quantity: product?.product_available_quantity ?? 0,
  product_current_quantity: product?.product_current_quantity ?? 0,
  product_virtual_quantity: product?.product_virtual_quantity ?? 0,
  customer_qty: product?.customer_qty ?? [],
});

export type SelfOrderLine = ReturnType<typeof shownLine>;

export interface SelfOrderCart {
  readonly grandTotal: number;
  /** Ends before the amount, for example "2 items, Total: ". */
  readonly grandTotalDisplay: string;
  readonly items: readonly SelfOrderLine[];
}

/**
 * Adds up the subtotals and counts lines, not quantities: two lines of 10 and 5.5 give 15.5 and "2
 * items, Total: ", however many pieces they hold.
 */
export const cartOf = (items: readonly SelfOrderLine[]): SelfOrderCart => ({
  grandTotal: items.reduce((total, line) => total + line.sub_total, 0),
  grandTotalDisplay: `${items.length} item${items.length > 1 ? 's' : ''}, Total: `,
  items,
});

/** The customer's cart with pictures, stock and total. */
export const readSelfOrderCart = (db: CompanyStore, sort?: LineSort): SelfOrderCart => {
  const lines = cartLines(db, SALES, activeSalesperson(), sort);
  const productOf = productsByCode(
    db,
    lines.map((line) => line.product_code ?? ''),
  );
  // Each line stays paired with its product, or with undefined, so cart lines of products that are
  // no longer stored aren't lost.
  const known = lines.map((line) => ({ line, product: productOf(line.product_code ?? '') }));
  // Must come after the products, as pictures are found by product id and cart lines are matched
  // by code.
  const pictures = activePictures(
    db,
    known.flatMap(({ product }) => product ?? []),
  );
  return cartOf(known.map(({ line, product }) => shownLine(line, product, mainPicture(product, pictures))));
};

/**
 * Left open so that callers can add conditions or sort, while the limit to the active salesperson
 * stays in one place.
 */
export const ownFavourites = (db: CompanyStore) =>
  db.from('user_fav_items').where({ salesperson_id: activeSalesperson() });

export const isFavourite = (db: CompanyStore, product_code: string): boolean =>
  ownFavourites(db).where({ product_code }).exists();

const favouriteCodes = (db: CompanyStore): string[] =>
  ownFavourites(db)
    .sort('listed_date', 'down')
    .pick('product_code')
    .map((favourite) => favourite.product_code);

/** Newest first, without discontinued products. */
export const favouriteProducts = (db: CompanyStore): Product[] => {
  const codes = favouriteCodes(db);
  const productOf = productsByCode(db, codes);
  // Goes through the codes rather than the products found, which keeps the newest first. Codes
  // without a product are dropped. The status is checked here because productsByCode also returns
  // inactive products.
  return codes.flatMap((code) => productOf(code) ?? []).filter((product) => product.product_status === 1);
};
