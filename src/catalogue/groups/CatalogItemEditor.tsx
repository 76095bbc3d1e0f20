/*
 * Edits one product of the group in a dialog, on a draft that is separate from the cart. The draft
 * starts from the entered row if there is one, otherwise from the product's own price and unit.
 * Each change is run through changedRow to show the resulting total, but the caller receives the
 * values only when the check icon passes the draft to onClose. The settings decide whether the
 * price, the discounts and the units appear at all.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInput, View } from 'react-native';
import { NO } from '@/foundation/constants/values';
import { numberOnly, priceInField, withoutSign } from '@/foundation/helper/moneyTexts';
import { isFigure } from '@/foundation/helper/typedFigure';
import { runtime } from '@/foundation/state/flags';
import { unitPrices } from '@/storage/readers/priceRows';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { ScreenModal } from '@/widgets/ScreenModal';
import { TextField } from '@/widgets/TextField';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { CatalogSettings } from './catalogSettings';
import type { Member } from './groupMember';
import { changedRow, DISCOUNTS, type EnteredRow, type MemberValues } from './inmemoryCart';

interface CatalogItemEditorProps {
  item: Member;
  /**
   * Undefined if nothing was entered for the product yet; the draft then takes its price and unit
   * from the item.
   */
  row: EnteredRow | undefined;
  settings: CatalogSettings;
  /** Called with the entered values, or null if the user cancels. */
  onClose: (values: MemberValues | null) => void;
}

type UnitPrice = Row<'product_uom_price_table'>;

/**
 * Turns 0, null and undefined into an empty text, so a discount of 0 shows the placeholder instead
 * of a figure; 5 becomes '5'.
 */
const textOf = (value: number | null | undefined): string => (value ? String(value) : '');

interface UnitRowProps {
  unit: UnitPrice;
  isSelected: boolean;
  /**
   * False hides only the minimum price; the standard price is shown either way.
   */
  hasMinPrice: boolean;
  onPress: () => void;
}

const UnitRow = ({ unit, isSelected, hasMinPrice, onPress }: UnitRowProps) => (
  <Touch aria-selected={isSelected} onPress={onPress} style={[styles.unit, isSelected && styles.selected]}>
    {hasMinPrice && (
      <View style={styles.figure}>
        <Icon name="arrow-downward" size={16} color={shade.quiet} />
        <PlainText
          style={styles.quiet}
        >{`${withoutSign(unit.product_min_price)}/${unit.product_uom}`}</PlainText>
      </View>
    )}
    <View style={styles.figure}>
      <Icon name="arrow-upward" size={16} color={shade.quiet} />
      <PlainText
        style={styles.standard}
      >{`${withoutSign(unit.product_std_price)}/${unit.product_uom}`}</PlainText>
    </View>
  </Touch>
);

/**
 * Edits the price, discounts, unit and remark of one member. The quantity is 1 if none was entered before.
 */
