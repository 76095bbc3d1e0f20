/*
 * Draws one customer of the list: a large area that picks him, with his details and money, and
 * beside it the buttons for further actions. It holds no state. The owner passes in the marks and
 * gets every press back together with the customer, so one pair of functions can serve all rows.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { addressText, customerAddress } from '@/documents/addresses';
import { NA } from '@/foundation/constants/values';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { ListedCustomer } from './customerList';
import { MoneyLine } from './MoneyLine';
import { RowButtons } from './RowButtons';
import type { RowAction } from './rowActions';
import { timeAgo } from './timeAgo';
import type { RowDetails } from './useRowDetails';

interface CustomerListItemProps {
  customer: ListedCustomer;
  /**
   * Switches the attendant and the two addresses on or off. The name, code, reference and last
   * visit don't depend on it.
   */
  shown: RowDetails;
  actions: readonly RowAction[];
  onPress: (customer: ListedCustomer) => void;
  /**
   * `isLong` is true after a long press and left out after a short one, so the receiver needs a
   * default.
   */
  onAction: (action: RowAction, customer: ListedCustomer, isLong?: boolean) => void;
  /** Whether there are earlier documents to copy. */
  hasDocuments?: boolean;
  /**
   * Without an open schedule the 'schedules' button is left out, even if `actions` has it.
   */
  hasOpenSchedule?: boolean;
  /**
   * Without a date, the line about the last visit is left out.
   */
  lastVisit?: Date;
}

/**
 * An empty text counts as missing, like `null`, and shows as `NA`. So a detail that is switched on
 * keeps its line even if the customer has nothing for it.
 */
const Detail = ({ label, text }: { label: string; text?: string | null }) => (
  <PlainText style={styles.detail}>
    {label}: <PlainText style={styles.detailText}>{text || NA}</PlainText>
  </PlainText>
);

/**
 * `memo` compares each prop by identity. A row is spared a redraw only if the owner passes the
 * same customer, `shown`, `actions` and functions again; a function written inline in the owner's
 * list would redraw every row each time.
 */
export const CustomerListItem = memo(
  ({
    customer,
    shown,
    actions,
    onPress,
    onAction,
    hasDocuments = false,
    hasOpenSchedule = false,
    lastVisit,
  }: CustomerListItemProps) => {
    // These are the labels, not the customer's data, which is taken from `customer` below.
    const { attendant, billing, shipping } = useTexts();
    const { cust_company_name, cust_code, cust_incharge_person, cust_reference } = customer;
    // With the actions 'schedules' and 'statement' and no open schedule, only 'statement' remains.
    // If nothing remains, the buttons are not drawn and the customer's area takes the full width.
    const offered = actions.filter((action) => action !== 'schedules' || hasOpenSchedule);
    // The group is named by the code if the company has no name. An empty name isn't replaced, as
    // `??` passes over only `null` and `undefined`.
    return (
      // All rows have the same buttons. The group tells screen readers which customer they belong to.
      <View
        role="group"
        aria-label={cust_company_name ?? cust_code}
        style={[styles.item, hasDocuments && styles.marked]}
      >
        <Touch onPress={() => onPress(customer)} style={styles.customer}>
          <View style={styles.texts}>
            <PlainText style={styles.name}>{cust_company_name?.toUpperCase()}</PlainText>
            <PlainText style={styles.code}>{cust_code}</PlainText>
            {shown.attendant && <Detail label={attendant} text={cust_incharge_person} />}
            {shown.billing && (
              <Detail label={billing} text={addressText(customer, customerAddress.billing.lines)} />
            )}
            {shown.shipping && (
              <Detail label={shipping} text={addressText(customer, customerAddress.shipping.lines)} />
            )}
            {cust_reference && <PlainText style={styles.detail}>{cust_reference.toUpperCase()}</PlainText>}
            {lastVisit && <PlainText style={styles.visit}>{timeAgo(lastVisit).toUpperCase()}</PlainText>}
          </View>
          <MoneyLine customer={customer} />
        </Touch>
        {offered.length > 0 && (
          <RowButtons
            actions={offered}
            hasDocuments={hasDocuments}
            onPress={(action) => onAction(action, customer)}
            onLongPress={(action) => onAction(action, customer, true)}
          />
        )}
      </View>
    );
  },
);

/**
 * In `visit`, `overflow` cuts the background to the rounded corners, which text on iOS doesn't do
 * by `borderRadius` alone.
 */
const styles = StyleSheet.create({
  item: {
    flexDirection: 'row',
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  marked: { borderLeftWidth: 3, borderLeftColor: shade.accent },
  customer: { flex: 1, minHeight: 56 },
  texts: { flexGrow: 1, gap: 2, paddingHorizontal: space.m, paddingVertical: space.s },
  name: { ...type.body, fontWeight: '600', color: shade.accent },
  code: { ...type.small, fontWeight: '600', color: shade.ink },
  detail: { ...type.small, color: shade.quiet },
  detailText: { color: shade.ink },
  visit: {
    ...type.small,
    alignSelf: 'flex-start',
    paddingHorizontal: space.s,
    borderRadius: corner.s,
    overflow: 'hidden',
    fontWeight: '600',
    color: shade.paper,
    backgroundColor: shade.good,
  },
});
