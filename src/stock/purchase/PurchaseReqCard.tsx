/*
 * Draws one purchase request as a card with its location, dates, number of items and remark.
 * Drafts and requests from the office share it: the type parameter passes the caller's own request
 * type through to onPress, and the callbacks that are given decide whether the card offers
 * deleting and transferring.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { SavedCard } from '@/outbox/SavedCard';
import type { Standing } from '@/outbox/standing';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { requestText } from './requestTexts';

/** A request on this phone or at the office. */
interface ListedRequest {
  readonly doc_id: string;
  readonly location: string | null;
  readonly doc_date: string | null;
  readonly delivery_date: string | null;
  readonly doc_remark: string | null;
  /**
   * Only the length is used, so items of any shape will do.
   */
  readonly items: readonly unknown[];
  readonly standing?: Standing;
}

interface PurchaseReqCardProps<Request extends ListedRequest> {
  request: Request;
  /**
   * Gets the whole request in the caller's type, whereas onDelete and onTransfer get just its
   * doc_id.
   */
  onPress: (request: Request) => void;
  /** Only drafts can be deleted and transferred. */
  onDelete?: (id: string) => Promise<void>;
  onTransfer?: (id: string) => Promise<unknown>;
}

const Day = ({ label, date }: { label: string; date: string | null }) => (
  <View style={styles.day}>
    <PlainText style={styles.label}>{label.toUpperCase()}</PlainText>
    <PlainText style={styles.text}>{shownDate(date, true) || '-'}</PlainText>
  </View>
);

const Card = <Request extends ListedRequest>({
  request,
  onPress,
  onDelete,
  onTransfer,
}: PurchaseReqCardProps<Request>) => {
  const texts = useTexts();
  // A null or empty location or remark shows as '-'.
  const { doc_id, location, items, doc_remark, standing } = request;
  // Without its callback, remove or transfer is undefined, because the && stops there. The void
  // operator drops the promises: the card doesn't wait for the deletion or the transfer to end.
  return (
    <SavedCard
      kind="purchaseRequest"
      id={doc_id}
      number={doc_id}
      title={location || '-'}
      standing={standing}
      onOpen={() => onPress(request)}
      remove={onDelete && { text: texts.delete.toUpperCase(), onPress: () => void onDelete(doc_id) }}
      transfer={onTransfer && { text: texts.transfer.toUpperCase(), onPress: () => void onTransfer(doc_id) }}
    >
      <View style={styles.row}>
        <Day label={texts.order_date} date={request.doc_date} />
        <Day label={texts.expected_delivery} date={request.delivery_date} />
      </View>
      <PlainText style={styles.text}>{requestText('items', { count: items.length })}</PlainText>
      <PlainText numberOfLines={1} style={styles.label}>
        {doc_remark || '-'}
      </PlainText>
    </SavedCard>
  );
};

/**
 * The type of memo's result loses the type parameter, and the cast restores it. Props are compared
 * by identity, so memo saves work only if callers pass the same request and callbacks again.
 */
export const PurchaseReqCard = memo(Card) as typeof Card;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  day: { flex: 1 },
  label: { ...type.small, color: shade.quiet },
  text: { ...type.small, fontWeight: '600', color: shade.ink },
});
