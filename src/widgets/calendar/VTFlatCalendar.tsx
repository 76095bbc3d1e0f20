/*
 * Draws one month as a grid of days and gives a tap one of three meanings: extend a range, report
 * a day, or open a panel with the day's content. The shown month, the marked range and the opened
 * day are separate states, so paging through months keeps the marks. Range taps go through
 * `spanDays`, and its result decides which callback runs. The panel is driven through a ref to
 * `RevealContainer`, which needs the tapped position before it can open.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useColumnWidth } from '../column';
import { PlainText } from '../PlainText';
import { shade, space } from '../theme';
import { colors } from '../UiBasics';
import { useTexts } from '../useTexts';
import { weekdayWords } from './calendarWords';
import { DayCell } from './DayCell';
import { DayPanel } from './DayPanel';
import { addDays, addMonths, weeksOf } from './days';
import { Events } from './Events';
import { MonthHeader } from './MonthHeader';
import { EventModel, makeEvent } from './makeEvent';
import { RevealContainer, type RevealHandle } from './RevealContainer';
import { type DayRange, holdsDay, spanDays } from './ranges';

interface ReportedRange {
  startDate: Date | '';
  endDate: Date | '';
}

interface VTFlatCalendarProps {
  containerStyle?: StyleProp<ViewStyle>;
  /** Size of a day's cell. */
  blockHeight?: number;
  /**
   * If unset, the weekday titles share the row equally.
   */
  blockWidth?: number;
  /** Shown below the day's number. */
  onDayEvent?: (day: Date) => ReactNode;
  /** Content of the panel for a day. If empty, the panel doesn't open. */
  onRenderExpanded?: (day: Date, close: () => void) => readonly ReactNode[];
  enableDateSelection?: boolean;
  onDate?: (day: Date) => void;
  enableDateRange?: boolean;
  /** Called when both days are marked, and with empty texts when the range is cleared. */
  onDateRange?: (range: ReportedRange) => void;
  /** Called when the user starts a new range. */
  onDateReset?: () => void;
  /**
   * Marked only when both dates are given; removing it later doesn't clear the marks.
   */
  presetDateRange?: ReportedRange;
}

