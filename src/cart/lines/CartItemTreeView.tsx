/*
 * Draws a cart line that has members: titles, remark and badges on top, one block per member, and
 * the line's own price, quantity and amount at the bottom. The texts come mostly from the helpers
 * in `lineTexts`, and this code decides which of them appear and where. The row is a single touch
 * target, so pressing a member reports the whole line. It is memoised, so it renders again when a
 * prop changes identity, including `onClick` and `searchFields`.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { remarkText } from '@/documents/lines/remark';
import type { CartListObj } from '@/documents/records';
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { piecesOf } from '../cartContent';
import { LineBadges } from './LineBadges';
import { type CellStyles, LineCells } from './LineCells';
import { childDiscountOf, childRemark, childTitle, discountOf, lineTitles, treeBadgesOf } from './lineTexts';
import { rowStyles } from './rowStyles';

interface CartItemTreeViewProps extends CellStyles {
  data: CartListObj;
  onClick: (line: CartListObj, index: number) => void;
  /** Zero-based. */
  index: number;
  /** The product fields that the salesperson chose to see. */
  searchFields: readonly string[];
}

type Child = CartListObj['children'][number];

/**
 * Joins the non-empty parts with spaces. With amounts shown as "5.00" and "10.00", a quantity of
 * 2, the unit "CTN" and no discount, it gives "5.00 x 2 CTN = 10.00". Dropping empty parts avoids
 * double spaces where a discount or unit is missing. A missing price or total counts as 0.
 */
const figuresOf = (line: CartListObj, child: Child): string =>
  [
    shownAmount(child.child_unit_price ?? 0),
    childDiscountOf(line, child),
    `x ${child.child_qty ?? ''}`,
    child.child_uom ?? '',
    `= ${shownAmount(child.child_total ?? 0)}`,
  ]
    .filter((text) => text !== '')
    .join(' ');

interface ChildRowProps {
  /**
   * The line that the member belongs to; it is needed for the discount and for whether the line
   * has free goods.
   */
  line: CartListObj;
  child: Child;
  fields: readonly string[];
}

const ChildRow = ({ line, child, fields }: ChildRowProps) => {
  const remark = childRemark(child);
  // Only `true` counts; a missing or null flag is treated as no free goods.
  const isFree = line.hasFoc === true;
  // The remark appears at most once: as plain text above the figures on ordinary lines, or as a
  // warning badge below them on lines with free goods. An empty remark shows in neither place.
  return (
    <View style={styles.child}>
      <PlainText numberOfLines={2} style={styles.childName}>
        {childTitle(child, fields)}
      </PlainText>
      {!isFree && remark !== '' && <PlainText style={rowStyles.info}>{remark}</PlainText>}
      <PlainText style={rowStyles.info}>{figuresOf(line, child)}</PlainText>
      {isFree && remark !== '' && <LineBadges badges={[{ kind: 'warning', text: remark }]} />}
    </View>
  );
};

/** A package, a group, or a line with free goods, with its members. */
export const CartItemTreeView = memo(
  ({ data: line, onClick, index, searchFields, ...cells }: CartItemTreeViewProps) => {
    const [title, subtitle] = lineTitles(line, index, searchFields);
    // The salesperson's remark is read here only for lines with free goods. Others get an empty
    // text, which leaves the element out.
    const remark = line.hasFoc ? remarkText(line.salesperson_remark) : '';
    const badges = treeBadgesOf(line);
    // Shown only for packages, which have a price of their own. Other lines show "-" in its place,
    // and their quantity is the result of `piecesOf` instead of `line.quantity`.
    const price = [`${shownAmount(line.unit_price)}/${line.unit_uom ?? ''}`, discountOf(line)].join(' ');
    // Members are shaded alternately, starting with the first. In `LineCells`, the passed-through
    // cell styles are spread first, so they can't replace the price, quantity or amount given
    // after them.
    return (
      <Touch onPress={() => onClick(line, index)} style={rowStyles.row}>
        <PlainText numberOfLines={2} style={rowStyles.title}>
          {title}
        </PlainText>
        {subtitle && (
          <PlainText numberOfLines={2} style={rowStyles.subtitle}>
            {subtitle}
          </PlainText>
        )}
        {remark !== '' && (
          <PlainText numberOfLines={2} style={rowStyles.info}>
            {remark}
          </PlainText>
        )}
        {badges.length > 0 && <LineBadges badges={badges} />}
        <View style={styles.children}>
          {line.children.map((child, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: one product may be in it twice
            <View key={place} style={place % 2 === 0 && styles.shaded}>
              <ChildRow line={line} child={child} fields={searchFields} />
            </View>
          ))}
        </View>
        <LineCells
          {...cells}
          price={line.isPackage ? price : '-'}
          quantity={String(line.isPackage ? line.quantity : piecesOf(line))}
          amount={shownAmount(line.sub_total)}
        />
      </Touch>
    );
  },
);

/**
 * Hiding the overflow clips the shaded member blocks to the rounded corners of their container.
 */
const styles = StyleSheet.create({
  children: { marginVertical: space.xs, borderRadius: corner.m, overflow: 'hidden' },
  child: { paddingHorizontal: space.s, paddingVertical: 6 },
  childName: { ...type.small, fontWeight: '600', color: shade.ink },
  shaded: { backgroundColor: shade.ground },
});
