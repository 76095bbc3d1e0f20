import { stripHTML } from '@/foundation/helper/html';
import { stripUnwantedString } from '@/foundation/helper/text';
import { ProductListTile } from '../catalogue/tiles';
import type { CatalogueProduct } from '../product/catalogueProduct';

interface DescribedProductProps {
  item: CatalogueProduct;
  /** What the cart holds of each product, from `useInCart`. */
  inCart: Readonly<Record<string, string>>;
  onClick: (item: CatalogueProduct) => void;
}

/** A product in a list, with what the company says about it. */
export const DescribedProduct = ({ item, inCart, onClick }: DescribedProductProps) => (
  <ProductListTile
    item={item}
    desc={stripHTML(item.product_desc)}
    remark={stripUnwantedString(item.product_remark)}
    inCart={inCart[item.product_code]}
    onClick={onClick}
  />
);
