/*
 * Cleans a product's description and remark and passes them to the shared list row, which would
 * otherwise receive neither.
 */
import { stripHTML } from '@/foundation/helper/html';
import { stripUnwantedString } from '@/foundation/helper/text';
import { ProductListTile } from '../catalogue/tiles';
import type { CatalogueProduct } from '../product/catalogueProduct';

interface DescribedProductProps {
  /**
   * Looked up by product code; a product that isn't in the cart gives undefined and gets no badge.
   */
  item: CatalogueProduct;
  /** The quantities in the cart, from `useInCart`. */
  inCart: Readonly<Record<string, string>>;
  onClick: (item: CatalogueProduct) => void;
}

/** A product row with description and remark. */
export const DescribedProduct = ({ item, inCart, onClick }: DescribedProductProps) => (
  <ProductListTile
    item={item}
    desc={stripHTML(item.product_desc)}
    remark={stripUnwantedString(item.product_remark)}
    inCart={inCart[item.product_code]}
    onClick={onClick}
  />
);
