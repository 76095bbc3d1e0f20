/*
 * Renders the row in which the price, the quantity and the unit of one line are entered. Each
 * typed text passes through a handler that either turns it into a step for `change` or restores
 * the earlier value and reports the reason. The row keeps no state of its own: inputs show the
 * entry, and the calculated results come back through `figures`. If the product has variants, a
 * button to their page takes the place of the quantity field.
 */
import { StyleSheet, View } from 'react-native';
import { PREF_ACTION_QUANTITY, PREF_ACTION_UNITPRICE } from '@/foundation/constants/preferenceValues';
import { isFigure } from '@/foundation/helper/typedFigure';
import { choose, tellMissing } from '@/foundation/messages';
import { currentDialog } from '@/platform/dialogs';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { discountText } from '../pricing/discountFields';
import { leftPrice, pickedUnit, typedPrice, typedQuantity } from './entryState';
import { entryText } from './entryTexts';
import { FigureField } from './FigureField';
import type { Step } from './lineEntry';
import { exceedsInvoice } from './markSteps';
import { isPriceLocked } from './pricedEntry';
import type { Fields } from './useFields';
import type { LineInHand } from './useLineEntry';

interface FigureRowProps {
  line: LineInHand;
  /**
   * Both inputs register here under their preference names, by which `refuse` and the submit
   * handlers find them again.
   */
  fields: Fields;
  /** Opens the variants, which determine the quantity if the product has any. */
  onVariants: () => void;
}

export const FigureRow = ({ line, fields, onVariants }: FigureRowProps) => {
  const texts = useTexts();
  const { context, entry, figures, change } = line;
  const { units, restrictions, variants } = context;

  /** Restores the earlier value. Keys typed until the message closes are ignored: "1,5" isn't 15. */
  const refuse = (field: string, restored: Step, ...reason: readonly string[]): false => {
    // The value is restored before the message is requested, so the wrong text doesn't remain in
    // the entry meanwhile. The message isn't awaited, which lets the typing handlers return their
    // result at once.
    change(restored);
    void tellMissing(reason.join('\n\n'), () => fields.focus(field));
    return false;
  };
  // Returns true only if the text became the price. `before` is the text that a refusal puts back.
  const typePrice = (text: string, before: string): boolean => {
    if (currentDialog()) return false;
    if (!isFigure(text)) {
      return refuse(PREF_ACTION_UNITPRICE, typedPrice(before), texts.invalid_uprice, entryText('figure'));
    }
    change(typedPrice(text));
    return true;
  };
  const typeQuantity = (text: string, before: string): boolean => {
    if (currentDialog()) return false;
    const restored = typedQuantity(before);
    if (!isFigure(text)) {
      return refuse(PREF_ACTION_QUANTITY, restored, texts.invalid_qty, entryText('figure'));
    }
    // The limit has to be tested with the quantity as it would become, so a copy of the entry gets
    // the new text. If "1" becomes "12", the copy holds 12 while the entry still holds 1, and a
    // refusal needs no further cleaning up.
    const isTooMuch = exceedsInvoice({ ...entry, quantityVal: text }, context);
    if (isTooMuch) return refuse(PREF_ACTION_QUANTITY, restored, texts.quantity_not_more_outs);
    change(typedQuantity(text));
    return true;
  };
  const pickUnit = async () => {
    const options = units.map((unit) => ({
      text: unit.product_uom ?? '',
      isCurrent: unit.product_uom === entry.defUOM,
    }));
    const picked = await choose(entryText('units'), options);
    // A falsy result leaves the unit as it was. Only the text is passed on, so units are told
    // apart by their name alone.
    if (picked) change(pickedUnit(picked.text));
  };
  const submitPrice = () => {
    // `leftPrice` is itself a step and is handed over uncalled, whereas `typedPrice(text)` first
    // builds one. It is applied before the focus moves on.
    change(leftPrice);
    fields.goOnFrom(PREF_ACTION_UNITPRICE);
  };

  // An empty text, "0" and "0.00" all convert to 0, so the variants button then shows the short
  // quantity label in a quiet colour instead of a number.
  const isEmpty = Number(figures.quantityVal) === 0;
  // An empty default unit also falls back to the first unit of the product; without units the text
  // stays empty.
  const unit = entry.defUOM || (units[0]?.product_uom ?? '');
  const isUnitLocked = restrictions.includes('product_uom') || units.length === 0;
  return (
    <View style={styles.row}>
      <FigureField
        ref={fields.at(PREF_ACTION_UNITPRICE)}
        label={texts.price}
        placeholder={discountText(figures.displayUnitPrice) || texts.price}
        value={entry.unitPrice}
        result={entry.is_dob || entry.is_exchange ? '' : figures.unitPrice}
        editable={!isPriceLocked(entry, context)}
        onType={typePrice}
        onSubmit={submitPrice}
      />
      {variants.length > 0 ? (
        <Touch aria-label={texts.choose_variant} onPress={onVariants} style={[styles.unit, styles.variants]}>
          <PlainText numberOfLines={1} style={[styles.unitName, isEmpty && styles.empty]}>
            {isEmpty ? texts.qty_short : figures.quantityVal}
          </PlainText>
          <Icon name="chevron-right" size={20} color={shade.quiet} />
        </Touch>
      ) : (
        <FigureField
          ref={fields.at(PREF_ACTION_QUANTITY)}
          label={texts.qty_short}
          value={entry.quantityVal}
          result={figures.quantityVal}
          editable={!restrictions.includes('quantity')}
          isTypedAnew
          onType={typeQuantity}
          onSubmit={() => fields.goOnFrom(PREF_ACTION_QUANTITY)}
        />
      )}
      <Touch
        aria-label={`UOM ${unit}`}
        disabled={isUnitLocked}
        onPress={pickUnit}
        style={[styles.unit, isUnitLocked && styles.locked]}
      >
        <PlainText numberOfLines={1} style={styles.unitName}>
          {unit}
        </PlainText>
        {!isUnitLocked && <Icon name="arrow-drop-down" size={20} color={shade.quiet} />}
      </Touch>
    </View>
  );
};

/**
 * `variants` is applied after `unit` and lifts its maximum width of 112, so that the button can
 * fill the place of the quantity field.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  unit: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: 112,
    minWidth: 80,
    height: 56,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
  },
  unitName: { ...type.title, color: shade.ink, flexShrink: 1 },
  variants: { flex: 1, maxWidth: undefined, justifyContent: 'space-between', paddingHorizontal: 12 },
  empty: { color: shade.quiet },
  locked: { backgroundColor: shade.ground },
});
