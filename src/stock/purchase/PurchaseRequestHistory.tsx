/*
 * Screen with three lists of purchase requests, one for each tab. The history from
 * useRequestHistory supplies the lists and is shared with the filters above them, while the screen
 * decides what a press does. A draft can be edited, deleted or transferred; a pending or confirmed
 * request can only be opened to see its items.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { stopAutomaticSending } from '@/outbox/outboxTable';
import type { PurchaseRequest } from '@/server/rest/replies';
import { companyDB } from '@/storage/files/companyDB';
import { CountBadge } from '@/widgets/CountBadge';
import { DataList } from '@/widgets/DataList';
import { errorTexts } from '@/widgets/errorTexts';
import { Pages } from '@/widgets/Pages';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { shade, space } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { HistoryFilters } from './HistoryFilters';
import { PurchaseReqCard } from './PurchaseReqCard';
import { PurchaseReqItemsModal } from './PurchaseReqItemsModal';
import { requestText } from './requestTexts';
import type { SavedDraft } from './savedDrafts';
import { cancelRequest, transferRequest } from './sendRequest';
import { useRequestHistory } from './useRequestHistory';

/**
 * Stands outside the component, so the list of drafts gets the same function on every render.
 */
const idOf = ({ doc_id }: { doc_id: string }): string => doc_id;

/** Purchase requests: drafts on this phone, sent ones and confirmed ones. */
export const PurchaseRequestHistory = () => {
  const texts = useTexts();
  const { navigate } = useScreen();
  const history = useRequestHistory();
  // Index for both the pages and the tabs, so the two must keep one order: 0 for drafts, 1 for
  // pending and 2 for confirmed.
  const [page, setPage] = useState(0);
  // The request whose items are shown in the modal; undefined while it is closed.
  const [shown, setShown] = useState<PurchaseRequest>();
  useHeader({ title: texts.pur_request_history });

  const edit = useLatest(({ doc_id }: SavedDraft) => {
    // Comes before the editor opens, so that the draft isn't sent automatically while the user is
    // changing it.
    stopAutomaticSending(companyDB(), 'purchaseRequest', doc_id);
    navigate('EditPurchaseRequest', { editDocument: { doc_id } });
  });
  const transfer = useLatest(async (doc_id: string) => {
    // The pending list is asked for again only after a transfer that reports success, as the
    // request has then left the phone. After any other result there is nothing new to fetch.
    if (await transferRequest(companyDB(), doc_id)) history.pending.askAgain();
  });
  const remove = useLatest((doc_id: string) => cancelRequest(companyDB(), doc_id));
  // A request without items isn't opened, since its modal would be an empty list.
  const show = useLatest((request: PurchaseRequest) => request.items.length > 0 && setShown(request));

  // Offered in all three lists when they are empty, so the search can be taken further from any
  // tab.
  const further = { text: requestText('further'), onPress: history.searchFurther };
  // While a list is undefined its count is undefined too, not 0, so the badge can tell a list that
  // isn't there yet from an empty one.
  const tabs = [
    { title: texts.drafts, count: history.drafts?.length },
    { title: texts.pending, count: history.pending.requests?.length },
    { title: texts.confirmed, count: history.confirmed.requests?.length },
  ].map(({ title, count }) => ({
    title,
    component: () => <CountBadge count={count} />,
  }));
  // Pending and confirmed differ only in their data, so one piece of code draws both; the key
  // follows from the place in the pair, so swapping the two would also swap their keys. Their
  // cards get neither onDelete nor onTransfer. A failure shows in the list it belongs to, and its
  // retry asks for that list alone.
  return (
    <View style={styles.screen}>
      <HistoryFilters history={history} />
      <Pages page={page}>
        <DataList
          rows={history.drafts}
          keyOf={idOf}
          renderRow={(draft) => (
            <PurchaseReqCard request={draft} onPress={edit} onDelete={remove} onTransfer={transfer} />
          )}
          emptyText={requestText('no_drafts')}
          emptyAction={further}
          contentContainerStyle={styles.rows}
        />
        {[history.pending, history.confirmed].map(({ requests, hasFailed, askAgain }, place) => (
          <DataList
            key={place === 0 ? 'pending' : 'confirmed'}
            rows={requests}
            keyOf={({ doc_id }) => doc_id}
            renderRow={(request) => <PurchaseReqCard request={request} onPress={show} />}
            error={hasFailed ? errorTexts().noAnswer : undefined}
            onRetry={askAgain}
            emptyText={requestText('none')}
            emptyAction={further}
            contentContainerStyle={styles.rows}
          />
        ))}
      </Pages>
      <View style={styles.foot}>
        <SegmentedTabs tabs={tabs} currentTab={page} onTabPress={setPage} />
      </View>
      {shown && <PurchaseReqItemsModal request={shown} onClose={() => setShown(undefined)} />}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: shade.ground },
  rows: { paddingBottom: space.s },
  foot: { backgroundColor: shade.paper, borderTopWidth: 1, borderTopColor: shade.line },
});
