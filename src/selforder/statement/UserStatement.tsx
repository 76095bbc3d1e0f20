/*
 * Shows the customer's account one month at a time, with its documents grouped by type under
 * headings. useOwnStatement supplies the months and the loading state, while useDocumentChoice
 * decides whether a tap opens a document or adds it to a selection. The two are tied together by
 * reload, which the choice calls once documents have been signed. From here the customer also
 * reaches the month's PDF and the history of signed documents, both of which need a connection.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { MonthStrip } from '@/collections/statements/MonthStrip';
import { StatementHeader } from '@/collections/statements/StatementHeader';
import { StatementRow } from '@/collections/statements/StatementRow';
import { groupBy } from '@/foundation/helper/records';
import { tell } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { navigate } from '@/navigation/go';
import { useIsConnected } from '@/navigation/useIsConnected';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import { getSignedDoc } from '@/server/pages/documents';
import { watchWork } from '@/server/watchWork';
import { activeCustomerCode } from '@/storage/files/companyList';
import { ownCustomer } from '@/storage/readers/ownCustomer';
import { useStored } from '@/storage/useStored';
import { Badge } from '@/widgets/Badge';
import { Button } from '@/widgets/Button';
import { CountBadge } from '@/widgets/CountBadge';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { ShopBar } from '../ShopBar';
import { openMonthlyStatement } from './openMonthlyStatement';
import { ownStatementTexts } from './ownStatementTexts';
import { TypeHeading } from './TypeHeading';
import { underHeadings } from './underHeadings';
import { useDocumentChoice } from './useDocumentChoice';
import { useOwnStatement } from './useOwnStatement';

/**
 * Only a waiting document can be selected. The comparison is strict, so a value such as -1, which
 * signedDocument passes for signed records, doesn't count as waiting.
 */
const isWaiting = ({ checked }: AgeingDocument): boolean => checked === 0;

/** The customer's own account. They can confirm single documents or a whole month. */
export const UserStatement = () => {
  const texts = useTexts();
  const own = ownStatementTexts();
  const isConnected = useIsConnected();
  const { months, month, setMonth, emptyText, hasFailed, load } = useOwnStatement();
  // The stored company name may be missing, for example before the customer's data has been
  // downloaded; the customer code then stands in its place.
  const customer = useStored((db) => ownCustomer(db)?.cust_company_name) ?? activeCustomerCode();
  // Passes the current month along, because load without a place jumps back to the newest month.
  const reload = () => load(month);
  const { chosen, isOpening, begin, end, openChosen, press } = useDocumentChoice(reload);
  // The month is an index into months, where 0 is the newest. Before the first load, or if the
  // index has no month, shown is undefined and the list of documents is empty.
  const shown = months?.[month];
  const documents = shown?.data ?? [];

  // A month that is already signed opens its file, and any other is requested from the back
  // office. load is handed over as the callback for after the signing.
  const openStatement = async (): Promise<void> => {
    if (!isConnected) return tell(texts.internet_req, 'danger');
    if (shown) await openMonthlyStatement(shown, load);
  };
  const openHistory = async (): Promise<void> => {
    if (!isConnected) return tell(texts.not_connected, 'danger');
    // The watch starts before the request, so that a reply arriving after the work has ended
    // neither shows a message nor changes the screen.
    const isStillAtWork = watchWork();
    const res = await getSignedDoc(activeCustomerCode());
    if (!isStillAtWork()) return;
    // Null is stopped here, which is why the history screen can declare its res parameter as never
    // null.
    if (res === null) return tell(own.no_history, 'danger');
    navigate('UserStatementHistory', { res });
  };
  // Both optional buttons do the same thing and differ only in their label. They are disabled for
  // a month without documents, since the period of the statement is derived from the documents'
  // dates.
  const statementButton = (text: string) => (
    <Button kind="secondary" text={text} disabled={documents.length === 0} onPress={openStatement} />
  );

  // During a selection the month strip is hidden, so the chosen documents all come from one month.
  // Waiting rows then show whether they are selected, and the others are blocked and lose their
  // click; outside a selection, a tap on any document opens it. The rows stay undefined until
  // months exist, which lets the list tell loading from empty. While documents are being opened,
  // the spinner replaces the buttons in the bar.
  return (
    <View style={styles.screen}>
      <ShopBar title={texts.statement}>
        {isOpening && <ActivityIndicator color={shade.accent} style={styles.opening} />}
        {!isOpening && documents.some(isWaiting) && (
          <Button
            kind={chosen ? 'danger' : 'secondary'}
            text={chosen ? own.cancel : own.select}
            onPress={chosen ? end : begin}
            style={styles.action}
          />
        )}
        {!isOpening && chosen && chosen.length > 0 && (
          <Badge
            mainViewStyle={styles.action}
            mainElement={<Button text={own.view} onPress={openChosen} />}
            badgeElement={<CountBadge count={chosen.length} />}
          />
        )}
      </ShopBar>
      <DataList
        ListHeaderComponent={
          <>
            <PlainText style={styles.customer}>{customer}</PlainText>
            <View style={styles.buttons}>
              <Button kind="secondary" icon="history" text={own.history} onPress={openHistory} />
              {isOn(flags.app_self_overall_statement) && statementButton(own.generate)}
              {isOn(flags.app_self_sign_monthly) && statementButton(own.sign)}
            </View>
            {!chosen && months && months.length > 0 && (
              <MonthStrip months={months} month={month} onMonth={setMonth} />
            )}
            <StatementHeader />
          </>
        }
        rows={months && underHeadings(groupBy(documents, ({ type }) => type))}
        keyOf={({ type, document }) => `${type} ${document?.code ?? ''}`}
        extraData={chosen}
        renderRow={(row) =>
          row.document ? (
            <StatementRow
              counter={row.counter}
              item={row.document}
              selected={chosen && isWaiting(row.document) ? chosen.includes(row.document) : undefined}
              block={chosen && !isWaiting(row.document)}
              click={chosen && !isWaiting(row.document) ? undefined : press}
            />
          ) : (
            <TypeHeading type={row.type} />
          )
        }
        loadingText={`${texts.generate_aging}...`}
        error={hasFailed ? own.not_loaded : undefined}
        onRetry={load}
        refreshing={false}
        // Reloading would discard the selected documents.
        onRefresh={chosen ? undefined : reload}
        emptyText={emptyText}
        emptyWhy={own.no_documents}
      />
    </View>
  );
};

/**
 * The style named opening belongs to the spinner in the bar, and action spaces the buttons beside
 * it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.paper },
  opening: { margin: space.m },
  action: { marginRight: space.s },
  customer: {
    ...type.body,
    paddingHorizontal: space.xs + space.s,
    paddingBottom: space.s,
    color: shade.quiet,
  },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: space.s,
    paddingHorizontal: space.s,
    paddingBottom: space.s,
  },
});
