/*
 * Renders a text as nested pieces, with those that match a search word set larger, bold and
 * coloured.
 */
import { memo } from 'react';
import { StyleSheet, type TextProps } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { shade } from '@/widgets/theme';
import { highlighted } from './highlight';

interface HighlightedTextProps extends Omit<TextProps, 'children'> {
  text: string;
  words: readonly string[];
}

/** A text with highlighted search words. */
export const HighlightedText = memo(({ text, words, ...others }: HighlightedTextProps) => {
  // Counts the characters up to the end of each part to give hits distinct keys: parts 'red ' and
  // 'cup' end at 4 and 7.
  let place = 0;
  return (
    <PlainText {...others}>
      {highlighted(text, words).map((part) => {
        place += part.text.length;
        return part.isHit ? (
          <PlainText key={place} style={styles.hit}>
            {part.text}
          </PlainText>
        ) : (
          part.text
        );
      })}
    </PlainText>
  );
});

const styles = StyleSheet.create({ hit: { fontSize: 18, fontWeight: 'bold', color: shade.danger } });
