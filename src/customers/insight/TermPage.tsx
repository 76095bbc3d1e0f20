/*
 * Shows the invoices for a period and a credit term, with a search box above them and totals in
 * the list's header. The page holds no state of its own: each control calls a setter of `listing`,
 * and the new rows and totals come back through the same object. A new period or term leads to a
 * new request, while the keyword merely narrows what has already been received. The parent owns
 * `listing` because its report uses the same filters.
 */
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { RangeBar } from '@/widgets/calendar/RangeBar';
import { DataList } from '@/widgets/DataList';
import { errorTexts } from '@/widgets/errorTexts';
import { PlainText } from '@/widgets/PlainText';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { Figures } from './Figures';
import { insightText } from './insightTexts';
import { OptionRow } from './OptionRow';
import type { TermInvoices } from './useTermInvoices';

/** The open invoices with a given credit term. */
export const TermPage = ({ listing }: { listing: TermInvoices }) => {
  const texts = useTexts();
  // The invoices and the summary have already been narrowed by the keyword, so both can be shown
  // as they are. The term is undefined if there are no options to choose from, and the header then
  // says that the term is missing.
  const { options, term, invoices, summary, isAsking } = listing;
  // The search box stands outside the list, apart from the header with the period, terms and
  // totals. Rows are undefined during a request, so that loading isn't taken for an empty result.
  // Their keys are places in the list, not invoice codes: after a new keyword, key '0' can belong
  // to another invoice, so a row must not keep state of its own. The summary uses the singular
  // text for 0 and 1 invoices.
  return (
    <>
      <View style={styles.search}>
        <SearchInput
          autoFocus={false}
          returnKeyType="done"
          blurOnSubmit
          placeholder={`${texts.search_cust}...`}
          onChangeText={listing.setKeyword}
          onClearText={() => listing.setKeyword('')}
        />
      </View>
      <DataList
        ListHeaderComponent={
          <>
            <RangeBar period={listing.period} onChange={listing.setPeriod} />
            <OptionRow options={options} chosen={term} isLoading={isAsking} onChoose={listing.chooseTerm} />
            {!term && <PlainText style={styles.missing}>{insightText('no_term')}</PlainText>}
            {summary && (
              <View style={styles.summary}>
                <PlainText style={styles.text}>
                  {insightText(summary.result_count > 1 ? 'invoices' : 'invoice', {
                    count: String(summary.result_count),
                  })}
                </PlainText>
                <Figures
                  figures={[
                    { label: insightText('sales'), amount: summary.total_invoice, tone: 'good' },
                    { label: insightText('outstanding'), amount: summary.total_outstanding, tone: 'danger' },
                  ]}
                />
              </View>
            )}
          </>
        }
        rows={isAsking ? undefined : invoices}
        error={listing.hasFailed ? errorTexts().noAnswer : undefined}
        onRetry={listing.askAgain}
        emptyWhy={insightText('none_open')}
        keyOf={(_, place) => String(place)}
        renderRow={(invoice) => (
          <View style={styles.card}>
            <PlainText style={styles.codes}>
              {invoice.cust_code}
              <PlainText style={styles.text}>{`  ${invoice.invoice_code}`}</PlainText>
            </PlainText>
            <PlainText style={styles.name}>{invoice.cust_company_name}</PlainText>
            <PlainText style={styles.text}>{shownDate(invoice.invoice_date, true)}</PlainText>
            <Figures
              figures={[
                { label: insightText('sold'), amount: invoice.invoice_amount, tone: 'good' },
                { label: insightText('outstanding'), amount: invoice.outstanding_amount, tone: 'danger' },
              ]}
            />
          </View>
        )}
      />
    </>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s },
  missing: { ...type.body, padding: space.m, textAlign: 'center', color: shade.danger },
  summary: { gap: 2, padding: space.m, backgroundColor: shade.ground },
  text: { ...type.small, color: shade.ink },
  card: {
    gap: 2,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  codes: { ...type.small, color: shade.accent },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
});
