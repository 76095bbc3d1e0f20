/*
 * Draws a tappable star for each entry of SERVICE_RATINGS, with the word for the current rating
 * below the row. The component keeps no state: a tap reports a number through onRate, and the
 * stars change once the parent passes that number back as the rating.
 */
import { StyleSheet, View } from 'react-native';
import { SERVICE_RATINGS } from '@/foundation/constants/lists';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';

const GOLD = '#e0a100';

/** One to five stars; 0 while none is selected. */
export const StarRating = ({ rating, onRate }: { rating: number; onRate: (rating: number) => void }) => (
  <View style={styles.rating}>
    <View style={styles.stars}>
      {SERVICE_RATINGS.map((word, place) => {
        // Places count from 0 and ratings from 1: a rating of 3 lights places 0, 1 and 2, and a
        // tap on place 2 reports 3.
        const isLit = place < rating;
        return (
          <Touch
            key={word}
            aria-label={word}
            aria-selected={isLit}
            onPress={() => onRate(place + 1)}
            style={styles.star}
          >
            <Icon name={isLit ? 'star' : 'star-border'} size={30} color={isLit ? GOLD : shade.quiet} />
          </Touch>
        );
      })}
    </View>
    <PlainText style={styles.word}>{SERVICE_RATINGS[rating - 1] ?? ' '}</PlainText>
  </View>
);

const styles = StyleSheet.create({
  rating: { alignItems: 'center' },
  stars: { flexDirection: 'row' },
  star: { padding: space.s + 1 },
  word: { ...type.body, color: shade.ink },
});
