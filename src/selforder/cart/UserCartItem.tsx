/*
 * Shows a line of the cart as a product row, with the remark in the place that `ProductRow` has
 * for the stock. `Boolean` turns a missing or empty remark into `false`, for which React draws
 * nothing. A press hands the whole line back to the list.
 */
import { StyleSheet } from 'react-native';
import { ProductRow } from '@/products/ProductRow';
import type { SelfOrderLine } from '@/storage/readers/selfOrder';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';

interface UserCartItemProps {
  item: SelfOrderLine;
  onClick: (item: SelfOrderLine) => void;
}

/** A line of the customer's cart. */
export const UserCartItem = ({ item, onClick }: UserCartItemProps) => (
  <ProductRow
    product={item}
    picture={item.image_url ?? ''}
    stock={
      Boolean(item.salesperson_remark) && <PlainText style={styles.note}>{item.salesperson_remark}</PlainText>
    }
    price={item.display_price}
    onPress={() => onClick(item)}
  />
);

const styles = StyleSheet.create({
  note: { ...type.small, flexShrink: 1, fontStyle: 'italic', color: shade.quiet },
});
