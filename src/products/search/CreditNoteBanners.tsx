/*
 * Draws full-width warning bars for a product search, one with a fixed text and one with a number
 * filled into its text.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { COLOR_WARNING } from '@/foundation/constants/colours';
import { withCount } from '@/foundation/texts/withCount';
import { PlainText } from '@/widgets/PlainText';
import { useTexts } from '@/widgets/useTexts';

/** Explains which products a restricted credit note can contain. */

const Bar = ({ text }: { text: string }) => <PlainText style={styles.bar}>{text}</PlainText>;

export const NoPreviousItemBanner = () => <Bar text={useTexts().no_previous_item} />;

export const WarningBanner = ({ count }: { count?: number }) => {
  const texts = useTexts();
  // The initialiser runs only on mount, so later changes of count or language don't alter the bar.
  // A missing count is shown as 0.
  const [text] = useState(() => withCount(texts.search_in_items, 'count', count ?? 0));
  return <Bar text={text} />;
};

const styles = StyleSheet.create({
  bar: {
    height: 40,
    lineHeight: 40,
    fontSize: 15,
    fontWeight: '600',
    textAlign: 'center',
    color: 'white',
    backgroundColor: COLOR_WARNING,
  },
});
