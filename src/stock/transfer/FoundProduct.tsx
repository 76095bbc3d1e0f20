import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductTexts } from '@/products/search/ProductRow';
import type { Product } from '@/storage/schema/tables';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { stockAt } from './unitsToMove';

interface FoundProductProps {
  product: Product;
  /** The texts that the user searches. */
  fields: readonly string[];
  words: readonly string[];
  /** Whose stock shows. */
  warehouse: string;
  onPress: (product: Product) => void;
}

/** A product that can be added to a stock transfer. */
export const FoundProduct = memo(({ product, fields, words, warehouse, onPress }: FoundProductProps) => {
  const stock = stockAt(product, warehouse)
    .map(({ available_st_qty, uom_name }) => `${available_st_qty} ${uom_name ?? ''}`.trim())
    .join(' · ');
  return (
    <Touch onPress={() => onPress(product)} style={styles.row}>
      <View style={styles.texts}>
        <ProductTexts
          itemSource={product}
          searchFields={fields}
          searchKeywords={words}
          highlightItem="product_name"
        />
        <View style={styles.stock}>
          <Icon family="MaterialCommunityIcons" name="package-variant-closed" size={16} color={shade.quiet} />
          <PlainText style={styles.figures}>{stock || '0'}</PlainText>
        </View>
      </View>
      <Icon name="chevron-right" size={24} color={shade.quiet} />
    </Touch>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  texts: { flex: 1, gap: 2 },
  stock: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  figures: { ...type.small, fontWeight: '600', color: shade.ink },
});
