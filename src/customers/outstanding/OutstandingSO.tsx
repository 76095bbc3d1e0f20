/*
 * Shows outstanding sales orders grouped by customer, for a period and optionally for one
 * customer. The period and the customer are the only state; changing either reads the groups again
 * from storage. The customer is chosen on another screen, which hands it back through `choose`.
 * Once there is one, the header offers a PDF report for the same customer and period.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { FROM_OUTSTANDING_SO } from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { ReportButton } from '@/output/pdf/ReportButton';
import { generateOutstandingSOPdf } from '@/server/pages/documents';
import { outstandingByCustomer } from '@/storage/readers/outstanding';
import { useStored } from '@/storage/useStored';
import { addDays, startOfDay } from '@/widgets/calendar/days';
import { type Period, RangeBar } from '@/widgets/calendar/RangeBar';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { OutstandingSOList } from './OutstandingSOList';
import { lastTwoMonths, wholeDays } from './wholeDays';

/**
 * A function, so that each reset uses the current time. At 10:00 on 5 March it gives 4 March 0:00
 * to 5 March 10:00.
 */
const sinceYesterday = (): Period => ({ start: addDays(startOfDay(new Date()), -1), end: new Date() });

type Customer = Pick<ChosenCustomer, 'cust_code' | 'cust_name'>;

/** Sales orders that haven't been fully delivered. */
export const OutstandingSO = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  const [period, setPeriod] = useState(sinceYesterday);
  const [customer, setCustomer] = useState<Customer>();
  const code = customer?.cust_code;
  // The period is widened by `wholeDays` for the query only; the range bar keeps showing the
  // chosen one. Without a customer `code` is undefined.
  const groups = useStored((db) => outstandingByCustomer(db, wholeDays(period), code), [period, code]);

  const longer = lastTwoMonths();
  // Called with a customer by the selection screen and without one by the cancel button. Both
  // return to the short period, so a longer range chosen for one customer isn't carried over to
  // the next.
  const choose = (chosen?: Customer) => {
    setCustomer(chosen);
    setPeriod(sinceYesterday());
  };
  // Used for the report and its file name, so that both state the same days.
  const [from, to] = [getFormattedDate(period.start), getFormattedDate(period.end)];
  useHeader({
    right: customer && (
      <ReportButton
        title={texts.out_so}
        ask={() => generateOutstandingSOPdf(customer.cust_code, from, to)}
        fileName={`Outstanding_SO_${customer.cust_code}_${from}_${to}`}
      />
    ),
  });
  // The list can offer more days only while the period starts later than the two-month range.
  // Otherwise `setPeriod(longer)` would add no earlier days, and `onMoreDays` is undefined.
  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        <Touch
          onPress={() =>
            navigate('CustomerForSO', {
              from: FROM_OUTSTANDING_SO,
              onGoBack: choose,
            })
          }
          style={styles.customer}
        >
          <PlainText numberOfLines={2} style={[styles.name, !customer && styles.prompt]}>
            {customer?.cust_name || texts.filter_cust}
          </PlainText>
        </Touch>
        {customer && (
          <IconButton name="cancel" size={24} width={TOUCH} color={shade.danger} onClick={() => choose()} />
        )}
      </View>
      <RangeBar period={period} onChange={setPeriod} />
      <OutstandingSOList
        data={groups}
        onMoreDays={period.start > longer.start ? () => setPeriod(longer) : undefined}
      />
    </View>
  );
};

/**
 * `prompt` comes after `name` in the style array, so it wins where both set the same property.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  bar: { flexDirection: 'row', alignItems: 'center', padding: space.s },
  customer: {
    flex: 1,
    minHeight: TOUCH,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderRadius: corner.m,
    backgroundColor: shade.accent,
  },
  name: { ...type.body, fontWeight: '600', textAlign: 'center', color: 'white' },
  prompt: type.button,
});
