import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import type { Standing } from '@/outbox/standing';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { requestText } from './requestTexts';

/** On this phone or at the office. */
export interface ListedRequest {
  readonly doc_id: string;
  readonly location: string | null;
  readonly doc_date: string | null;
  readonly delivery_date: string | null;
  readonly doc_remark: string | null;
  readonly items: readonly unknown[];
  readonly standing?: Standing;
}

interface PurchaseReqCardProps<Request extends ListedRequest> {
  request: Request;
  onPress: (request: Request) => void;
  /** Of a draft. */
  onDelete?: (id: string) => Promise<void>;
  onTransfer?: (id: string) => Promise<unknown>;
}

const Day = ({ label, date }: { label: string; date: string | null }) => (
  <View style={styles.day}>
    <PlainText style={styles.label}>{label.toUpperCase()}</PlainText>
    <PlainText style={styles.text}>{getDisplayDate(date, true) || '-'}</PlainText>
  </View>
);

const Card = <Request extends ListedRequest>({
  request,
  onPress,
  onDelete,
  onTransfer,
}: PurchaseReqCardProps<Request>) => {
  const texts = useTexts();
  const { doc_id, location, items, doc_remark, standing } = request;
  const progress = useProgress('purchaseRequest', doc_id);
  const isBusy = progress !== undefined;
  return (
    <View style={styles.card}>
      <Touch disabled={isBusy} onPress={() => onPress(request)} style={styles.content}>
        <View style={styles.row}>
          <PlainText numberOfLines={1} style={styles.id}>
            {doc_id}
          </PlainText>
          <Icon name="store" size={18} color={shade.quiet} />
          <PlainText style={styles.place}>{location}</PlainText>
        </View>
        <View style={styles.row}>
          <Day label={texts.order_date} date={request.doc_date} />
          <Day label={texts.expected_delivery} date={request.delivery_date} />
        </View>
        <PlainText style={styles.text}>{requestText('items', { count: items.length })}</PlainText>
        <PlainText numberOfLines={1} style={styles.label}>
          {doc_remark || '-'}
        </PlainText>
        {standing && <StandingLine standing={standing} progress={progress} />}
      </Touch>
      {onDelete && onTransfer && (
        <View style={styles.foot}>
          <Button
            kind="danger"
            text={texts.delete.toUpperCase()}
            disabled={isBusy}
            onPress={() => void onDelete(doc_id)}
            style={styles.button}
          />
          <Button
            kind="secondary"
            text={texts.transfer.toUpperCase()}
            disabled={isBusy}
            onPress={() => void onTransfer(doc_id)}
            style={styles.button}
          />
        </View>
      )}
    </View>
  );
};

export const PurchaseReqCard = memo(Card) as typeof Card;

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  content: { gap: space.xs, padding: space.m, paddingBottom: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  id: { ...type.body, flex: 1, fontWeight: '600', color: shade.accent },
  place: { ...type.body, fontWeight: '700', color: shade.ink },
  day: { flex: 1 },
  label: { ...type.small, color: shade.quiet },
  text: { ...type.small, fontWeight: '600', color: shade.ink },
  foot: { flexDirection: 'row', justifyContent: 'space-between', padding: space.xs },
  button: { backgroundColor: 'transparent' },
});
