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
  /** Called for a tap on the picture. */
  onPreview: (product: Product) => void;
  containerStyle?: StyleProp<ViewStyle>;
  searchKeywords: readonly string[];
  /** The fields that a row shows. */
  searchFields: readonly string[];
  /** The field in which search words are highlighted. */
  highlightItem: string;
  showImage: boolean;
  /** The default warehouse, or an empty text. */
  warehouse: string;
  invWarehouse: readonly string[];
  hasInternet: boolean;
  /** Some companies hide prices in quick entry. */
  hasPrices?: boolean;
  showMinPriceAction: string;
  showStdPriceAction: string;
  viewType: string;
  lang: Texts;
}

/** A search result as a row or a card. */
export const ProductSearchStockItem = memo((props: ProductItemProps) =>
  props.viewType === PREF_PRODUCT_GRID ? <ProductCard {...props} /> : <FoundRow {...props} />,
);
