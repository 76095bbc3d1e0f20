/*
 * Renders one member of a package or group as a card whose fields edit it in place. The row keeps
 * no copy of the figures: each accepted input produces a complete new member, which goes to the
 * parent and comes back as data. Price, quantity and discount pass through changedMember, so the
 * total is updated with them, while the remark is passed on directly because it affects no amount.
 */
import { memo, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { discountKind } from '@/foundation/discounts/kinds';
import { priceInField, withoutSign } from '@/foundation/helper/moneyTexts';
import { isFigure, MOST_TYPED } from '@/foundation/helper/typedFigure';
import type { AnyIconName } from '@/foundation/iconNames';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import { MixDiscount } from '@/products/entry/MixDiscount';
import { ProductRow } from '@/products/ProductRow';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { memberCard, memberProduct } from '../memberCard';
import { changedMember, type MemberEntry } from './memberEntry';

interface ProductPkgGroupRowProps {
  data: MemberEntry;
  index: number;
  isPriceFixed: boolean;
  /**
   * The index tells the parent which member to replace, since the code alone is ambiguous when a
   * product occurs twice.
   */
  onDetailsChange: (member: MemberEntry, index: number) => void;
  onDelete: (member: MemberEntry) => void;
}

/**
 * Shared by the price and quantity fields. The submit behaviour keeps the field focused on Enter,
 * so the handler can move on to the next field without the keyboard closing in between.
 */
const FIGURE = {
  inputMode: 'decimal',
  maxLength: 6,
  returnKeyType: 'next',
  submitBehavior: 'submit',
  selectTextOnFocus: true,
} as const;

const Stock = ({ icon, family, quantity }: { icon: AnyIconName; family?: string; quantity: number }) => (
  <>
    <Icon family={family} name={icon} size={16} color={shade.quiet} />
    <PlainText style={styles.stock}>{quantity}</PlainText>
  </>
);

/** A member of a package or group with editable price and quantity. */
export const ProductPkgGroupRow = memo(
  ({ data, index, isPriceFixed, onDetailsChange, onDelete }: ProductPkgGroupRowProps) => {
    const texts = useTexts();
    // These refs carry the focus from price to quantity and from there to the remark.
    const quantity = useRef<TextInput>(null);
    const remark = useRef<TextInput>(null);
    // Merges the input into the current member and recalculates it. An empty quantity counts as 1
    // and an empty price as 0 unless a formula supplied one: without formulas, price "5" and
    // quantity "" are charged as 1 at 5, but quantity "0" stays 0.
    const change = useLatest((changed: Parameters<typeof changedMember>[1]) =>
      onDetailsChange(changedMember(data, changed), index),
    );
    // An undefined current quantity hides the whole stock row, including the available quantity.
    // If only the available quantity is missing, it shows as 0.
    const { current_quantity, available_quantity } = data;
    // Text that isFigure rejects never reaches the member, so the field keeps its previous value.
    // A price held as a string is what the user typed and is shown unchanged, so "2.50" is not
    // reformatted during typing; a number comes from the offer or a formula and goes through
    // priceInField.
    return (
      <View style={styles.card}>
        <ProductRow product={{ product_code: data.code, product_name: data.name }} style={memberProduct} />
        {current_quantity !== undefined && (
          <View style={styles.row}>
            <Stock
              icon="package-variant-closed"
              family="MaterialCommunityIcons"
              quantity={current_quantity}
            />
            {isOn(flags.app_so_qty) && <Stock icon="show-chart" quantity={available_quantity ?? 0} />}
          </View>
        )}
        <View style={styles.row}>
          <PlainText style={styles.currency}>{runtime.currency}</PlainText>
          <View style={styles.field}>
            <TextField
              {...FIGURE}
              aria-label={texts.price}
              placeholder="0"
              editable={!isPriceFixed}
              value={typeof data.price === 'string' ? data.price : priceInField(data.price)}
              onChangeText={(price) => isFigure(price) && change({ price })}
              onSubmitEditing={() => quantity.current?.focus()}
            />
          </View>
          <View style={styles.field}>
            <TextField
              {...FIGURE}
              ref={quantity}
              aria-label={texts.qty}
              placeholder={texts.qty}
              value={String(data.quantity ?? '')}
              end={<PlainText style={styles.stock}>{data.uom}</PlainText>}
              onChangeText={(typed) => isFigure(typed, MOST_TYPED) && change({ quantity: typed })}
              onSubmitEditing={() => remark.current?.focus()}
            />
          </View>
        </View>
        {discountKind().form === 'text' && (
          <MixDiscount
            child
            fontSize={17}
            preset={data.child_mix_discount}
            onChange={(child_mix_discount) => change({ child_mix_discount })}
          />
        )}
        <View style={styles.row}>
          <View style={styles.field}>
            <TextField
              ref={remark}
              aria-label={texts.remark}
              placeholder={texts.remark}
              returnKeyType="done"
              value={data.salesperson_remark}
              onChangeText={(salesperson_remark) => onDetailsChange({ ...data, salesperson_remark }, index)}
            />
          </View>
          <Button kind="danger" text={texts.del_caps} onPress={() => onDelete(data)} />
        </View>
        <PlainText style={styles.total}>{withoutSign(data.total)}</PlainText>
      </View>
    );
  },
);

/**
 * The card brings its own padding, which is why the ProductRow inside it gets memberProduct with
 * padding and border set to 0.
 */
const styles = StyleSheet.create({
  card: memberCard,
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  stock: { ...type.small, color: shade.quiet },
  currency: { ...type.body, color: shade.quiet },
  field: { flex: 1 },
  total: {
    ...type.title,
    paddingTop: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: shade.line,
    textAlign: 'center',
    color: shade.ink,
  },
});
