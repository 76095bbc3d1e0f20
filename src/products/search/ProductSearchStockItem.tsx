import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { PREF_PRODUCT_GRID } from '@/foundation/constants/preferenceValues';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { Product } from '@/storage/schema/tables';
import { FoundRow } from './FoundRow';
import { ProductCard } from './ProductCard';

export interface ProductItemProps {
  itemSource: Product;
  onClick: (product: Product) => void;
  /** Of the picture. */
  onPreview: (product: Product) => void;
  containerStyle?: StyleProp<ViewStyle>;
  searchKeywords: readonly string[];
  /** The texts that a row shows. */
  searchFields: readonly string[];
  /** The one in which the keywords stand out. */
  highlightItem: string;
  showImage: boolean;
  /** The default one, if there is any. */
  warehouse: string;
  invWarehouse: readonly string[];
  hasInternet: boolean;
  /** Some companies don't show them where goods are added quickly. */
  hasPrices?: boolean;
  showMinPriceAction: string;
  showStdPriceAction: string;
  viewType: string;
  lang: Texts;
}

/** A product that was found. */
export const ProductSearchStockItem = memo((props: ProductItemProps) =>
  props.viewType === PREF_PRODUCT_GRID ? <ProductCard {...props} /> : <FoundRow {...props} />,
);
