/*
 * Lets the user mark a range of days in a panel at the bottom of the screen. Each tap on a day
 * goes up to `DateRangeCalendar`, where `markDay` turns the old range into the next one, which
 * flows back down to the visible month. Nothing is reported until the panel closes, and the
 * backdrop and the apply button close it in the same way, so both hand over the marked range. The
 * reset button only empties the range and leaves the panel open.
 */
import { useMemo, useState } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { COLOR_RED } from '@/foundation/constants/colours';
import { Backdrop } from '../Backdrop';
import { Carousel } from '../carousel/Carousel';
import { CARD } from '../column';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { shade, TOUCH } from '../theme';
import { useInsets } from '../useInsets';
import { useTexts } from '../useTexts';
import { addMonths } from './days';
import { MonthTitle } from './MonthTitle';
import { DAY_HEIGHT, RangeMonth } from './RangeMonth';
import { type DayRange, markDay } from './ranges';

interface DateRangeCalendarProps {
  showCalendar: boolean;
  /** The initial range; later changes are ignored. */
  preset?: DayRange;
  /** Both dates are the same if only one day is marked, and empty if none is. */
  onClose: (range: { start: Date | ''; end: Date | '' }) => void;
}

/** Range of months, relative to the current one. */
const BACK = 120;
const AHEAD = 60;

/**
 * Builds 181 months: place 0 is 120 months ago, 120 the current month and 180 the last one.
 */
const allMonths = (): Date[] => {
  const now = new Date();
  return Array.from({ length: BACK + AHEAD + 1 }, (_, index) => addMonths(now, index - BACK));
};

/**
 * Counts the months from the first one to the day: from March 2015 to May 2016 it is 12 + 4 - 2 =
 * 14. Days outside the list get the nearest end.
 */
const placeOf = (day: Date, months: readonly Date[]): number => {
  const first = months[0] ?? day;
  const distance = (day.getFullYear() - first.getFullYear()) * 12 + day.getMonth() - first.getMonth();
  return Math.min(Math.max(distance, 0), months.length - 1);
};

interface MonthsProps {
  range: DayRange;
  onDay: (day: Date) => void;
}

/** Shows one month at a time, starting with that of the range. */
const Months = ({ range, onDay }: MonthsProps) => {
  // Has the same limit as the panel's `maxWidth`, so that a slide is as wide as the panel.
  const width = Math.min(useWindowDimensions().width, CARD);
  // Built once per mount, so a page number keeps its month even if a new month begins meanwhile.
  const months = useMemo(allMonths, []);
  // Read from the range on mount only; marking a day later doesn't turn the page.
  const [page, setPage] = useState(() => placeOf(range.start ?? new Date(), months));
  const month = months[page] ?? new Date();
  // Ignores moves past either end, where the list has no month. The title's arrows aren't disabled
  // there, so this check is what stops them.
  const turn = (pages: number) => {
    if (months[page + pages]) setPage(page + pages);
  };
  // The title and the carousel share `page`, so arrows and swipes stay in step. The fixed height,
  // 6 * 48 + 24 = 312, has room for six weeks and the weekday row, whatever the month needs.
  return (
    <>
      <MonthTitle month={month} onMove={turn} />
      <Carousel
        items={months}
        slide={page}
        onSlide={setPage}
        width={width}
        height={6 * DAY_HEIGHT + 24}
        renderItem={(shown) => <RangeMonth month={shown} range={range} onDay={onDay} />}
      />
    </>
  );
};

/** Selects a range of days. Keeps the range while it is mounted. */
export const DateRangeCalendar = ({ showCalendar, preset = {}, onClose }: DateRangeCalendarProps) => {
  const texts = useTexts();
  const { bottom } = useInsets();
  const [range, setRange] = useState<DayRange>(preset);
  // With only 5 May marked, both dates are 5 May; after a reset both are empty strings.
  const close = () => onClose({ start: range.start ?? '', end: range.end ?? range.start ?? '' });
  // The empty `onRequestClose` means that Android's back button leaves the calendar open.
  return (
    <Modal
      visible={showCalendar}
      aria-label={texts.search_date_range}
      transparent
      animationType="fade"
      statusBarTranslucent
      onRequestClose={() => {}}
    >
      <GestureHandlerRootView style={styles.fill}>
        <Backdrop onPress={close} />
        <View style={[styles.panel, { paddingBottom: bottom }]}>
          <Months range={range} onDay={(day) => setRange(markDay(range, day))} />
          <View style={styles.buttons}>
            <Touch onPress={() => setRange({})} style={styles.button}>
              <PlainText style={[styles.buttonText, styles.reset]}>{texts.reset_title_caps}</PlainText>
            </Touch>
            <Touch onPress={close} style={styles.button}>
              <PlainText style={styles.buttonText}>{texts.apply}</PlainText>
            </Touch>
          </View>
        </View>
      </GestureHandlerRootView>
    </Modal>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1, justifyContent: 'flex-end' },
  panel: { width: '100%', maxWidth: CARD, alignSelf: 'center', backgroundColor: shade.paper },
  buttons: { flexDirection: 'row' },
  button: { flex: 1, height: TOUCH, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, fontWeight: '600', color: shade.accent },
  reset: { color: COLOR_RED },
});
