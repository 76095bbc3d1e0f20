/*
 * Lays out one `InvoiceSummaryItem` per month in a horizontal list and reports the index of the
 * one that is pressed. The selection lives with the caller: a press just calls `onMonth`, and the
 * highlight moves once a changed `month` comes back. `month` is also the list's `extraData`,
 * because a FlatList doesn't render its items again for a change outside `data`.
 */
import type { Ref } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useColumnWidth } from '@/widgets/column';
import { space } from '@/widgets/theme';
import { InvoiceSummaryItem, type MonthSummary } from './InvoiceSummaryItem';

interface MonthStripProps {
  /** For scrolling from outside. */
  ref?: Ref<FlatList<MonthSummary>>;
  /**
   * The `month` text of each entry is its list key, so it must be unique.
   */
  months: readonly MonthSummary[];
  /** The index of the visible month. */
  month: number;
  onMonth: (place: number) => void;
  outstandingOnly?: boolean;
}

/** A horizontal strip to choose a month of a customer's account. */
export const MonthStrip = ({ ref, months, month, onMonth, outstandingOnly }: MonthStripProps) => {
  const width = useColumnWidth();
  return (
    <FlatList
      ref={ref}
      horizontal
      data={months}
      extraData={month}
      keyExtractor={(each) => each.month}
      showsHorizontalScrollIndicator={false}
      initialNumToRender={4}
      windowSize={5}
      renderItem={({ item, index }) => (
        <InvoiceSummaryItem
          width={width}
          itemSource={item}
          index={index}
          selected={index === month}
          outstandingOnly={outstandingOnly}
          onClick={() => onMonth(index)}
        />
      )}
      style={styles.strip}
      contentContainerStyle={styles.months}
    />
  );
};

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  months: { gap: space.s, paddingHorizontal: space.s, paddingBottom: space.s },
});
