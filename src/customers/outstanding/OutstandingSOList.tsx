/*
 * Shows undelivered order items grouped by customer. Each group passes from `DataList` to
 * `renderRow`, which stacks the customer's name, a heading row, a `DocumentCard` per document and
 * a totals row. `Columns` draws the headings, the item quantities and the totals alike, so the
 * three stay aligned. Nothing here keeps state: the parent supplies the groups and decides what a
 * request for a longer period does.
 */
import { StyleSheet, View } from 'react-native';
import { shownDate } from '@/foundation/helper/dateTexts';
import type { OutstandingGroup } from '@/storage/readers/outstanding';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { corner, shade, space, type } from '@/widgets/theme';
import { customerText } from '../customerTexts';

/**
 * The order here is the order on screen, from left to right. `as const` keeps the field names as
 * literals, from which `Quantities` is derived.
 */
const COLUMNS = [
  { field: 'ori_qty', title: 'ordered', color: shade.ink },
  { field: 'trans_qty', title: 'transferred', color: shade.good },
  { field: 'out_qty', title: 'outstanding', color: shade.danger },
] as const;

type Quantities = Readonly<Record<(typeof COLUMNS)[number]['field'], number>>;

/**
 * Without `quantities` it prints the titles, otherwise the numbers. It returns a bare array with
 * no wrapper, so the parent must lay its children out in a row.
 */
const Columns = ({ quantities }: { quantities?: Quantities }) =>
  COLUMNS.map(({ field, title, color }) => (
    <PlainText key={field} style={[styles.column, { color }]}>
      {quantities ? quantities[field] : customerText(title)}
    </PlainText>
  ));

/** Quantities are truncated to whole pieces. */
const totalsOf = ({ doc }: OutstandingGroup): Quantities => {
  // Flattened once for the three sums. A group without items gives 0 in each column, because
  // `reduce` starts from 0.
  const items = doc.flatMap(({ itemList }) => itemList);
  // Each item is truncated before it is added, so 2.7 and 1.6 give 2 + 1 = 3, whereas truncating
  // the sum of 4.3 would give 4.
  const sum = (field: keyof Quantities) => items.reduce((total, item) => total + Math.trunc(item[field]), 0);
  // Written out by field so that the compiler reports a column that was added to `COLUMNS` but not
  // summed here.
  return { ori_qty: sum('ori_qty'), trans_qty: sum('trans_qty'), out_qty: sum('out_qty') };
};

/**
 * Hides the DOM's global `Document` type within this module.
 */
type Document = OutstandingGroup['doc'][number];

/**
 * The branch is nested in the number's text, so both flow as one line, and an empty branch leaves
 * no trailing space. A whole item can be passed as `quantities` because it has the three fields
 * that `Columns` reads.
 */
const DocumentCard = ({ document }: { document: Document }) => (
  <View style={styles.card}>
    <View style={styles.row}>
      <PlainText style={styles.document}>
        {document.doc_no}
        {document.branch !== '' && <PlainText style={styles.branch}>{` ${document.branch}`}</PlainText>}
      </PlainText>
      <PlainText style={styles.quiet}>{shownDate(document.doc_date, true)}</PlainText>
    </View>
    {document.itemList.map((item, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a product may stand in a document twice
      <View key={place}>
        <PlainText style={styles.product}>{item.product}</PlainText>
        <View style={styles.row}>
          <PlainText style={styles.code}>{item.product_code}</PlainText>
          <Columns quantities={item} />
        </View>
      </View>
    ))}
  </View>
);

interface OutstandingSOListProps {
  /** `undefined` while it is loading. */
  data: readonly OutstandingGroup[] | undefined;
  /** Hides the customers' names, for a list with only one customer. */
  hideName?: boolean;
  /**
   * Space above the first group, 10 unless given. The customer pop-up passes 0.
   */
  topPadding?: number;
  /** Extends the period. */
  onMoreDays?: () => void;
}

/** The items that customers ordered but haven't received yet. */
export const OutstandingSOList = ({
  data,
  hideName = false,
  topPadding = 10,
  onMoreDays,
}: OutstandingSOListProps) => (
  <DataList
    // Contains no buttons, so keys can only scroll the list itself.
    tabIndex={0}
    rows={data}
    emptyWhy={customerText('all_delivered')}
    emptyAction={onMoreDays && { text: customerText('two_months'), onPress: onMoreDays }}
    keyOf={({ customer }) => customer}
    contentContainerStyle={{ paddingTop: topPadding, paddingBottom: 90 }}
    maxToRenderPerBatch={50}
    renderRow={(group) => (
      <View style={styles.group}>
        {!hideName && <PlainText style={styles.customer}>{group.customer}</PlainText>}
        <View style={[styles.row, styles.band]}>
          <View style={styles.fill} />
          <Columns />
        </View>
        {group.doc.map((document) => (
          <DocumentCard key={document.doc_no} document={document} />
        ))}
        <View style={[styles.row, styles.totals]}>
          <View style={styles.fill} />
          <Columns quantities={totalsOf(group)} />
        </View>
      </View>
    )}
  />
);

/**
 * `column` has a fixed width and `fill` takes the rest, which lines up headings, items and totals.
 * `band` and `totals` need the same right padding as `card`, or their numbers would shift against
 * those of the items.
 */
const styles = StyleSheet.create({
  group: { paddingHorizontal: space.m, paddingBottom: space.m },
  customer: { ...type.body, fontWeight: '700', color: shade.accent, paddingVertical: space.xs },
  row: { flexDirection: 'row', alignItems: 'center' },
  band: { paddingVertical: space.xs, paddingRight: space.s, backgroundColor: shade.ground },
  fill: { flex: 1 },
  column: { ...type.small, width: 56, fontWeight: '600', textAlign: 'right' },
  card: {
    gap: space.xs,
    marginTop: space.s,
    padding: space.s,
    borderLeftWidth: 4,
    borderLeftColor: shade.accent,
    borderRadius: corner.s,
    backgroundColor: '#f7f9fb',
  },
  document: { ...type.small, flex: 1, color: shade.quiet },
  branch: { fontWeight: '700', color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
  product: { ...type.body, color: shade.ink },
  code: { ...type.small, flex: 1, color: shade.quiet },
  totals: {
    marginTop: space.s,
    paddingTop: space.s,
    paddingRight: space.s,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
});
