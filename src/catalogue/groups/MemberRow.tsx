/*
 * Draws the card of one group member, either for selling or for viewing only. Product shows the
 * texts, price and total, Figures shows stock and prices, and the card adds the quantity field and
 * the price history when selling. The three work from the same props: the member holds the
 * catalogue values, and the row holds what was entered and takes precedence where both have a
 * price or a unit. Nothing is stored here; changes are reported through the callbacks.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_WARNING } from '@/foundation/constants/colours';
import {
  PREF_SEARCH_PCODE,
  PREF_SEARCH_PDESC,
  PREF_SEARCH_PNAME,
  PREF_SEARCH_PREMARK,
  PREF_SHOW_MIN_PRICE_ALWAYS,
} from '@/foundation/constants/preferenceValues';
import { NO } from '@/foundation/constants/values';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { hasContent } from '@/foundation/helper/values';
import { ProductRow } from '@/products/ProductRow';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Stepper } from '@/widgets/Stepper';
import { AvailableStockBadge } from '@/widgets/stock/AvailableStockBadge';
import { ReadyStockBadge } from '@/widgets/stock/ReadyStockBadge';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { memberCard, memberProduct } from '../memberCard';
import type { CatalogSettings } from './catalogSettings';
import type { Member } from './groupMember';
import { groupText } from './groupTexts';
import { type EnteredRow, isTooCheap, type MemberValues } from './inmemoryCart';
import { QuantityBadge } from './QuantityBadge';

interface MemberRowProps {
  member: Member;
  /** Undefined until a quantity is entered. */
  row: EnteredRow | undefined;
  /** Quantity that is ordered but not yet delivered to the customer. */
  outstanding: number;
  isSelling: boolean;
  settings: CatalogSettings;
  /**
   * Held by the parent and shared by the rows, so they reveal or hide the minimum price together.
   */
  showsMinPrice: boolean;
  onShowMinPrice: (shows: boolean) => void;
  onChange: (member: Member, values: MemberValues) => void;
  onEdit: (member: Member) => void;
  onLastPrices: (productCode: string) => void;
}

/**
 * Translates the names used by the settings into the preference values that ProductRow takes as
 * its fields.
 */
const FIELDS = {
  code: PREF_SEARCH_PCODE,
  name: PREF_SEARCH_PNAME,
  desc: PREF_SEARCH_PDESC,
  remark: PREF_SEARCH_PREMARK,
} as const;

/**
 * Takes the whole set of props so the card can pass them on unchanged. The product can be pressed
 * to open the editor only when selling.
 */
const Product = ({ member, row, isSelling, settings, onEdit }: MemberRowProps) => {
  const { shows, hidesDiscount, hasUnits } = settings;
  // A missing discount reads as '0%', so three figures are shown even without a row. Fractions are
  // rounded for display only: 7.5 appears as '8%'.
  const discounts = [row?.disc1, row?.disc2, row?.disc3].map((discount) => `${Math.round(discount ?? 0)}%`);
  // The entered unit comes before the member's own. A unit 'box' gives ' (box)', with the leading
  // space because it is appended straight to the total.
  const unit = hasUnits ? ` (${row?.uom ?? member.search_uom ?? ''})` : '';
  // The remark shown is the one entered in the row, and it replaces a remark that comes with the
  // member. Hiding discounts removes the whole price line, not just the percentages, while the
  // total at the end remains.
  return (
    <ProductRow
      product={{ ...member, product_remark: row?.remark }}
      fields={(['code', 'name', 'desc', 'remark'] as const).filter(shows).map((name) => FIELDS[name])}
      stock={
        isSelling &&
        !hidesDiscount && (
          <PlainText style={styles.price}>
            {[withoutSign(row?.price ?? member.search_price), ...discounts].join('   ')}
          </PlainText>
        )
      }
      end={isSelling && withoutSign(row?.sub_total ?? 0) + unit}
      onPress={isSelling ? () => onEdit(member) : undefined}
      style={memberProduct}
    />
  );
};

/**
 * The upward arrow shows old_price if the member has one, otherwise search_price. In the first
 * case the card shows search_price separately as a highlighted figure, so both prices stay
 * visible.
 */
