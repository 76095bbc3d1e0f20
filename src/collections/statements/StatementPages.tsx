/*
 * Shows a customer's account on three tabs and opens a document over them when it is pressed.
 * `useStatement` supplies the rows and totals, `useDocDetails` the pressed document with its
 * lines, and `useOfficePdf` the printing. The chosen tab, month and filter are held here, above
 * the tabs, so they outlive a tab change. The details modal is shown for as long as
 * `details.shown` is set, and it is keyed by the document's code, so another document gets a newly
 * mounted modal.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { type AgeingDocument, keyOfDocument } from '@/server/pages/ageingDocument';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { SwitchRow } from '@/widgets/SwitchRow';
import { shade, space, type } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { DocDetailsModal } from './DocDetailsModal';
import { InvoiceListItem } from './InvoiceListItem';
import { MonthDocuments } from './MonthDocuments';
import { statementText } from './statementTexts';
import { useDocDetails } from './useDocDetails';
import { type ShowPdf, useOfficePdf } from './useOfficePdf';
import { useStatement } from './useStatement';

interface StatementPagesProps {
  custCode: string;
  onPdf: ShowPdf;
}

/**
 * These three are positions in the `tabs` array given to `SegmentedTabs`, so they must change
 * together with its order.
 */
const MONTHS = 0;
const POST_DATED = 1;
const OUTSTANDING = 2;

/** A customer's account: the documents by month, post-dated ones, and outstanding ones. */
export const StatementPages = ({ custCode, onPdf }: StatementPagesProps) => {
  const texts = useTexts();
  const statement = useStatement(custCode);
  const [tab, setTab] = useState(MONTHS);
  // An index into `months`, not a calendar month; 0 is the first entry of the list.
  const [month, setMonth] = useState(0);
  // The switch for this is on the month tab, but the value is also passed to the items of the
  // other two tabs.
  const [outstandingOnly, setOutstandingOnly] = useState(false);
  const details = useDocDetails();
  const pdf = useOfficePdf(custCode, onPdf);

  // Post-dated documents are requested on opening their tab, not together with the rest. A list
  // that has rows is kept, while one that is undefined or empty is requested again at the next
  // opening.
  const openTab = (next: number) => {
    setTab(next);
    if (next === POST_DATED && !statement.postDated?.length) statement.loadPostDated();
  };
  // The type is sent in lower case, so "Invoice" is requested as "invoice". A press while another
  // document is still loading has no effect, because `getDocDetails` returns at once.
  const openDocument = useLatest(({ type: kind, code }: AgeingDocument) => {
    details.getDocDetails({ type: kind.toLowerCase(), code });
  });

  // Builds the list for the post-dated and the outstanding tab, which differ in their rows,
  // failure, retry and empty texts. Each tab has its own place in the JSX below, so changing tabs
  // unmounts the list and drops the state it held.
  const cards = (
    rows: readonly AgeingDocument[] | undefined,
    hasFailed: boolean,
    onRetry: () => void,
    emptyText: string,
    emptyWhy: string,
  ) => (
    <DataList
      rows={rows}
      keyOf={keyOfDocument}
      error={hasFailed ? statementText('not_loaded') : undefined}
      onRetry={onRetry}
      emptyText={emptyText}
      emptyWhy={emptyWhy}
      renderRow={(document) => (
        <InvoiceListItem itemSource={document} outstandingOnly={outstandingOnly} onClick={openDocument} />
      )}
      contentContainerStyle={styles.cards}
    />
  );

  const { months, totals } = statement;
  // False while the months are undefined, when `month` points past the list, and when the chosen
  // month has no documents.
  const hasDocuments = (months?.[month]?.data.length ?? 0) > 0;
  return (
    <View style={styles.page}>
      <SegmentedTabs
        tabs={[texts.statement, statementText('post_dated'), texts.outstanding]}
        currentTab={tab}
        onTabPress={openTab}
      />
      {tab === MONTHS && (
        <MonthDocuments
          months={months}
          month={month}
          onMonth={setMonth}
          error={statement.hasFailed ? statementText('not_loaded') : undefined}
          onRetry={statement.load}
          outstandingOnly={outstandingOnly}
          onDocument={openDocument}
          onGenerate={pdf.printStatement}
        />
      )}
      {tab === POST_DATED &&
        cards(
          statement.postDated,
          statement.hasPostDatedFailed,
          statement.loadPostDated,
          texts.no_data,
          statementText('none_post_dated'),
        )}
      {tab === OUTSTANDING &&
        cards(
          statement.outstanding,
          statement.hasFailed,
          statement.load,
          texts.no_outstanding,
          statementText('nothing_owed'),
        )}
      {tab === MONTHS && hasDocuments && (
        <SwitchRow title={texts.outstanding_only} value={outstandingOnly} onChange={setOutstandingOnly} />
      )}
      {tab === OUTSTANDING && hasDocuments && (
        <View style={styles.totals}>
          <PlainText style={styles.total}>
            {`${statementText('overdue_total')}: ${shownAmount(totals?.overDue ?? 0)}`}
          </PlainText>
          <PlainText style={styles.total}>
            {`${texts.balance}: ${shownAmount(totals?.total_outstanding ?? 0)}`}
          </PlainText>
          <PlainText style={styles.today}>{statementText('today')}</PlainText>
        </View>
      )}
      {details.shown && (
        <DocDetailsModal
          key={details.shown.code}
          modalOpen
          docs={details.shown.docs}
          docDetails={details.shown.docDetails}
          printLoading={pdf.isPrinting}
          onPdf={() => details.shown && pdf.printDocument(details.shown, details.close)}
          onClose={details.close}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  cards: { paddingBottom: space.s },
  totals: { padding: space.m, backgroundColor: shade.danger },
  total: { ...type.title, color: 'white' },
  today: { ...type.small, color: 'white' },
});