const Calendar = ({
  containerStyle,
  blockHeight,
  blockWidth,
  onDayEvent,
  onRenderExpanded,
  enableDateSelection = false,
  onDate,
  enableDateRange = false,
  onDateRange,
  onDateReset,
  presetDateRange,
}: VTFlatCalendarProps) => {
  const texts = useTexts();
  const screen = useWindowDimensions();
  const width = useColumnWidth();
  // A tenth of the window, but never below the minimum: a window 840 high gives 84, while one 500
  // high gives 56 instead of 50.
  const height = blockHeight ?? Math.max(LOWEST_DAY, screen.height / 10);
  // Any day can stand for its month, as the grid reads only the year and the month.
  const [month, setMonth] = useState(() => new Date());
  // `isOpen` tells whether the next tap extends the range or starts a new one. It can't be derived
  // from `end`, as a preset range has an end and is still open.
  const [range, setRange] = useState<DayRange & { isOpen: boolean }>({ isOpen: false });
  // Stays set after closing, so the panel keeps its content while it collapses.
  const [opened, setOpened] = useState<{ day: Date; key: string; items: readonly ReactNode[] }>();
  const panel = useRef<RevealHandle>(null);

  // Compared as numbers, because a parent may pass new but equal `Date` objects on each render. As
  // effect dependencies, those would mark the preset again and undo the user's taps.
  const presetStart = presetDateRange?.startDate ? presetDateRange.startDate.getTime() : undefined;
  const presetEnd = presetDateRange?.endDate ? presetDateRange.endDate.getTime() : undefined;
  useEffect(() => {
    if (presetStart === undefined || presetEnd === undefined) return;
    // Open despite its end, so the first tap extends it: the 1st to the 3rd becomes the 1st to the
    // 9th after a tap on the 9th.
    setRange({ start: new Date(presetStart), end: new Date(presetEnd), isOpen: true });
  }, [presetStart, presetEnd]);

  // The first tap yields no end and calls `onDateReset`; the second completes the range and calls
  // `onDateRange` with the earlier day first.
  const extendRange = (day: Date) => {
    const extended = spanDays(range, day);
    setRange(extended);
    if (extended.end) onDateRange?.({ startDate: extended.start, endDate: extended.end });
    else onDateReset?.();
  };

  // The items come first, so that a day without content leaves the current state alone. `onLayout`
  // has to precede `show`, which ignores a key without a stored position.
  const openPanel = (day: Date, key: string, { nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const close = () => panel.current?.hide(key);
    const items = onRenderExpanded?.(day, close) ?? [];
    if (items.length === 0) return;
    setOpened({ day, key, items });
    panel.current?.onLayout(key, { x: pageX, y: pageY, width: blockWidth ?? width / 7, height });
    panel.current?.show(key);
  };

  // Changes the day but keeps the key: a panel opened on the 5th and moved to the 6th still
  // collapses into the cell that was tapped. Unlike opening, this accepts a day without items and
  // leaves the panel open.
  const movePanel = (days: number) => {
    if (!opened) return;
    const day = addDays(opened.day, days);
    const close = () => panel.current?.hide(opened.key);
    setOpened({ ...opened, day, items: onRenderExpanded?.(day, close) ?? [] });
  };

  // Range marking wins over day selection if both are enabled, and the panel opens only if neither
  // is.
  const tap = (day: Date, key: string, event: GestureResponderEvent) => {
    if (enableDateRange) extendRange(day);
    else if (enableDateSelection) onDate?.(day);
    else openPanel(day, key, event);
  };

  // Without a marked range this only returns to the current month. Otherwise it also clears the
  // marks and reports that with empty texts; an unchanged preset isn't applied again, as its
  // effect doesn't rerun.
  const backToToday = () => {
    setMonth(new Date());
    if (!range.start) return;
    setRange({ isOpen: false });
    onDateRange?.({ startDate: '', endDate: '' });
  };

  return (
    <>
      <ScrollView style={containerStyle}>
        <MonthHeader
          month={month}
          middle={range.start ? texts.clear : texts.today.toUpperCase()}
          onMiddle={backToToday}
          onMove={(months) => setMonth(addMonths(month, months))}
        />
        <View style={styles.week}>
          {weekdayWords().map((weekday) => (
            <PlainText
              key={weekday}
              style={[styles.weekday, blockWidth ? { width: blockWidth } : styles.seventh]}
            >
              {weekday}
            </PlainText>
          ))}
        </View>
        {weeksOf(month).map((week, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a week is its row
          <View key={row} style={styles.week}>
            {week.map((day, column) => {
              // Names the place in the grid, not the date: the fifth cell of the first row is
              // `0--4-day` in every month. The stored position is therefore replaced at each
              // opening.
              const key = `${row}--${column}-day`;
              return (
                <DayCell
                  key={key}
                  day={day}
                  isInRange={day !== null && holdsDay(range, day)}
                  isWeekend={column > 4}
                  width={blockWidth}
                  height={height}
                  onPress={(event) => day && tap(day, key, event)}
                >
                  {day && onDayEvent?.(day)}
                </DayCell>
              );
            })}
          </View>
        ))}
        {!enableDateRange && !enableDateSelection && (
          <View style={styles.legend}>
            {(['pending', 'attended', 'missed'] as const).map((status) => (
              <View key={status} style={styles.entry}>
                <View style={[styles.dot, { backgroundColor: LEGEND[status] }]} />
                <PlainText style={styles.label}>{texts[status]}</PlainText>
              </View>
            ))}
          </View>
        )}
      </ScrollView>
      <RevealContainer ref={panel}>
        {opened && (
          <DayPanel
            day={opened.day}
            items={opened.items}
            onMove={movePanel}
            onClose={() => panel.current?.hide(opened.key)}
          />
        )}
      </RevealContainer>
    </>
  );
};

/** A month calendar that shows events and lets the user select a day or a range. */
export const VTFlatCalendar = Object.assign(Calendar, { EventModel, Events, makeEvent });

/** Leaves room for the number and the events below it. */
const LOWEST_DAY = 56;

/**
 * The keys also select the legend's texts, so a status has to exist here, in the texts and in the
 * list that draws the legend.
 */
const LEGEND = {
  pending: colors.COLOR_WARNING,
  attended: colors.COLOR_GREEN,
  missed: colors.COLOR_RED,
} as const;

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  seventh: { flex: 1 },
  weekday: { height: 20, textAlign: 'center', color: shade.quiet, fontSize: 13 },
  // Space for a floating button.
  legend: { flexDirection: 'row', gap: space.m, padding: space.m, marginBottom: space.xl },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  dot: { width: 6, height: 6, borderRadius: 3 },
  label: { fontSize: 12, fontStyle: 'italic', color: shade.quiet },
});
