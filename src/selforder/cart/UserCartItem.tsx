import { StyleSheet, View } from 'react-native';
import { getPath } from '@/foundation/helper/paths';
import type { SelfOrderLine } from '@/storage/readers/selfOrder';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';

interface UserCartItemProps {
  item: SelfOrderLine;
  onClick: (item: SelfOrderLine) => void;
}

/** A line of the customer's cart. */
export const UserCartItem = ({ item, onClick }: UserCartItemProps) => (
  <Touch onPress={() => onClick(item)} style={styles.row}>
    <View style={styles.picture}>
      <RemoteImage link={item.image_url && getPath(item.image_url)} width={PICTURE} height={PICTURE} />
    </View>
    <View style={styles.texts}>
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
    </View>
  </Touch>
);

const PICTURE = 100;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
    backgroundColor: shade.paper,
  },
  picture: { width: PICTURE, height: PICTURE },
  texts: { flex: 1, gap: 2 },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
  note: { fontStyle: 'italic' },
  code: { textAlign: 'right', textDecorationLine: 'underline' },
  price: { ...type.small, fontWeight: '700', textAlign: 'right', color: shade.ink },
});
