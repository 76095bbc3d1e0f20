/*
 * Draws the picked bundles of one event under a heading, each as a card with its segment, remark
 * and goods. A press on a card calls `onOpen` with the bundle and its segment; the goods have no
 * press action of their own. Quantities and amounts are shown as the bundle holds them, without
 * being recalculated.
 */
import { StyleSheet, View } from 'react-native';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { ucfirst } from '@/foundation/helper/text';
import type { Row } from '@/storage/schema/tables';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { memberCard } from '../memberCard';
import { FocBadge } from './ItemRows';

type Bundle = Row<'bundle_event_cart'>;
/**
 * Taken from the cart's row type, so this is the segment as stored in a bundle, with the picked
 * goods in `subdtl`. A change to the table's type shows up here at compile time.
 */
type Segment = Bundle['dtl'][number];

const Item = ({ item }: { item: Segment['subdtl'][number] }) => {
  const texts = useTexts();
  // For free goods, where `s_is_foc` is 1, the badge takes the place of `sub_total`. The unit
  // price still appears beside the quantity.
  const { s_pr_code, s_desc, quantity, unit_price, unit_uom, sub_total, s_is_foc } = item;
  // Leaves out an empty part together with its slash. If `withoutSign` gives `12.50`, the unit
  // `CTN` makes it `12.50/CTN`, and a missing unit leaves `12.50`.
  const price = [withoutSign(unit_price), unit_uom].filter(Boolean).join('/');
  return (
    <View style={styles.item}>
      <PlainText style={styles.name}>
        <PlainText style={styles.code}>{s_pr_code}</PlainText>
        {`  ${s_desc}`}
      </PlainText>
      <View style={styles.line}>
        <PlainText style={styles.quiet}>{`${texts.qty} ${quantity}   ${price}`}</PlainText>
        {s_is_foc === 1 ? (
          <FocBadge />
        ) : (
          <PlainText style={styles.amount}>{withoutSign(sub_total)}</PlainText>
        )}
      </View>
    </View>
  );
};

interface BundleGroupProps {
  name: string;
  /**
   * Each bundle gives at most one card, because only the first entry of its `dtl` is drawn. A
   * bundle with an empty `dtl` gives none, as `slice(0, 1)` is then empty and there is no segment
   * to open.
   */
  bundles: readonly Bundle[];
  onOpen: (bundle: Bundle, segment: Segment) => void;
}

/** The selected segments of one event with their goods. */
export const BundleGroup = ({ name, bundles, onOpen }: BundleGroupProps) => (
  <View>
    <PlainText role="heading" style={styles.band}>
      {name}
    </PlainText>
    {bundles.map((bundle) =>
      bundle.dtl.slice(0, 1).map((segment) => (
        <Touch key={bundle.random_id} onPress={() => onOpen(bundle, segment)} style={styles.card}>
          <View style={styles.line}>
            <PlainText style={styles.segment}>{ucfirst(segment.d_name ?? '')}</PlainText>
            <PlainText style={styles.total}>{withoutSign(segment.sub_total)}</PlainText>
          </View>
          {bundle.salesperson_remark ? (
            <PlainText style={styles.quiet}>{bundle.salesperson_remark}</PlainText>
          ) : null}
          {segment.subdtl.map((item) => (
            <Item key={item.random_id} item={item} />
          ))}
        </Touch>
      )),
    )}
  </View>
);

/**
 * In `card`, `minHeight` follows the spread so that it wins over a value from `memberCard`.
 */
const styles = StyleSheet.create({
  band: {
    ...type.body,
    fontWeight: '600',
    paddingHorizontal: space.m,
    paddingTop: space.m,
    color: shade.quiet,
  },
  card: { ...memberCard, minHeight: TOUCH },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  segment: { ...type.title, flex: 1, color: shade.ink },
  total: { ...type.title, color: shade.ink },
  item: {
    gap: 2,
    paddingTop: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
  },
  name: { ...type.body, color: shade.ink },
  code: { fontWeight: '700', color: shade.accent },
  quiet: { ...type.small, color: shade.quiet },
  amount: { ...type.body, fontWeight: '600', color: shade.ink },
});
