/*
 * Shows the date type, the date range, the location and the search button above the request list.
 * The filter values belong to the history object that is passed in; each choice hands a new
 * filters object to its setFilters, and this component keeps only which picker is open. The search
 * button calls history.search and is busy while history.isAsking is true.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showAs } from '@/foundation/helper/dateTexts';
import { choose } from '@/foundation/messages';
import { useStored } from '@/storage/useStored';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { WarehouseChoose } from '@/widgets/stock/WarehouseChoose';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { PurchaseReqDateRange } from './PurchaseReqDateRange';
import { requestText } from './requestTexts';
import type { useRequestHistory } from './useRequestHistory';

/**
 * The text has at most two lines and takes the free width, which keeps the arrow at the end of the
 * box.
 */
const Choice = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch onPress={onPress} style={styles.choice}>
    <PlainText numberOfLines={2} style={styles.text}>
      {text}
    </PlainText>
    <Icon name="expand-more" size={20} color={shade.accent} />
  </Touch>
);

/**
 * Longest location text on the button. Of a code with 26 characters the last 6 aren't shown, but
 * the filter keeps the whole code. An empty location shows as '-'.
 */
const LONGEST = 20;

/** Chinese text may wrap after any character; word joiners keep a date on one line. */
const unbroken = (text: string) => [...text].join('\u2060');

/** The filters of the request list. */
export const HistoryFilters = ({ history }: { history: ReturnType<typeof useRequestHistory> }) => {
  const texts = useTexts();
  const { filters, setFilters } = history;
  const { date, location } = filters;
  // One value for both pickers, so at most one is open and undefined means neither. The date range
  // is mounted only while it is open, whereas WarehouseChoose stays mounted and is told by its
  // open prop.
  const [opened, setOpened] = useState<'range' | 'location'>();
  const close = () => setOpened(undefined);
  const warehouses = useStored((db) => db.from('client_warehouse').where({ wh_status: 1 }).all(), []);

  const chooseType = async () => {
    // Every type but 'doc_date' counts as the delivery date, here and in the button's text, so
    // exactly one option is marked as current. The const assertion keeps the two type values as
    // literals.
    const chosen = await choose(requestText('filter_type'), [
      { text: texts.order_date, type: 'doc_date', isCurrent: date.type === 'doc_date' },
      { text: texts.expected_delivery, type: 'delivery_date', isCurrent: date.type !== 'doc_date' },
    ] as const);
    // Without a choice the filters stay as they are. The inner spread keeps from and to, the outer
    // one keeps the location.
    if (chosen) setFilters({ ...filters, date: { ...date, type: chosen.type } });
  };

  // The date format has no-break spaces, and unbroken adds a word joiner between the characters,
  // so the range can wrap only around the slash between its two dates. Spreading the text splits
  // it by code points, so no surrogate pair is torn apart.
  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <Choice
          text={(date.type === 'doc_date' ? texts.order_date : texts.expected_delivery).toUpperCase()}
          onPress={chooseType}
        />
        <Choice
          text={[date.from, date.to].map((day) => unbroken(showAs(day, 'DD\u00a0MMM\u00a0YY'))).join(' / ')}
          onPress={() => setOpened('range')}
        />
      </View>
      <View style={styles.row}>
        <Choice
          text={`${texts.location.toUpperCase()}: ${location.slice(0, LONGEST) || '-'}`}
          onPress={() => setOpened('location')}
        />
        <Button
          icon="search"
          text={texts.search.toUpperCase()}
          busy={history.isAsking}
          onPress={history.search}
          style={styles.search}
        />
      </View>
      {opened === 'range' && (
        <PurchaseReqDateRange
          range={date}
          onRange={(range) => setFilters({ ...filters, date: { ...date, ...range } })}
          onClose={close}
        />
      )}
      <WarehouseChoose
        open={opened === 'location'}
        warehouseList={warehouses}
        selected={location}
        onChange={(code) => setFilters({ ...filters, location: code })}
        onClose={close}
      />
    </View>
  );
};

/** Both columns have one width, whatever the padding of what stands in them. */
const half = { flexBasis: '50%', flexShrink: 1 } as const;

/**
 * Two boxes of 50% and the gap between them are wider than the row. As both may shrink, they share
 * the excess: with a gap of 8, each gives up 4.
 */
const styles = StyleSheet.create({
  panel: {
    gap: space.s,
    padding: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
  },
  row: { flexDirection: 'row', gap: space.s },
  choice: {
    ...half,
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: corner.m,
    borderColor: shade.line,
  },
  text: { ...type.small, flex: 1, fontWeight: '600', color: shade.ink },
  search: half,
});
