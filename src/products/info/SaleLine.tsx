/*
 * Joins price, quantity and total into one line of text. The parts are nested texts, so they wrap
 * together as a sentence while each keeps its own colour or weight.
 */
import { StyleSheet } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';

interface SaleLineProps {
  price: string;
  /** Includes the unit. */
  quantity: string;
  /**
   * Printed as given, not calculated here. In the example below, 3 times 10.00 is 30.00, and 5%
   * less gives 28.50.
   */
  total: string;
}

/** For example "RM10.00 - (5%) X 3CTN = RM28.50". */
export const SaleLine = ({ price, quantity, total }: SaleLineProps) => (
  <PlainText style={styles.line}>
    <PlainText style={styles.price}>{price}</PlainText>
    {' X '}
    <PlainText style={styles.quantity}>{quantity}</PlainText>
    {' = '}
    <PlainText style={styles.total}>{total}</PlainText>
  </PlainText>
);

const styles = StyleSheet.create({
  line: { ...type.body, color: shade.ink },
  price: { color: shade.danger },
  quantity: { color: shade.accent },
  total: { fontWeight: '700' },
});
