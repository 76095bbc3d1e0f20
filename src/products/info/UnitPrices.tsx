/*
 * Lists the standard and minimum price of each unit, hidden behind labels until tapped unless the
 * settings show them from the start. Visibility is held once for all units, not per row, so one
 * tap switches the whole column. Price itself has no state and only reports taps.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import type { ProductInfo } from '@/storage/readers/productPages';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { entrySettings } from '../entry/entrySettings';
import { infoText } from './infoTexts';

interface PriceProps {
  text: string;
  /** Shown instead of the price until the user taps it. */
  label: string;
  /**
   * Also announced to screen readers as the expanded state.
   */
  isShown: boolean;
  onPress: () => void;
}

const Price = ({ text, label, isShown, onPress }: PriceProps) => (
  <Touch aria-expanded={isShown} onPress={onPress} style={styles.half}>
    <PlainText style={isShown ? styles.price : styles.label}>
      {isShown ? text : label.toUpperCase()}
    </PlainText>
  </Touch>
);

/** Prices by unit. A tap shows or hides all standard or all minimum prices. */
export const UnitPrices = ({ normalPrice }: Pick<ProductInfo, 'normalPrice'>) => {
  const texts = useTexts();
  // Taken once on mount, so later changes to the settings do not affect an open list.
  const [{ stdPrice, minPrice }] = useState(entrySettings);
  // The setting "always" only decides the starting state; a tap can still hide the prices.
  const [showsStandard, setShowsStandard] = useState(stdPrice === 'always');
  // With "never" this value has no effect, because the minimum price is then not rendered at all.
  // Any setting other than "always" and "never" starts hidden.
  const [showsMinimum, setShowsMinimum] = useState(minPrice === 'always');
  // Unit names serve as keys, so they need to be distinct within a product. A missing rate counts
  // as 1, and a product without prices renders nothing.
  return normalPrice.map(({ product_price, product_min_price, uom_name, uom_rate }) => (
    <View key={uom_name} style={styles.unit}>
      <View style={styles.prices}>
        <Price
          text={`${texts.std}: ${withoutSign(product_price)}/${uom_name ?? ''}`}
          label={texts.show_std}
          isShown={showsStandard}
          onPress={() => setShowsStandard(!showsStandard)}
        />
        {minPrice !== 'never' && (
          <Price
            text={`${texts.min}: ${withoutSign(product_min_price)}/${uom_name ?? ''}`}
            label={texts.show_min}
            isShown={showsMinimum}
            onPress={() => setShowsMinimum(!showsMinimum)}
          />
        )}
      </View>
      <PlainText style={styles.rate}>{infoText('units', { count: String(uom_rate ?? 1) })}</PlainText>
    </View>
  ));
};

const styles = StyleSheet.create({
  unit: { paddingBottom: space.s, borderBottomWidth: 1, borderBottomColor: shade.line },
  prices: { flexDirection: 'row', gap: space.s },
  half: { flex: 1, minHeight: TOUCH, justifyContent: 'center' },
  price: { ...type.body, fontWeight: '600', color: shade.ink },
  label: { ...type.small, fontWeight: '700', color: shade.accent },
  rate: { ...type.small, color: shade.quiet },
});
