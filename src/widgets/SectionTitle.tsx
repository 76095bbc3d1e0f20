/*
 * Renders a heading in small, quiet type, with more space reserved above it than below, by passing
 * its text to `PlainText` with the heading role.
 */
import { StyleSheet } from 'react-native';
import { PlainText } from './PlainText';
import { shade, space, type } from './theme';

/** A heading above a group of rows. */
export const SectionTitle = ({ text }: { text: string }) => (
  <PlainText role="heading" style={styles.title}>
    {text}
  </PlainText>
);

const styles = StyleSheet.create({
  title: {
    ...type.small,
    fontWeight: '600',
    color: shade.quiet,
    paddingHorizontal: space.m,
    paddingTop: space.l,
    paddingBottom: space.s,
  },
});
