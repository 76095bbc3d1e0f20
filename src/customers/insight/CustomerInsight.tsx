/*
 * Holds the two pages of the insight screen, by due date and by credit term, with the tabs that
 * switch them. The state of the term page is created here and passed down, because the report
 * button in the header needs the same dates, term and keyword. The due date page keeps its own
 * state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHeader } from '@/navigation/useHeader';
import { ReportButton } from '@/output/pdf/ReportButton';
import { v3api_getInvoiceListPDF } from '@/server/rest/v3api_get';
import { Pages } from '@/widgets/Pages';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { PageTabs } from '../PageTabs';
import { DueDatePage } from './DueDatePage';
import { TermPage } from './TermPage';
import { useTermInvoices } from './useTermInvoices';

/** The purchases, debts and overdue invoices of the salesperson's customers. */
export const CustomerInsight = () => {
  const texts = useTexts();
  const [page, setPage] = useState(0);
  const listing = useTermInvoices();
  const { from, to, term, keyword, invoices } = listing;

  // Gives null if there was no answer, an empty string if the answer holds no document, and
  // otherwise the document as base64. The keyword goes along, so the back office receives the same
  // filter as the list.
  const askListing = async (): Promise<string | null> => {
    const answer = await v3api_getInvoiceListPDF(from, to, term?.value ?? '', keyword);
    if (!answer) return null;
    return (typeof answer.data === 'object' && answer.data.base64) || '';
  };
  // The report belongs to the term page, so page 0 has no button. An empty list disables it,
  // including one emptied by the keyword.
  useHeader({
    title: texts.customer_insight,
    right: page === 1 && (
      <ReportButton
        title={texts.customer_insight}
        disabled={invoices.length === 0}
        ask={askListing}
        fileName={`Statement-${from}_to_${to}`}
      />
    ),
  });
  return (
    <View style={styles.screen}>
      <Pages page={page}>
        <DueDatePage />
        <TermPage listing={listing} />
      </Pages>
      <PageTabs
        tabs={[
          { icon: 'calendar-clock', title: texts.due_date.toUpperCase(), page: 0 },
          { icon: 'credit-card-clock-outline', title: texts.credit_term.toUpperCase(), page: 1 },
        ]}
        page={page}
        onPage={setPage}
      />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: shade.paper } });
