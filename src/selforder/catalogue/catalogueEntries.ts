import { categorySortOrOrderBy } from '@/foundation/helper/sort';
import { jstring } from '@/foundation/JString';
import { asNumber, asText, type ServerRecord } from '@/storage/access/toRow';
import { type CatalogueProduct, catalogueProduct } from '../product/catalogueProduct';

/** The categories and products in the catalogue. */

export interface Category {
  readonly category_id: number;
  readonly category_name: string;
  readonly category_image_url: string;
}

export type Entry = Category | CatalogueProduct;

export const isProduct = (entry: Entry): entry is CatalogueProduct => 'product_code' in entry;

export const keyOfEntry = (entry: Entry): string =>
  isProduct(entry) ? entry.product_code : `category ${entry.category_id}`;

/** In the company's order, without those that have no name. */
export const categoriesOf = (records: readonly ServerRecord[]): Category[] =>
  categorySortOrOrderBy(records)
    .map((record) => ({
      category_id: asNumber(record.category_id),
      category_name: asText(record.category_name),
      category_image_url: asText(record.category_image_url),
    }))
    .filter((category) => category.category_name !== '');

export const productsOf = (records: readonly ServerRecord[]): CatalogueProduct[] =>
  records.map(catalogueProduct).filter((product) => product.product_code !== '');

/**
 * Appends a page, skipping products that are already listed: pages overlap if the list at the back office has
 * changed.
 */
export const withPage = (
  products: readonly CatalogueProduct[],
  page: readonly CatalogueProduct[],
): readonly CatalogueProduct[] => {
  const known = new Set(products.map((product) => product.product_code));
  const added = page.filter(({ product_code }) => !known.has(product_code) && known.add(product_code));
  return added.length === 0 ? products : [...products, ...added];
};

/** The categories whose name contains one of the words. */
export const categoriesWith = (categories: readonly Category[], text: string): Category[] =>
  categories.filter((category) => jstring(category.category_name).searchTokens(text.split(' ')));
