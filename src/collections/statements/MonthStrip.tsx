import type { Ref } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { useColumnWidth } from '@/widgets/column';
import { space } from '@/widgets/theme';
import { InvoiceSummaryItem, type MonthSummary } from './InvoiceSummaryItem';

interface MonthStripProps {
  /** To scroll it. */
  ref?: Ref<FlatList<MonthSummary>>;
  months: readonly MonthSummary[];
  /** The place of the month that is shown. */
  month: number;
  onMonth: (place: number) => void;
  outstandingOnly?: boolean;
}

/** The months of a customer's account to choose from, side by side. */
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
