/*
 * Turns one saved document into a card with its facts, badges, companions, visits and warnings. It
 * keeps no state: the list passes in the document, the selection and the handlers, and the
 * handlers get the document's number back. Whether the document is free and whether a selection is
 * going on decide which actions the card offers.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { companionRows } from '@/documents/companionTexts';
import { shownDate } from '@/foundation/helper/dateTexts';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { shortened } from '@/foundation/helper/text';
import { SavedCard } from '@/outbox/SavedCard';
import { IconFact } from '@/widgets/IconFact';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { badgeText } from '../lines/badgeTexts';
import { LineBadges } from '../lines/LineBadges';
import type { Badge } from '../lines/lineTexts';
import type { SavedDocument, Visit } from './savedDocuments';

interface OrderItemsProps {
  itemSource: SavedDocument;
  colour: string;
  /** While documents are being selected, a tap selects this one as well. */
  multiSelect: boolean;
  /**
   * Colours the card with `colour`; it has no effect on the buttons, which depend on
   * `multiSelect`.
   */
  isSelected: boolean;
  /** Whether required details are missing. */
  reqMissing: boolean;
  /** Whether it can be sent and deleted on its own. */
  isFree: boolean;
  /**
   * Applies to the companion rows too, which are given the same setting.
   */
  showGrandTotal: boolean;
  onClick: (documentId: string) => void;
  longPressed: (documentId: string) => void;
  onDeleteClick: (documentId: string) => Promise<void>;
  onTransferClick: (documentId: string) => Promise<void>;
}

const LONGEST_WAREHOUSE = 15;

/**
 * Leaves out a badge whose count is 0. With 2 lines on behalf of others and 1 exchanged, the
 * result is a warning that starts with "2" and an error with the singular text; from 2 exchanged
 * lines on, the plural text gets the count.
 */
const badgesOf = (document: SavedDocument): Badge[] => {
  const { isBundle, num_of_dob_items: onBehalf, num_of_exchange_items: exchanged } = document;
  return [
    ...(isBundle ? [{ kind: 'success', text: badgeText('bundle') } as const] : []),
    ...(onBehalf > 0 ? [{ kind: 'warning', text: `${onBehalf} ${badgeText('is_dob')}` } as const] : []),
    ...(exchanged > 0
      ? [
          {
            kind: 'error',
            text: badgeText(exchanged > 1 ? 'several_exchanged' : 'exchanged', { count: exchanged }),
          } as const,
        ]
      : []),
  ];
};

/**
 * A visit without an end shows "- - -" in its place. An empty person is filtered out, so that the
 * row doesn't start with a comma.
 */
const Visits = ({ visits }: { visits: readonly Visit[] }) => {
  const texts = useTexts();
  return (
    <View>
      <PlainText style={styles.heading}>{texts.checkin.toUpperCase()}</PlainText>
      {visits.map(({ id, person, from, to }) => (
        <PlainText key={id} style={styles.info}>
          {[person, `${shownDate(from)} → ${to ? shownDate(to) : '- - -'}`].filter(Boolean).join(', ')}
        </PlainText>
      ))}
    </View>
  );
};

/**
 * `memo` skips drawing while the props are shallowly equal, so a handler that is created anew on
 * every render of the list would make all cards draw again.
 */
export const OrderItems = memo((props: OrderItemsProps) => {
  const { itemSource: document, colour, multiSelect, isSelected, reqMissing, isFree } = props;
  const texts = useTexts();
  const badges = badgesOf(document);
  const { order_id, order_date, order_delivery_date, order_delivery_note, visits } = document;
  // Becomes `false` for a document bound to a visit or during a selection. Spreading `false` into
  // the card adds no props, so both buttons are absent then.
  const buttons = isFree &&
    !multiSelect && {
      remove: { text: texts.del_caps, onPress: () => void props.onDeleteClick(order_id) },
      transfer: { text: texts.tran_caps, onPress: () => void props.onTransferClick(order_id) },
    };
  // An entered name replaces the customer's in the title, and an empty number or warehouse shows
  // as "-". Without `isFree` the card has neither a hold action nor an amount, even if totals may
  // be shown. Companion rows use their text as the key, so they rely on the texts being different
  // within one document.
  return (
    <SavedCard
      kind="document"
      id={order_id}
      number={order_id || '-'}
      aside={shortened(document.wh_name, LONGEST_WAREHOUSE) || '-'}
      title={document.shownAs ?? document.cust_name}
      facts={[
        ...(order_date ? [{ icon: 'event' as const, text: shownDate(order_date) }] : []),
        ...(order_delivery_date
          ? [{ icon: 'local-shipping' as const, text: shownDate(order_delivery_date, true) }]
          : []),
      ]}
      standing={document.standing}
      onOpen={() => props.onClick(order_id)}
      onHold={isFree ? () => props.longPressed(order_id) : undefined}
      chosen={isSelected ? colour : undefined}
      amount={isFree && props.showGrandTotal ? shownAmount(document.amount) : undefined}
      {...buttons}
    >
      {document.branch_name !== '' && <PlainText style={styles.branch}>{document.branch_name}</PlainText>}
      {badges.length > 0 && <LineBadges badges={badges} />}
      {order_delivery_note !== '' && <IconFact icon="notes" text={order_delivery_note} />}
      {companionRows(document.companions, props.showGrandTotal).map((row) => (
        <PlainText key={row} style={styles.companion}>
          {row}
        </PlainText>
      ))}
      {document.isReturn && <PlainText style={styles.info}>{`(${texts.ret_qty})`}</PlainText>}
      {visits.length > 0 && <Visits visits={visits} />}
      {reqMissing && <PlainText style={styles.missing}>{texts.req_field_missing}</PlainText>}
    </SavedCard>
  );
});

const styles = StyleSheet.create({
  info: { ...type.small, color: shade.quiet, flexShrink: 1 },
  branch: { ...type.body, color: shade.ink },
  companion: { ...type.small, fontWeight: '600', color: shade.good },
  heading: { ...type.small, fontWeight: '700', color: shade.ink },
  missing: { ...type.small, fontStyle: 'italic', color: shade.danger },
});
