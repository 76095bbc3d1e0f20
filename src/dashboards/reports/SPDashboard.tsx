/*
 * Shows a card for each visible report and keeps the filters that those cards use. Date ranges and
 * warehouse codes are stored here under the keys a report names, so two cards with the same key
 * change together. Pressing a filter row opens the one calendar or the one warehouse chooser for
 * that key, and the result goes back under it. Pressing the card body passes the current filters
 * to produceReport, whose promise keeps the card busy.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useOnFocus } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { chosenWarehouses, usualWarehouse } from '@/storage/readers/ownWarehouses';
import { useStored } from '@/storage/useStored';
import { DateRangeCalendar } from '@/widgets/calendar/DateRangeCalendar';
import type { DayRange } from '@/widgets/calendar/ranges';
import { WarehouseChoose } from '@/widgets/stock/WarehouseChoose';
import { shade, space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { produceReport } from './produceReport';
import { type Report, shownReports } from './reports';
import { SummaryReportCard } from './SummaryReportCard';
import { withWarehouse } from './withWarehouse';

type WarehouseChoice = NonNullable<Report['warehouses']>;

/** Missing dates default to today. */
const daysOf = ({ start = new Date(), end = start }: DayRange = {}) => ({ from: start, to: end });

/** The salesperson's reports. Dates and warehouses are selected on each card. */
export const SPDashboard = () => {
  const texts = useTexts();
  const warehouses = useStored(chosenWarehouses);
  // Holds only the ranges picked so far. A key without an entry falls back to today in daysOf, so
  // nothing has to be filled in beforehand.
  const [ranges, setRanges] = useState<{ readonly [dates: string]: DayRange }>({});
  const [codes, setCodes] = useState({ sales: '', items: '' });
  // The dates key being edited, not the key of a report. Undefined means that the calendar is
  // closed.
  const [calendar, setCalendar] = useState<string>();
  const [chooser, setChooser] = useState<WarehouseChoice>();
  useHeader({ title: texts.dashboard });
  useOnFocus(() => {
    // Runs on focus, so coming back to the screen replaces the selected warehouses with the usual
    // one. With the flag off both codes are '', and the cards have no warehouse row.
    const usual = isOn(flags.app_profile_multi_warehouse) ? (usualWarehouse(companyDB())?.wh_code ?? '') : '';
    setCodes({ sales: usual, items: usual });
  });

  const choicesOf = (report: Report) => {
    const { from, to } = daysOf(ranges[report.dates]);
    const kind = report.warehouses;
    return [
      ...(kind && isOn(flags.app_profile_multi_warehouse)
        ? [
            {
              icon: 'store' as const,
              text: (codes[kind] || texts.choose_warehouse).toUpperCase(),
              onPress: () => setChooser(kind),
            },
          ]
        : []),
      ...(report.hidesDates
        ? []
        : [
            {
              icon: 'date-range' as const,
              text: `${shownDate(from, true)} | ${shownDate(to, true)}`,
              onPress: () => setCalendar(report.dates),
            },
          ]),
    ];
  };
  // Replaces the whole list of one kind and keeps the other. The chooser passes a list that
  // withWarehouse has already extended: 'A' and then 'B' gives 'A,B', and picking 'A' again
  // changes nothing. A reset passes ''.
  const choose = (kind: WarehouseChoice, chosen: string) => setCodes({ ...codes, [kind]: chosen });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.page} contentContainerStyle={styles.cards}>
      {shownReports(texts).map((report) => (
        <SummaryReportCard
          key={report.key}
          header={report.title}
          body={report.text}
          choices={choicesOf(report)}
          onBodyPress={() =>
            produceReport(report, {
              ...daysOf(ranges[report.dates]),
              warehouses: report.warehouses ? codes[report.warehouses] : '',
              // An empty report leads back to the calendar, except where the card hides its dates.
              chooseDays: () => !report.hidesDates && setCalendar(report.dates),
            })
          }
        />
      ))}
      {calendar !== undefined && (
        <DateRangeCalendar
          showCalendar
          preset={ranges[calendar] ?? { start: new Date(), end: new Date() }}
          onClose={({ start, end }) => {
            // Turns an empty date into undefined, because the defaults in daysOf don't apply to
            // null. With a start of 5 March and no end, the report covers 5 March alone.
            setRanges({ ...ranges, [calendar]: { start: start || undefined, end: end || undefined } });
            setCalendar(undefined);
          }}
        />
      )}
      <WarehouseChoose
        open={chooser !== undefined}
        warehouseList={warehouses}
        selected={chooser ? codes[chooser] : ''}
        onChange={(code) => chooser && choose(chooser, withWarehouse(codes[chooser], code))}
        onReset={() => chooser && choose(chooser, '')}
        onClose={() => setChooser(undefined)}
      />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.ground },
  cards: { gap: space.m, padding: space.m },
});
