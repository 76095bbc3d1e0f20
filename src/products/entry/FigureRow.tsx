import { StyleSheet, View } from 'react-native';
import { PREF_ACTION_QUANTITY, PREF_ACTION_UNITPRICE } from '@/foundation/constants/preferenceValues';
import { chooseOption } from '@/foundation/helper/alerts';
import { validateNumeric } from '@/foundation/helper/numbers';
import { MessageBox } from '@/foundation/state/MessageBox';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { leftPrice, pickedUnit, typedPrice, typedQuantity } from './entryState';
import { FigureField } from './FigureField';
import { exceedsInvoice } from './markSteps';
import type { Fields } from './useFields';
import type { LineInHand } from './useLineEntry';

interface FigureRowProps {
  line: LineInHand;
  fields: Fields;
}

const refuse = (message: string): false => {
  MessageBox.show(message, 'warning');
  return false;
};

/** Price, quantity and unit. */
export const FigureRow = ({ line, fields }: FigureRowProps) => {
  const texts = useTexts();
  const { sale, entry, worked, change } = line;
  const { units, restrictions, product, variants } = sale;

  const typePrice = (text: string): boolean => {
    if (validateNumeric(text)) return refuse(texts.invalid_uprice);
    change(typedPrice(text));
    return true;
  };
  const typeQuantity = (text: string): boolean => {
    if (validateNumeric(text)) return refuse(texts.invalid_qty);
    const isTooMuch = exceedsInvoice({ return_item: entry.return_item, quantityVal: text });
    if (isTooMuch) return refuse(texts.quantity_not_more_outs);
    change(typedQuantity(text));
    return true;
  };
  const pickUnit = async () => {
    const options = units.map((unit) => ({ text: unit.product_uom ?? '' }));
    const picked = await chooseOption('UNIT OF MEASUREMENT', options);
    if (picked) change(pickedUnit(picked.text));
  };
  const submitPrice = () => {
    change(leftPrice);
    fields.goOnFrom(PREF_ACTION_UNITPRICE);
  };

  const isPriceLocked =
    restrictions.includes('unit_price') ||
    entry.is_dob ||
    entry.is_exchange ||
    product.price_adjustable === 0;
  const isUnitLocked = restrictions.includes('product_uom') || units.length === 0;
  return (
    <View style={styles.row}>
      <FigureField
        ref={fields.at(PREF_ACTION_UNITPRICE)}
        placeholder={texts.price}
        value={entry.unitPrice}
        result={entry.is_dob || entry.is_exchange ? '' : worked.unitPrice}
        editable={!isPriceLocked}
        onType={typePrice}
        onSubmit={submitPrice}
      />
      <FigureField
        ref={fields.at(PREF_ACTION_QUANTITY)}
        placeholder={texts.qty_short}
        value={entry.quantityVal}
        result={worked.quantityVal}
        editable={!restrictions.includes('quantity') && variants.length === 0}
        isTypedAnew
        onType={typeQuantity}
        onSubmit={() => fields.goOnFrom(PREF_ACTION_QUANTITY)}
      />
      <Touch
        aria-label="UOM"
        disabled={isUnitLocked}
        onPress={pickUnit}
        style={[styles.unit, isUnitLocked && styles.locked]}
      >
        <PlainText numberOfLines={1} style={styles.unitName}>
          {entry.defUOM || units[0]?.product_uom}
        </PlainText>
        {!isUnitLocked && <Icon name="arrow-drop-down" size={20} color={shade.quiet} />}
      </Touch>
    </View>
  );
};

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
  locked: { backgroundColor: shade.ground },
});