const Figures = ({ member, settings, showsMinPrice, onShowMinPrice }: MemberRowProps) => {
  const { shows, minPrice } = settings;
  // There are three cases: with NO the minimum price does not appear, with the always setting it
  // is shown and cannot be pressed away, and otherwise the eye and the figure take turns as the
  // user presses them.
  const isAlways = minPrice === PREF_SHOW_MIN_PRICE_ALWAYS;
  const texts = useTexts();
  return (
    <View style={styles.figures}>
      {shows('avail_qty') && <AvailableStockBadge quantity={member.product_available_quantity} />}
      {shows('cur_qty') && <ReadyStockBadge quantity={member.product_current_quantity} />}
      <View style={styles.figure}>
        <Icon name="arrow-upward" size={16} color={shade.quiet} />
        <PlainText style={styles.quiet}>{withoutSign(member.old_price ?? member.search_price)}</PlainText>
      </View>
      {minPrice !== NO &&
        (isAlways || showsMinPrice ? (
          <Touch
            disabled={isAlways}
            onPress={() => onShowMinPrice(false)}
            hitSlop={AROUND}
            style={styles.figure}
          >
            <Icon name="arrow-downward" size={16} color={shade.quiet} />
            <PlainText style={styles.quiet}>{withoutSign(member.search_min_price)}</PlainText>
          </Touch>
        ) : (
          <IconButton
            name="visibility"
            aria-label={texts.show_min}
            size={20}
            width={TOUCH}
            color={shade.accent}
            onClick={() => onShowMinPrice(true)}
            style={styles.eye}
          />
        ))}
    </View>
  );
};

/** A product of the group with its stock, price and input fields. */
export const MemberRow = memo((props: MemberRowProps) => {
  // Because of memo, the card renders again only if a prop is a different value or object. A
  // changed entry therefore has to arrive as a new row object; one altered in place would leave
  // the old figures on screen.
  const { member, row, outstanding, isSelling, settings, onChange, onLastPrices } = props;
  const texts = useTexts();
  // False if the setting is off or nothing is outstanding. React draws nothing for false, and the
  // view-only branch then leaves out its surrounding box as well.
  const awaited = settings.showsOutstanding && outstanding !== 0 && (
    <QuantityBadge quantity={outstanding} text={groupText('outstanding')} />
  );
  // The warning border needs a row with a total other than 0, so a member without a quantity is
  // not marked. The stepper shows 0 without a row and reports only the quantity, without a price
  // or discounts.
  return (
    <View style={[styles.card, row?.sub_total && isTooCheap(row, member) ? styles.tooCheap : undefined]}>
      <Product {...props} />
      <Figures {...props} />
      {isSelling ? (
        <View style={styles.figures}>
          <Stepper
            label={`${texts.qty} ${member.product_code}`}
            value={row?.quantity ?? 0}
            onChange={(quantity) => onChange(member, { quantity })}
          />
          <Button
            kind="secondary"
            icon="history"
            text={texts.view_price_history}
            onPress={() => onLastPrices(member.product_code)}
            style={styles.history}
          />
          {member.old_price !== undefined && (
            <PlainText style={styles.lastPrice}>
              {withoutSign(member.search_price)}
              {hasContent(member.history_discount) && ` - (${member.history_discount})`}
            </PlainText>
          )}
          {awaited}
        </View>
      ) : (
        awaited && <View style={styles.figures}>{awaited}</View>
      )}
    </View>
  );
});

/**
 * Extends the touch area of the small price figure by 12 above and below and by 8 at the sides,
 * without changing the layout. It is read during rendering, after the module has loaded, so it may
 * stand below the components.
 */
const AROUND = { top: 12, bottom: 12, left: 8, right: 8 };

/**
 * The warning style comes after the card style in the list, so its border wins where both set one.
 */
const styles = StyleSheet.create({
  card: memberCard,
  tooCheap: { borderWidth: 5, borderColor: 'orangered' },
  quiet: { ...type.small, color: shade.quiet },
  price: { ...type.small, fontWeight: '600', color: shade.accent },
  figures: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
  figure: { flexDirection: 'row', alignItems: 'center' },
  /** Prevents the large touch area from increasing the height of the row. */
  eye: { marginVertical: -space.m },
  history: { flexShrink: 1 },
  lastPrice: {
    ...type.small,
    paddingHorizontal: space.s,
    borderRadius: corner.s,
    overflow: 'hidden',
    fontWeight: '600',
    color: shade.ink,
    backgroundColor: COLOR_WARNING,
  },
});
