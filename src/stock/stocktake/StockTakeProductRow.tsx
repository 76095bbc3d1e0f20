/*
 * Draws one product of a countable list, with a chip for each of its units and the counted
 * quantities around the chip. The row keeps no state: the parent supplies the units and the
 * highlight, and receives the product back on a tap. It is memoized, so it renders again only when
 * one of its props changes.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
} from '@/foundation/constants/preferenceValues';
import { ProductRow } from '@/products/ProductRow';
import { productPicture } from '@/products/search/productPicture';
import type { Product } from '@/storage/schema/tables';
import { Chip } from '@/widgets/Chip';
import { shade, space } from '@/widgets/theme';
import { BadgeFrame } from './BadgeFrame';
import type { CountedUnit } from './countedUnits';

export interface StockTakeProductRowProps {
  item: Product;
  /**
   * Pass the same array while nothing has changed: `memo` compares by identity, and a new array
   * renders the row again.
   */
  units: readonly CountedUnit[];
  isOnline: boolean;
  /** Whether one of the product's units is being counted. */
  highlight: boolean;
  /**
   * Gets the product as an argument, so one function can serve all rows and stay the same between
   * renders.
   */
  onPress: (product: Product) => void;
  onUOM: (product: Product, unit: string) => void;
}

/** A product with its units. A tap on a unit counts it. */
export const StockTakeProductRow = memo(
  ({ item, units, isOnline, highlight, onPress, onUOM }: StockTakeProductRowProps) => {
    // A unit without counts has no badges. A count of 0 still has them, because the object is
    // tested and not its number: 5 and 12 give "C 5" and "S 12", 0 and 0 give "C 0" and "S 0".
    return (
      <ProductRow
        product={item}
        fields={[PREF_SEARCH_PCODE, PREF_SEARCH_PNAME, PREF_SEARCH_PDESC]}
        picture={productPicture(item, isOnline)}
        onPress={() => onPress(item)}
        style={highlight && styles.highlight}
      >
        <View style={styles.units}>
          {units.map(({ unit, counted }) => (
            <BadgeFrame
              key={unit}
              top={counted && `C ${counted.current}`}
              bottom={counted && `S ${counted.suggested}`}
            >
              <Chip
                text={unit}
                aria-label={`${unit} ${item.product_name || item.product_code}`}
                backgroundColor={shade.accent}
                textStyle={styles.unit}
                containerStyle={styles.chip}
                onPress={() => onUOM(item, unit)}
              />
            </BadgeFrame>
          ))}
        </View>
      </ProductRow>
    );
  },
);

const styles = StyleSheet.create({
  highlight: { backgroundColor: shade.ground, borderLeftWidth: 4, borderLeftColor: shade.good },
  units: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: { minWidth: 90, height: 40, borderRadius: 20, justifyContent: 'center' },
  unit: { color: 'white', fontWeight: '600' },
});
