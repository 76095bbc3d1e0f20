import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DELIVERY_ON_BEHALF } from '@/foundation/constants/values';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { useProgress } from '@/outbox/progress';
import { StandingLine } from '@/outbox/StandingLine';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { Label } from '@/widgets/Label';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { LineBadges } from '../lines/LineBadges';
import type { Badge } from '../lines/lineTexts';
import type { SavedDocument, Visit } from './savedDocuments';

interface OrderItemsProps {
  itemSource: SavedDocument;
  colour: string;
  /** Documents are being chosen: a tap chooses this one too. */
  multiSelect: boolean;
  isSelected: boolean;
  /** It lacks what the company asks for. */
  reqMissing: boolean;
  /** It can be sent and deleted by itself. */
  isFree: boolean;
  showGrandTotal: boolean;
  onClick: (documentId: string) => void;
  longPressed: (documentId: string) => void;
  onDeleteClick: (documentId: string) => Promise<void>;
  onTransferClick: (documentId: string) => Promise<void>;
}

const short = (name: string): string => (name.length > 15 ? `${name.slice(0, 12)}...` : name);

const badgesOf = (document: SavedDocument): Badge[] => {
  const { isBundle, num_of_dob_items: onBehalf, num_of_exchange_items: exchanged } = document;
  return [
    ...(isBundle ? [{ kind: 'success', text: 'BUNDLE' } as const] : []),
    ...(onBehalf > 0 ? [{ kind: 'warning', text: `${onBehalf} ${DELIVERY_ON_BEHALF}` } as const] : []),
    ...(exchanged > 0
      ? [{ kind: 'error', text: `${exchanged} EXCHANGE ITEM${exchanged > 1 ? 'S' : ''}` } as const]
      : []),
  ];
};

const Fact = ({ icon, children }: { icon: string; children: ReactNode }) => (
  <View style={styles.fact}>
    <Icon name={icon} size={16} color={shade.quiet} />
    <PlainText style={styles.info}>{children}</PlainText>
  </View>
);

const Visits = ({ visits }: { visits: readonly Visit[] }) => {
  const texts = useTexts();
  return (
    <View>
      <PlainText style={styles.heading}>{texts.checkin.toUpperCase()}</PlainText>
      {visits.map(({ id, person, from, to }) => (
        <PlainText key={id} style={styles.info}>
          {[person, `${getDisplayDate(from)} → ${to ? getDisplayDate(to) : '- - -'}`]
            .filter(Boolean)
            .join(', ')}
        </PlainText>
      ))}
    </View>
  );
};

/** A saved document in the list. */
export const OrderItems = memo((props: OrderItemsProps) => {
  const { itemSource: document, colour, multiSelect, isSelected, reqMissing, isFree } = props;
  const texts = useTexts();
  const progress = useProgress('document', document.order_id);
  const isBusy = progress !== undefined;
  const badges = badgesOf(document);
  const { order_id, order_date, order_delivery_date, order_delivery_note, visits } = document;
  const amount = props.showGrandTotal ? ifNegative(document.amount, false) : '';
  return (
    // The buttons of all documents are called alike: the group says whose they are.
    <View
      role="group"
      aria-label={`${order_id} ${document.cust_name}`}
      style={[styles.card, isSelected && { borderColor: colour, borderLeftWidth: 6, paddingLeft: 0 }]}
    >
      <Touch
        aria-selected={isSelected}
        disabled={isBusy}
        onPress={() => props.onClick(order_id)}
        onLongPress={isFree ? () => props.longPressed(order_id) : undefined}
        style={[styles.content, !isFree && styles.alone]}
      >
        <View style={styles.row}>
          <PlainText style={styles.info}>{order_id || '-'}</PlainText>
          <PlainText style={styles.info}>{short(document.wh_name) || '-'}</PlainText>
        </View>
        <PlainText style={styles.customer}>{document.shownAs ?? document.cust_name}</PlainText>
        {document.branch_name !== '' && <PlainText style={styles.branch}>{document.branch_name}</PlainText>}
        {badges.length > 0 && <LineBadges badges={badges} />}
        <View style={styles.facts}>
          {order_date !== '' && <Fact icon="event">{getDisplayDate(order_date)}</Fact>}
          {order_delivery_date !== '' && (
            <Fact icon="local-shipping">{getDisplayDate(order_delivery_date, true)}</Fact>
          )}
        </View>
        {order_delivery_note !== '' && <Fact icon="notes">{order_delivery_note}</Fact>}
        {document.isReturn && <PlainText style={styles.info}>{`(${texts.ret_qty})`}</PlainText>}
        {visits.length > 0 && <Visits visits={visits} />}
        {reqMissing && <PlainText style={styles.missing}>{texts.req_field_missing}</PlainText>}
        {document.standing && <StandingLine standing={document.standing} progress={progress} />}
      </Touch>
      {isFree && (
        <View style={[styles.row, styles.foot]}>
          {!multiSelect && (
            <Button
              kind="danger"
              text={texts.del_caps}
              disabled={isBusy}
              onPress={() => void props.onDeleteClick(order_id)}
              style={[styles.button, styles.first]}
            />
          )}
          <View style={styles.amount}>
            <Label fixed text={amount} size={18} weight="700" color={shade.ink} width={130} />
          </View>
          {!multiSelect && (
            <Button
              kind="secondary"
              text={texts.tran_caps}
              disabled={isBusy}
              onPress={() => void props.onTransferClick(order_id)}
              style={[styles.button, styles.last]}
            />
          )}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    paddingLeft: 5,
    backgroundColor: shade.paper,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  content: { paddingHorizontal: space.s, paddingTop: space.s, gap: 2 },
  alone: { paddingBottom: space.s },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  info: { ...type.small, color: shade.quiet, flexShrink: 1 },
  customer: { ...type.title, color: shade.ink },
  branch: { ...type.body, color: shade.ink },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space.xs, flexShrink: 1 },
  heading: { ...type.small, fontWeight: '700', color: shade.ink },
  missing: { ...type.small, fontStyle: 'italic', color: shade.danger },
  foot: { minHeight: 48 },
  button: { backgroundColor: 'transparent', paddingHorizontal: space.s, flexGrow: 1 },
  first: { justifyContent: 'flex-start' },
  last: { justifyContent: 'flex-end' },
  amount: { flexShrink: 1 },
});
