/*
 * Lets the user choose a due date option and lists the customers that the back office returns for
 * it. The option's value is both the key of the question and the argument of the request. The
 * reply is split in two: its data becomes the rows, and its message becomes the summary above
 * them. Choosing an option also stores it, so that the page can start with it next time.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { flags } from '@/foundation/state/flags';
import { navigate } from '@/navigation/go';
import { v3api_getCustomerInsight } from '@/server/rest/v3api_get';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { getCustomerDataByCustCode } from '@/storage/readers/customers';
import { DataList } from '@/widgets/DataList';
import { errorTexts } from '@/widgets/errorTexts';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { Figures } from './Figures';
import { customersIn, dueDates, insightSummary, type Option, sumOf } from './insight';
import { insightText } from './insightTexts';
import { OptionRow } from './OptionRow';

/**
 * The list comes from the back office but the details screen needs the stored customer, which is
 * looked up by code first. If none is found, the tap does nothing.
 */
const openCustomer = async (code: string): Promise<void> => {
  const param = await getCustomerDataByCustCode(code);
  if (param) navigate('CustomerDetails', { param });
};

/** The last chosen option, if it still exists. */
const usualOption = (options: readonly Option[]): Option | undefined => {
  // A stored '-7' selects the option with the value '-7'. If no option matches, the first one is
  // used, and the result is undefined if there are no options.
  const last = readPreference('insightDate');
  return options.find(({ value }) => String(value) === last) ?? options[0];
};

/** Each customer's purchases and debts by due date. */
export const DueDatePage = () => {
  // The options are built once and kept in state, so the same objects last as long as the page.
  // The comparison by identity in `choose` depends on this.
  const [options] = useState(() => dueDates(flags.app_insight_dateOptions));
  const [option, setOption] = useState(() => usualOption(options));
  const { answer, isAsking, askAgain } = useAnswer(option?.value, () =>
    v3api_getCustomerInsight(option?.value ?? ''),
  );
  // Tapping the chosen option again repeats the request. Setting the same option would change
  // neither the state nor the key of the question, so nothing would be asked.
  const choose = (chosen: Option) => {
    storePreference('insightDate', String(chosen.value));
    if (chosen === option) askAgain();
    else setOption(chosen);
  };
  // Without an answer, whether pending or failed, there are no customers and no summary. A reply
  // whose message isn't a complete summary can still fill the rows.
  const customers = answer ? customersIn(answer.data) : [];
  const summary = answer ? insightSummary(answer.message) : undefined;
  // The rows are undefined during a request, which keeps an unfinished search apart from one that
  // found nobody. An answer of false is a failure and offers a retry. The sums in the header are
  // added up from the listed customers, while the counts and dates come from the summary. The
  // singular text serves for a count of 0 as well as 1.
  return (
    <DataList
      ListHeaderComponent={
        <>
          <OptionRow options={options} chosen={option} isLoading={isAsking} onChoose={choose} />
          {summary && (
            <View style={styles.summary}>
              <PlainText style={styles.text}>
                {insightText('searched', { count: String(summary.searched_customers) })}
              </PlainText>
              <PlainText style={styles.text}>
                {insightText(summary.result_count > 1 ? 'customers' : 'customer', {
                  count: String(summary.result_count),
                })}
              </PlainText>
              <PlainText style={styles.text}>
                {insightText('period', {
                  start: shownDate(summary.start_date, true),
                  end: shownDate(summary.end_date, true),
                })}
              </PlainText>
              <Figures
                figures={[
                  { label: insightText('sales'), amount: sumOf(customers, 'sales'), tone: 'good' },
                  { label: insightText('outstanding'), amount: sumOf(customers, 'overdue'), tone: 'danger' },
                ]}
              />
            </View>
          )}
        </>
      }
      rows={isAsking ? undefined : customers}
      error={answer === false ? errorTexts().noAnswer : undefined}
      onRetry={askAgain}
      emptyWhy={insightText('none_due')}
      keyOf={({ code }) => code}
      renderRow={(customer) => (
        <Touch onPress={() => openCustomer(customer.code)} style={styles.card}>
          <PlainText style={styles.code}>{customer.code}</PlainText>
          <PlainText style={styles.name}>{customer.cust_company_name}</PlainText>
          <Figures
            figures={[
              { label: insightText('credit'), amount: customer.credit_limit },
              { label: insightText('sold'), amount: customer.sales, tone: 'good' },
              { label: insightText('outstanding'), amount: customer.current_balance },
              { label: insightText('overdue'), amount: customer.overdue, tone: 'danger' },
            ]}
          />
        </Touch>
      )}
    />
  );
};

const styles = StyleSheet.create({
  summary: { gap: 2, padding: space.m, backgroundColor: shade.ground },
  text: { ...type.small, color: shade.ink },
  card: {
    gap: 2,
    minHeight: 56,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  code: { ...type.small, color: shade.quiet },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
});
