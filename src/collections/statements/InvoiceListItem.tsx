/*
 * Shows a document of a statement as a card that can be tapped, with its dates, amount and open
 * balance. The type sets the colour and the label of the balance, and being overdue adds a badge
 * and turns the due date and balance red. The card is memoised, so it renders again when a prop
 * changes by reference.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import { shownAmount, withoutSign } from '@/foundation/helper/moneyTexts';
import { hasContent } from '@/foundation/helper/values';
import { type AgeingDocument, cardColour, shownBalance } from '@/server/pages/ageingDocument';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { LabelledAmount } from './LabelledAmount';
import { statementText, typeText } from './statementTexts';

interface InvoiceListItemProps {
  itemSource: AgeingDocument;
  /**
   * Gets the same object that came in as `itemSource`. A new function on each render of the parent
   * would defeat the memoisation.
   */
  onClick: (item: AgeingDocument) => void;
  /** Hides the item if the document is settled. */
  outstandingOnly?: boolean;
}

/** A document as a card. */
export const InvoiceListItem = memo(
  ({ itemSource, onClick, outstandingOnly = false }: InvoiceListItemProps) => {
    const texts = useTexts();
    const balance = shownBalance(itemSource);
    // Stands after `useTexts`, because hooks must run in the same order on each render. A balance
    // of exactly 0 counts as settled, and without `outstandingOnly` such a card stays visible.
    if (outstandingOnly && balance <= 0) return null;
    const { type: kind, code, date, overdueDate, description } = itemSource;
    // The sign is shown by brackets instead: -120 appears as 120 in brackets, and only amounts
    // above zero go without them.
    const amount = withoutSign(itemSource.amount);
    const colour = cardColour(kind);
    const isOverdue = itemSource.overdue === 'T';
    // For invoices and debits the balance is what the customer still owes. For other types it is
    // labelled as money not yet applied.
    const isDebt = kind === 'Invoice' || kind === 'Debit';
    // Is `false` if the document is not overdue, which React Native skips in a style.
    const late = isOverdue && styles.late;
    // Without a due date an empty view with the same flex takes its place, so the creation date
    // keeps half the row.
    return (
      <Touch onPress={() => onClick(itemSource)} style={[styles.card, { borderLeftColor: colour }]}>
        <View style={styles.row}>
          <View style={styles.title}>
            <PlainText style={[styles.kind, { color: colour }]}>{typeText(kind).toUpperCase()}</PlainText>
            <PlainText style={styles.code}>{code}</PlainText>
          </View>
          {isOverdue && <PlainText style={styles.badge}>{statementText('overdue')}</PlainText>}
        </View>
        <View style={styles.row}>
          <LabelledAmount label={statementText('created')} value={shownDate(date, true)} />
          {overdueDate ? (
            <LabelledAmount label={texts.due_date} value={shownDate(overdueDate, true)} style={late} />
          ) : (
            <View style={styles.title} />
          )}
        </View>
        <View style={styles.row}>
          <LabelledAmount label={texts.amount} value={itemSource.amount > 0 ? amount : `(${amount})`} />
          <LabelledAmount
            label={isDebt ? texts.outstanding : statementText('unapplied')}
            value={shownAmount(balance)}
            style={late}
          />
        </View>
        {description && hasContent(description) ? (
          <PlainText style={styles.description}>{description}</PlainText>
        ) : null}
      </Touch>
    );
  },
);

/**
 * `title` has flex 1 like the cells of `LabelledAmount`, which is what makes it fit as a filler
 * beside them.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.s,
    marginTop: space.s,
    padding: space.m,
    gap: space.s,
    borderLeftWidth: 4,
    borderRadius: corner.s,
    backgroundColor: shade.paper,
    ...raised,
  },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  title: { flex: 1 },
  kind: { ...type.small, fontWeight: '700' },
  code: { ...type.body, fontWeight: '600', color: shade.ink },
  badge: {
    ...type.small,
    fontWeight: '600',
    paddingHorizontal: space.s,
    borderRadius: corner.s,
    overflow: 'hidden',
    color: 'white',
    backgroundColor: shade.danger,
  },
  late: { color: shade.danger },
  description: {
    ...type.small,
    padding: space.s,
    textAlign: 'right',
    color: shade.ink,
    backgroundColor: shade.ground,
  },
});
