/*
 * Lays out one row of a product's history: an optional head, the name in capitals, then the
 * caller's figures with the date at their right. It holds no state. The sales, purchases and stock
 * takes in ProductHistories all pass their own figures as children through this frame, so a change
 * of spacing or colour here alters all of these lists.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFormattedDate, shownDate } from '@/foundation/helper/dateTexts';
import { inCapitals } from '@/foundation/helper/text';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';

interface HistoryEntryProps {
  /** Shown above the name, for example a document number or a code. */
  head?: ReactNode;
  name: string | null | undefined;
  /**
   * A missing or empty date leaves an empty text in its place and skips both date helpers.
   */
  date: string | Date | null | undefined;
  children: ReactNode;
}

/** An entry of a product's history: name, figures and date. */
export const HistoryEntry = ({ head, name, date, children }: HistoryEntryProps) => (
  <View style={styles.row}>
    {head}
    <PlainText style={styles.name}>{inCapitals(name)}</PlainText>
    <View style={styles.ends}>
      <View style={styles.figures}>{children}</View>
      <PlainText style={styles.date}>{date ? shownDate(getFormattedDate(date), true) : ''}</PlainText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    gap: 2,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  name: { ...type.body, color: shade.accent },
  ends: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  figures: { flex: 1 },
  date: { ...type.small, color: shade.quiet },
});
