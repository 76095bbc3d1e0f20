/*
 * Shows the offers as a wrapping row of chips, followed by a chip to clear while one of them is
 * applied. It keeps no state: the parent passes the applied offer in, and taps go back to it
 * through `onApply` and `onClear`, so the highlight moves only when the parent passes another
 * `applied`.
 */
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/widgets/Chip';
import { shade, space, type } from '@/widgets/theme';
import type { Offer } from './productEntry';

interface OffersProps {
  offers: readonly Offer[];
  applied: Offer | undefined;
  clearText: string;
  onApply: (offer: Offer) => void;
  onClear: () => void;
}

/** Special prices for fixed quantities. A tap applies one. */
export const Offers = ({ offers, applied, clearText, onApply, onClear }: OffersProps) => (
  <View style={styles.offers}>
    {offers.map((offer) => {
      // Compared by id, so `applied` may be another object than the one in the list.
      const isApplied = offer.product_price_id === applied?.product_price_id;
      return (
        <Chip
          key={offer.product_price_id}
          text={offer.display}
          backgroundColor={isApplied ? shade.accent : '#ffe3bd'}
          textStyle={isApplied ? styles.applied : styles.offer}
          containerStyle={styles.chip}
          onPress={() => onApply(offer)}
        />
      );
    })}
    {applied && (
      <Chip
        text={clearText}
        backgroundColor={shade.danger}
        textStyle={styles.applied}
        containerStyle={styles.chip}
        onPress={onClear}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  offers: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: { minHeight: 36, justifyContent: 'center' },
  offer: { ...type.small, color: shade.ink, fontWeight: '600' },
  applied: { ...type.small, color: 'white', fontWeight: '700' },
});
