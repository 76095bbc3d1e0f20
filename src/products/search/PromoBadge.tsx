/*
 * Shows a promotion text as a small coloured label, or nothing if the text has no content.
 */
import { StyleSheet } from 'react-native';
import { COLOR_CS } from '@/foundation/constants/colours';
import { hasContent } from '@/foundation/helper/values';
import { PlainText } from '@/widgets/PlainText';
import { corner, space, type } from '@/widgets/theme';

export const PromoBadge = ({ text }: { text: string | null }) =>
  hasContent(text) ? <PlainText style={styles.badge}>{text}</PlainText> : null;

/**
 * The small type comes first so that the entries after it win. Hiding the overflow clips the
 * background to the rounded corners on iOS.
 */
const styles = StyleSheet.create({
  badge: {
    ...type.small,
    alignSelf: 'flex-start',
    paddingHorizontal: space.s,
    borderRadius: corner.s,
    overflow: 'hidden',
    color: 'white',
    fontWeight: '600',
    // White text on the usual green is unreadable in sunlight.
    backgroundColor: COLOR_CS,
  },
});
