/*
 * Lists the documents of the chosen month and offers a period for generating a statement. The
 * parent owns the months and the chosen index, while the period and the state of the calendar live
 * here. The period bar, the month strip and the column header are the list's header, so they
 * scroll with the rows. Choosing a month goes up through `onMonth` and comes back as a new
 * `month`, which selects other rows.
 */
import { useRef, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { type AgeingDocument, keyOfDocument } from '@/server/pages/ageingDocument';
import type { AgeingMonth } from '@/server/pages/statements';
import { Button } from '@/widgets/Button';
import { DateRangeCalendar } from '@/widgets/calendar/DateRangeCalendar';
import { DataList } from '@/widgets/DataList';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { MonthSummary } from './InvoiceSummaryItem';
import { MonthStrip } from './MonthStrip';
import { StatementHeader } from './StatementHeader';
import { StatementRow } from './StatementRow';
import { statementText } from './statementTexts';

/**
 * An empty text stands for a day that is not chosen. The button then shows today, and the calendar
 * gets `undefined`.
 */
export interface Period {
  readonly start: Date | '';
  readonly end: Date | '';
}

interface MonthDocumentsProps {
  /** `undefined` while they are loading. */
  months: readonly AgeingMonth[] | undefined;
  /** The index of the visible month. */
  month: number;
  /**
   * Takes an index into `months`, not the month's text.
   */
  onMonth: (place: number) => void;
  error: string | undefined;
  onRetry: () => void;
  /**
   * Passed to both the strip and the rows, so the two follow the same filter.
   */
  outstandingOnly: boolean;
  onDocument: (document: AgeingDocument) => void;
  /**
   * The second argument opens the calendar, so the parent can send the user there instead of
   * generating.
   */
  onGenerate: (period: Period, choosePeriod: () => void) => Promise<void>;
}

/** With non-breaking spaces. */
const dayText = (day: Date | ''): string => shownDate(day || new Date(), true).replaceAll(' ', '\u00a0');

/** The documents of a month, below a strip to choose the month. */
export const MonthDocuments = ({
  months,
  month,
  onMonth,
  error,
  onRetry,
  outstandingOnly,
  onDocument,
  onGenerate,
}: MonthDocumentsProps) => {
  const texts = useTexts();
  const strip = useRef<FlatList<MonthSummary>>(null);
  // Starts with today as both ends. The function form creates the dates on the first render only.
  const [period, setPeriod] = useState<Period>(() => ({ start: new Date(), end: new Date() }));
  const [isChoosing, setChoosing] = useState(false);
  // Stays `undefined` while the months are loading, which the list can tell from an empty array.
  // An index without a month, such as 0 when there are no months, gives an empty array.
  const documents = months && (months[month]?.data ?? []);

  // Runs when the list is pulled down. It loads nothing: it goes back to the first month, and
  // `refreshing` stays false. The strip is not mounted while there are no months, hence the `?.`.
  const showFirst = () => {
    strip.current?.scrollToOffset({ offset: 0 });
    onMonth(0);
  };
  // The empty list explains itself in two ways: `empty_month` if there are other months to choose
  // from, `no_documents` if there are none. Rows are counted from 1, so the first document, at
  // place 0, gets counter 1.
  return (
    <View style={styles.page}>
      <DataList
        ListHeaderComponent={
          <>
            <View style={styles.period}>
              <Touch onPress={() => setChoosing(true)} style={styles.range}>
                <Icon name="date-range" size={20} color={shade.accent} />
                <PlainText numberOfLines={2} style={styles.rangeText}>
                  {`${dayText(period.start)} -\n${dayText(period.end)}`}
                </PlainText>
              </Touch>
              <Button
                text={statementText('generate')}
                onPress={() => onGenerate(period, () => setChoosing(true))}
              />
            </View>
            {months && months.length > 0 && (
              <MonthStrip
                ref={strip}
                months={months}
                month={month}
                onMonth={onMonth}
                outstandingOnly={outstandingOnly}
              />
            )}
            <StatementHeader />
          </>
        }
        rows={documents}
        keyOf={keyOfDocument}
        error={error}
        onRetry={onRetry}
        emptyText={texts.no_data}
        emptyWhy={statementText(months?.length ? 'empty_month' : 'no_documents')}
        refreshing={false}
        onRefresh={showFirst}
        renderRow={(document, place) => (
          <StatementRow
            counter={place + 1}
            item={document}
            outstandingOnly={outstandingOnly}
            click={onDocument}
          />
        )}
      />
      <DateRangeCalendar
        preset={{ start: period.start || undefined, end: period.end || undefined }}
        showCalendar={isChoosing}
        onClose={(chosen) => {
          // The calendar reports its period on closing, and that replaces the old one. Generating
          // still needs a tap on the button.
          setPeriod(chosen);
          setChoosing(false);
        }}
      />
    </View>
  );
};

/**
 * `rangeText` may shrink, so long dates wrap within the space beside the icon instead of pushing
 * past the button.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  period: { flexDirection: 'row', alignItems: 'center', gap: space.s, padding: space.s },
  range: {
    flex: 1,
    height: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.ground,
  },
  rangeText: { ...type.body, color: shade.ink, flexShrink: 1 },
});
