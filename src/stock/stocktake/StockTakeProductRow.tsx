import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { stripHTML } from '@/foundation/helper/html';
import { productPicture } from '@/products/search/productPicture';
import type { Product } from '@/storage/schema/tables';
import { Chip } from '@/widgets/Chip';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { BadgeFrame } from './BadgeFrame';
import type { CountedUnit } from './countedUnits';

export interface StockTakeProductRowProps {
  item: Product;
  units: readonly CountedUnit[];
  isOnline: boolean;
  /** One of its units is being counted. */
  highlight: boolean;
  onPress: (product: Product) => void;
  onUOM: (product: Product, unit: string) => void;
}

const PICTURE = 72;

/** A product with its units: a tap on one counts it. */
export const StockTakeProductRow = memo(
  ({ item, units, isOnline, highlight, onPress, onUOM }: StockTakeProductRowProps) => {
    const description = stripHTML(item.product_desc);
    return (
      <View style={[styles.row, highlight && styles.highlight]}>
        <Touch onPress={() => onPress(item)} style={styles.product}>
          <View style={styles.picture}>
            <RemoteImage link={productPicture(item, isOnline)} height={PICTURE} width={PICTURE} />
          </View>
          <View style={styles.texts}>
            <PlainText style={styles.code}>{item.product_code}</PlainText>
            <PlainText numberOfLines={2} style={styles.name}>
              {item.product_name}
            </PlainText>
            {description !== '' && (
              <PlainText numberOfLines={2} style={styles.description}>
                {description}
              </PlainText>
            )}
          </View>
        </Touch>
        <View style={styles.units}>
          {units.map(({ unit, counted }) => (
            <BadgeFrame
              key={unit}
              top={counted && `C ${counted.current}`}
              bottom={counted && `S ${counted.suggested}`}
            >
              <Chip
                text={unit}
                backgroundColor={shade.accent}
                textStyle={styles.unit}
                containerStyle={styles.chip}
                onPress={() => onUOM(item, unit)}
              />
            </BadgeFrame>
          ))}
        </View>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  row: {
    gap: space.s,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  highlight: { backgroundColor: shade.ground, borderLeftWidth: 4, borderLeftColor: shade.good },
  product: { flexDirection: 'row', gap: space.m, minHeight: PICTURE },
  picture: { width: PICTURE, height: PICTURE },
  texts: { flex: 1, gap: 2, justifyContent: 'center' },
  code: { ...type.small, color: shade.accent },
  name: { ...type.body, fontWeight: '500', color: shade.ink },
  description: { ...type.small, color: shade.quiet },
  units: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: { minWidth: 90, height: 40, borderRadius: 20, justifyContent: 'center' },
  unit: { color: 'white', fontWeight: '600' },
});
