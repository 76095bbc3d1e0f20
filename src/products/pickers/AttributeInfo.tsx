/*
 * Lays out the variants of a product in two columns, each cell with its own stepper, stock badge
 * and clear button. No quantity is kept here: rendering a row asks onAttribute for the current
 * one, and changes go to the parent through onChangeAttribute and onClearAttribute. The parent
 * therefore has to store a change and render again before the cell can show it.
 */
import { StyleSheet, View } from 'react-native';
import { COLOR_BORDER } from '@/foundation/constants/colours';
import type { Row } from '@/storage/schema/tables';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { ABOVE_BACK, PickerFrame } from '@/widgets/picker/PickerFrame';
import { Stepper } from '@/widgets/Stepper';
import { AvailableStockBadge } from '@/widgets/stock/AvailableStockBadge';
import { HIDDEN_STOCK } from '@/widgets/stock/StockBadge';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { useStockShown } from '../search/useStockShown';
import { pickerText } from './pickerTexts';

type Attribute = Row<'product_attributes'>;

interface AttributeInfoProps {
  /**
   * Rows are keyed by unique_id, so no two variants may share one.
   */
  attributeList: readonly Attribute[];
  /** Returns the selected quantity of a variant. */
  onAttribute: (attribute: Attribute) => number;
  onChangeAttribute: (attribute: Attribute, quantity: number) => void;
  /**
   * Can be called only for a variant whose quantity is above 0, as the cell hides the clear button
   * otherwise.
   */
  onClearAttribute: (attribute: Attribute) => void;
  onDismiss: () => void;
}

interface CellProps {
  attribute: Attribute;
  quantity: number;
  onChange: (quantity: number) => void;
  onClear: () => void;
}

/**
 * A null name or value becomes empty text, so the cell keeps its lines.
 */
const upper = (text: string | null): string => (text ?? '').toUpperCase();

const Cell = ({ attribute, quantity, onChange, onClear }: CellProps) => {
  const texts = useTexts();
  // `toggle` may be missing, and then the badge can't be pressed. While the stock is hidden, the
  // badge gets HIDDEN_STOCK in place of the quantity, so the real figure never reaches it.
  const { isShown, toggle } = useStockShown();
  return (
    <View style={styles.cell}>
      <View style={styles.line}>
        <PlainText style={styles.label}>{pickerText('attribute')}</PlainText>
        {quantity > 0 && (
          <Touch onPress={onClear} hitSlop={CLEAR_AREA}>
            <PlainText style={styles.clear}>{texts.clear}</PlainText>
          </Touch>
        )}
      </View>
      <PlainText style={styles.value}>{upper(attribute.attribute_name)}</PlainText>
      <View style={styles.line}>
        <View style={styles.size}>
          <PlainText style={styles.label}>{pickerText('size')}</PlainText>
          <PlainText style={styles.value}>{upper(attribute.attribute_value)}</PlainText>
        </View>
        <Touch disabled={!toggle} onPress={toggle} hitSlop={BADGE_AREA}>
          <AvailableStockBadge quantity={isShown ? attribute.available_qty : HIDDEN_STOCK} />
        </Touch>
      </View>
      <View style={styles.stepper}>
        <Stepper
          label={`${attribute.attribute_name} ${attribute.attribute_value}`}
          value={quantity}
          onChange={onChange}
        />
      </View>
    </View>
  );
};

/**
 * A component of its own because useTexts is a hook and has to run while a component renders.
 * AttributeInfo passes it as the list's header and calls no hook itself.
 */
const ChooseVariant = () => <PlainText style={styles.heading}>{useTexts().choose_variant}</PlainText>;

/** Quantities for each variant of a product, such as sizes. */
export const AttributeInfo = ({
  attributeList,
  onAttribute,
  onChangeAttribute,
  onClearAttribute,
  onDismiss,
}: AttributeInfoProps) => (
  <PickerFrame onDismiss={onDismiss}>
    <DataList
      rows={attributeList}
      keyOf={({ unique_id }) => unique_id}
      numColumns={2}
      contentContainerStyle={styles.grid}
      ListHeaderComponent={<ChooseVariant />}
      renderRow={(attribute) => (
        <Cell
          attribute={attribute}
          quantity={onAttribute(attribute)}
          onChange={(quantity) => onChangeAttribute(attribute, quantity)}
          onClear={() => onClearAttribute(attribute)}
        />
      )}
    />
  </PickerFrame>
);

/**
 * The label is only 12 high in type, so the area adds 28 to its height to make it easy to hit.
 */
const CLEAR_AREA = { top: 16, bottom: 12, left: 16, right: 12 };
const BADGE_AREA = { top: 12, bottom: 12, left: 12, right: 12 };

/**
 * The maxWidth keeps the last cell of an odd number in its column, where `flex: 1` alone would
 * stretch it across the row. Two cells take 95% of the width, which leaves 5% for their margins.
 * The stepper's automatic top margin pushes it to the bottom of the cell, below names of any
 * length.
 */
const styles = StyleSheet.create({
  grid: { padding: 5, paddingBottom: ABOVE_BACK },
  heading: { ...type.title, margin: space.s, color: shade.ink },
  cell: {
    flex: 1,
    maxWidth: '47.5%',
    margin: 5,
    padding: 8,
    gap: 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLOR_BORDER,
    borderRadius: 5,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  size: { flexShrink: 1 },
  label: { fontSize: 12, color: shade.quiet },
  clear: { fontSize: 12, fontWeight: 'bold', color: shade.danger },
  value: { fontSize: 15, fontWeight: 'bold', color: shade.ink },
  stepper: { alignItems: 'flex-end', marginTop: 'auto', paddingTop: 4 },
});
