import { memo } from 'react';
import { ProductRow } from '@/products/ProductRow';
import { productPicture } from '@/products/search/productPicture';
import type { Product } from '@/storage/schema/tables';
import { stockAt } from './unitsToMove';

interface FoundProductProps {
  product: Product;
  /** The fields that the search covers. */
  fields: readonly string[];
  words: readonly string[];
  /** The warehouse whose stock is shown. */
  warehouse: string;
  onPress: (product: Product) => void;
}

/** A product that can be added to a stock transfer. */
export const FoundProduct = memo(({ product, fields, words, warehouse, onPress }: FoundProductProps) => {
  const stock = stockAt(product, warehouse)
    .map(({ available_st_qty, uom_name }) => `${available_st_qty} ${uom_name ?? ''}`.trim())
    .join(' · ');
  return (
    <ProductRow
      product={product}
      picture={productPicture(product, true)}
      fields={fields}
      words={words}
      marked="product_name"
      stock={stock || '0'}
      end="arrow"
      onPress={() => onPress(product)}
    />
  );
});
