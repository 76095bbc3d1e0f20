/*
 * Lets the user edit a draft of the sales filter in a window and hands it back on closing. The
 * draft lives in local state, so the caller's list stays as it is while the user types or picks
 * dates. Words and dates are changed independently, and each change copies the rest of the draft.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { VTFlatCalendar } from '@/widgets/calendar/VTFlatCalendar';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { isFiltering, type SalesFilter } from './customerSales';

interface PriceHistoryFilterProps {
  /**
   * Only the starting point: the draft is taken from it once, when the window is mounted.
   */
  filters: SalesFilter;
  /** Called with the current filter, however the window is closed. */
  onClose: (filter: SalesFilter) => void;
}

/** Filters sales by product and date. */
export const PriceHistoryFilter = ({ filters, onClose }: PriceHistoryFilterProps) => {
  const texts = useTexts();
  const [filter, setFilter] = useState(filters);
  // The window's own close and the button for finishing both end here, so closing applies the
  // draft and doesn't discard it.
  const close = () => onClose(filter);
  // Also called with empty text when the input is cleared, which removes the words but keeps the
  // dates.
  const setQuery = (query: string) => setFilter({ ...filter, query });
  return (
    <ScreenModal
      open
      ignoresBack
      title={texts.filter}
      onClose={close}
      actions={isFiltering(filter) && <BarButton text={texts.done.toUpperCase()} onPress={close} />}
    >
      <View style={styles.page}>
        <PlainText style={styles.label}>{texts.search_code_name}</PlainText>
        <SearchInput
          autoFocus={false}
          preset={filter.query}
          placeholder={texts.search_code_name}
          onChangeText={setQuery}
          onClearText={() => setQuery('')}
        />
        <PlainText style={styles.label}>{texts.search_date_range}</PlainText>
        <VTFlatCalendar
          blockHeight={56}
          enableDateRange
          presetDateRange={{ startDate: filters.start, endDate: filters.end }}
          onDateRange={({ startDate, endDate }) => setFilter({ ...filter, start: startDate, end: endDate })}
          onDateReset={() => setFilter({ ...filter, start: '', end: '' })}
        />
      </View>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, padding: space.m },
  label: { ...type.small, fontWeight: '600', color: shade.quiet },
});
