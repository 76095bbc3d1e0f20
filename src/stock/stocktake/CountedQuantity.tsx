/*
 * Shows an editable quantity together with the one already stored. `shownOf` decides what the
 * field displays and `totalOf` works out the sum, while this component chooses where the stored
 * value appears. Edits go up through `onChange`, and no state is kept here.
 */
import type { Ref } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { BadgeFrame } from './BadgeFrame';
import { type Quantity, shownOf, totalOf } from './countForm';
import { QuantityField } from './QuantityField';

interface CountedQuantityProps {
  label: string;
  quantity: Quantity;
  /** `undefined` if nothing is stored yet. */
  stored: number | null | undefined;
  isFull: boolean;
  autoFocus: boolean;
  /**
   * Gets the typed number and whether it is a total. Typing in the short form makes it a total; in
   * the full form the flag stays as it was.
   */
  onChange: (quantity: Quantity) => void;
  onSubmit: () => void;
  ref: Ref<TextInput>;
}

/** A quantity with the stored one: above it in the short form, and as a sum below it in the full form. */
export const CountedQuantity = ({ quantity, stored, isFull, onChange, ...field }: CountedQuantityProps) => {
  const { stk_from_shelf } = useTexts();
  // A stored null passes this test and is shown as +0, whereas undefined hides the sum. The badge
  // is stricter and leaves out 0 and null too.
  const isAdded = isFull && stored !== undefined && !quantity.isTotal;
  return (
    <View style={styles.quantity}>
      <BadgeFrame top={isFull || !stored ? undefined : String(stored)}>
        <QuantityField
          {...field}
          value={shownOf(quantity, stored, isFull)}
          onChange={(typed) => onChange({ typed, isTotal: quantity.isTotal || !isFull })}
        />
      </BadgeFrame>
      {isAdded && (
        <PlainText style={styles.sum}>
          {`${stk_from_shelf.toUpperCase()} +${stored ?? 0} = ${totalOf(quantity, stored)}`}
        </PlainText>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  quantity: { flex: 1, gap: space.xs },
  sum: { ...type.small, color: shade.quiet },
});
