/*
 * Shows the available stock of one unit beside a field for the quantity to transfer. The field is
 * controlled by the parent, which keeps the text as typed, so an unfinished figure is not
 * converted while the user is still writing.
 */
import { StyleSheet, View } from 'react-native';
import { isFigure } from '@/foundation/helper/typedFigure';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { TextField } from '@/widgets/TextField';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { transferText } from './transferTexts';

interface UnitQuantityProps {
  unit: string;
  /** The stock in the warehouse. */
  available: number;
  /** As typed. */
  value: string;
  /**
   * Called only with text that `isFigure` accepts. Other input is dropped here, and as `value`
   * then stays the same, the field keeps its previous text.
   */
  onChange: (value: string) => void;
  error?: string;
}

/** The quantity to transfer in one unit, next to the available stock. */
export const UnitQuantity = ({ unit, available, value, onChange, error }: UnitQuantityProps) => {
  const texts = useTexts();
  // The available stock is only displayed. It doesn't limit the input here, so such a check
  // belongs to whoever supplies `error`.
  return (
    <View style={styles.row}>
      <Icon family="MaterialCommunityIcons" name="package-variant-closed" size={20} color={shade.quiet} />
      <PlainText style={styles.stock}>{`${available} ${unit}`}</PlainText>
      <View style={styles.quantity}>
        <TextField
          aria-label={`${texts.qty} ${unit}`}
          placeholder={transferText('qty')}
          inputMode="decimal"
          returnKeyType="done"
          selectTextOnFocus
          maxLength={9}
          value={value}
          error={error}
          onChangeText={(text) => isFigure(text) && onChange(text)}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 64,
    paddingVertical: space.xs,
  },
  stock: { ...type.body, flex: 1, color: shade.ink },
  quantity: { width: 128 },
});