export const CatalogItemEditor = ({ item, row, settings, onClose }: CatalogItemEditorProps) => {
  const texts = useTexts();
  // Falls back to an empty list while the read has no result, so the code below can search and map
  // it.
  const units = useStored((db) => unitPrices(db, item.product_code), [item.product_code]) ?? [];
  // The quantity uses || so that an entered 0 also becomes 1, while ?? lets an entered price of 0
  // through and falls back only if there is none. Price and discounts are held as texts because
  // they feed the input fields directly.
  const [values, setValues] = useState({
    quantity: row?.quantity || 1,
    price: priceInField(row?.price ?? item.search_price),
    disc1: textOf(row?.disc1),
    disc2: textOf(row?.disc2),
    disc3: textOf(row?.disc3),
    uom: row?.uom ?? item.search_uom ?? '',
    remark: row?.remark ?? '',
  });
  const [chosen, setChosen] = useState<UnitPrice>();
  // The first match wins: the unit pressed here, else the one marked as the default price, else
  // the first of the list. Without units it is undefined. The rows find the selected unit by
  // identity, so this has to be the same object as in the list, not a copy.
  const selected = chosen ?? units.find((unit) => unit.product_default_price) ?? units[0];
  // The discount inputs by their place in DISCOUNTS, used to move the focus on submit: from the
  // price to place 0, then from place to place, and after the last one to the remark. If the
  // discounts are hidden, place 0 is missing and submitting the price moves nothing.
  const fields = useRef<(TextInput | null)[]>([]);
  const remark = useRef<TextInput>(null);
  // Merges into the latest state rather than the rendered one, so several changes within one event
  // do not overwrite each other.
  const change = (typed: Partial<typeof values>) => setValues((before) => ({ ...before, ...typed }));
  // Replaces a typed price with the standard price of the pressed unit. Price and unit go into the
  // draft together, so the total is not calculated from the price of one unit and the name of
  // another.
  const choose = (unit: UnitPrice) => {
    setChosen(unit);
    change({ price: priceInField(unit.product_std_price), uom: unit.product_uom ?? '' });
  };

  // The total at the bottom is calculated on each render from the row, the item and the draft, and
  // the result is not kept. That is why it follows the typing while the row itself stays as it
  // was.
  return (
    <ScreenModal
      open
      ignoresBack
      title={item.product_code}
      onClose={() => onClose(null)}
      actions={
        <IconButton
          name="check"
          aria-label={texts.done}
          size={26}
          width={TOUCH}
          color={shade.accent}
          onClick={() => onClose(values)}
        />
      }
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        {!settings.hasFixedPrice && (
          <TextField
            label={`${texts.price} (${runtime.currency ?? ''})`}
            autoFocus
            selectTextOnFocus
            inputMode="decimal"
            maxLength={9}
            placeholder="0"
            returnKeyType="next"
            submitBehavior="submit"
            value={values.price}
            onChangeText={(price) => isFigure(price) && change({ price })}
            onSubmitEditing={() => fields.current[0]?.focus()}
          />
        )}
        {!settings.hidesDiscount && (
          <View style={styles.row}>
            {DISCOUNTS.map((name, place) => (
              <View key={name} style={styles.field}>
                <TextField
                  ref={(field) => {
                    // React passes null when the input is detached, so the code that moves the
                    // focus has to allow for empty places.
                    fields.current[place] = field;
                  }}
                  aria-label={`% ${place + 1}`}
                  selectTextOnFocus
                  inputMode="decimal"
                  maxLength={2}
                  // An empty field keeps the current discount; 0 removes it.
                  placeholder={row?.[name] ? `${row[name]}%` : '%'}
                  returnKeyType="next"
                  submitBehavior="submit"
                  value={values[name]}
                  onChangeText={(text) => isFigure(numberOnly(text)) && change({ [name]: numberOnly(text) })}
                  onSubmitEditing={() => (fields.current[place + 1] ?? remark.current)?.focus()}
                />
              </View>
            ))}
          </View>
        )}
        {settings.hasUnits &&
          units.map((unit) => (
            <UnitRow
              key={unit.product_uom_price_id}
              unit={unit}
              isSelected={unit === selected}
              hasMinPrice={settings.minPrice !== NO}
              onPress={() => choose(unit)}
            />
          ))}
        <TextField
          ref={remark}
          aria-label={texts.remark}
          placeholder={texts.remark}
          returnKeyType="done"
          value={values.remark}
          onChangeText={(text) => change({ remark: text })}
        />
        <PlainText style={styles.total}>{withoutSign(changedRow(row, item, values).sub_total)}</PlainText>
      </ScrollView>
    </ScreenModal>
  );
};

/**
 * A unit row has the 4 wide border even when it is not selected, only transparent. Selecting it
 * changes the colour and does not shift the content.
 */
const styles = StyleSheet.create({
  page: { gap: space.m, padding: space.m },
  row: { flexDirection: 'row', gap: space.s },
  field: { flex: 1 },
  unit: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.m,
    borderLeftWidth: 4,
    borderLeftColor: 'transparent',
    backgroundColor: shade.ground,
  },
  selected: { borderLeftColor: shade.accent },
  figure: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  quiet: { ...type.small, color: shade.quiet },
  standard: { ...type.body, fontWeight: '600', color: shade.ink },
  total: { ...type.heading, textAlign: 'right', color: shade.ink },
});
