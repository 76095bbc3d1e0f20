/*
 * Joins purchase entries with the stored products and their pictures and formats them as cards.
 * The entries are cut to a maximum first, then looked up by code, and the finished cards are split
 * into pairs. Price and unit come from the purchase, whereas texts and stock quantities come from
 * the stored product.
 */
import { stripHTML } from '@/foundation/helper/html';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { stripUnwantedString } from '@/foundation/helper/text';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activePictures, mainPicture } from '@/storage/readers/pictures';
import { productsByCode } from '@/storage/readers/productsByCode';
import type { CompanyStore, Product } from '@/storage/schema/tables';

/** Cards with a customer's last purchases, in rows of two. */

/** A purchase in the server's format. */
interface BoughtProduct {
  readonly lastSelling_product_code: string;
  readonly lastSelling_price: number | string;
  readonly lastSelling_uom: string;
}

const MOST_ENTRIES = 41;

const cardOf = (bought: BoughtProduct, product: Product, picture: string | undefined) => ({
  product_name: product.product_name,
  product_desc: stripHTML(product.product_desc),
  product_remark: stripUnwantedString(product.product_remark),
  product_price: bought.lastSelling_price,
  product_uom: bought.lastSelling_uom,
  product_image: picture,
  product_code: bought.lastSelling_product_code,
  product_display_price: `${withoutSign(bought.lastSelling_price)}/${bought.lastSelling_uom}`,
  product_available_quantity: product.product_available_quantity,
  product_current_quantity: product.product_current_quantity,
  product_virtual_quantity: product.product_virtual_quantity,
  customer_qty: product.customer_qty,
});

/**
 * Derived from `cardOf`, so a field added there is part of the type without a second change.
 */
type ProductCard = ReturnType<typeof cardOf>;

const cards = (db: CompanyStore, entries: readonly BoughtProduct[]): ProductCard[] => {
  const find = productsByCode(
    db,
    entries.map((bought) => bought.lastSelling_product_code),
  );
  // Returning an empty array drops an entry whose product isn't stored. A product bought twice
  // keeps two entries, each with its own price and unit.
  const known = entries.flatMap((bought) => {
    const product = find(bought.lastSelling_product_code);
    return product ? [{ bought, product }] : [];
  });
  // Loaded once for the whole list; `mainPicture` then chooses from this result for each card.
  const pictures = activePictures(
    db,
    known.map(({ product }) => product),
  );
  return known.map(({ bought, product }) => cardOf(bought, product, mainPicture(product, pictures)));
};

export const getProductImageAndInfoByCode_selfOrder = (
  entries: readonly BoughtProduct[],
): Promise<ProductCard[][]> =>
  withCompanyDB((db) => {
    // The limit counts entries before unknown products are dropped, so fewer cards than
    // `MOST_ENTRIES` can result even from a longer list.
    const all = cards(db, entries.slice(0, MOST_ENTRIES));
    // Five cards give Math.ceil(5 / 2) = 3 rows, starting at 0, 2 and 4, and the last row holds
    // one card. Without cards the length is 0 and the result is empty.
    return Array.from({ length: Math.ceil(all.length / 2) }, (_, pair) => all.slice(2 * pair, 2 * pair + 2));
  }, []);
