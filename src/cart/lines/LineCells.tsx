/*
 * Lays out price, quantity and amount side by side at the bottom of a row. The caller supplies the
 * cell styles, so that rows sharing them line up, while alignment and weight are set here.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Label } from '@/widgets/Label';
import { shade, space } from '@/widgets/theme';

/** The styles of the three cells at the bottom of a row. Text shrinks to fit the width. */
export interface CellStyles {
  firstDiv: StyleProp<ViewStyle>;
  secondDiv: StyleProp<ViewStyle>;
  thirdDiv: StyleProp<ViewStyle>;
}

interface LineCellsProps extends CellStyles {
  price: string;
  quantity: string;
  amount: string;
}

const Cell = ({ text, style, look }: { text: string; style: StyleProp<ViewStyle>; look: TextStyle }) => {
  // The style may be nested or missing, so it is flattened to read its width. A numeric width of
  // 100 gives the label 90; a percentage gives it no width to fit.
  const { width } = StyleSheet.flatten(style) ?? {};
  return (
    <Label
      fixed
      text={text}
      size={15}
      weight={look.fontWeight}
      color={shade.ink}
      width={typeof width === 'number' ? width - 10 : undefined}
      style={[look, style]}
    />
  );
};

/**
 * The caller's style comes after the look and wins where both set the same property.
 */
export const LineCells = ({ price, quantity, amount, firstDiv, secondDiv, thirdDiv }: LineCellsProps) => (
  <View style={styles.cells}>
    <Cell text={price} style={firstDiv} look={styles.price} />
    <Cell text={quantity} style={secondDiv} look={styles.quantity} />
    <Cell text={amount} style={thirdDiv} look={styles.amount} />
  </View>
);

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', justifyContent: 'space-between', marginTop: space.xs },
  price: { textAlign: 'left' },
  quantity: { textAlign: 'center', fontWeight: '600' },
  amount: { textAlign: 'right', fontWeight: '700' },
});
