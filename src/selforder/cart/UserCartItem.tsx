import { StyleSheet } from 'react-native';
import type { SelfOrderLine } from '@/storage/readers/selfOrder';
import { PlainText } from '@/widgets/PlainText';
import { PictureTile } from '@/widgets/pictures/PictureTile';
import { shade, type } from '@/widgets/theme';

interface UserCartItemProps {
  item: SelfOrderLine;
  onClick: (item: SelfOrderLine) => void;
}

/** A line of the customer's cart. */
export const UserCartItem = ({ item, onClick }: UserCartItemProps) => (
  <PictureTile picture={item.image_url} onPress={() => onClick(item)}>
    <PlainText numberOfLines={1} style={styles.name}>
      {item.product_name}
    </PlainText>
    {[item.product_desc, item.product_remark].map(
      (text) =>
        text && (
          <PlainText key={text} numberOfLines={1} style={styles.quiet}>
            {`- ${text}`}
          </PlainText>
        ),
    )}
    {Boolean(item.salesperson_remark) && (
      <PlainText style={[styles.quiet, styles.note]}>{item.salesperson_remark}</PlainText>
    )}
    <PlainText style={[styles.quiet, styles.code]}>{item.product_code}</PlainText>
    <PlainText style={styles.price}>{item.display_price}</PlainText>
  </PictureTile>
);

const styles = StyleSheet.create({
  name: { ...type.body, fontWeight: '600', color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
  note: { fontStyle: 'italic' },
  code: { textAlign: 'right', textDecorationLine: 'underline' },
  price: { ...type.small, fontWeight: '700', textAlign: 'right', color: shade.ink },
});
