/*
 * Draws the bar above the bundle lists, with a way back, a search pill and a shortcut to the cart.
 * The bar holds no search text itself: it shows the text it is given and reports a press, and the
 * screen opens the actual search. The number on the cart is read from storage for the given order.
 */
import { StyleSheet, View } from 'react-native';
import { countBundles } from '@/documents/bundles/pickedBundles';
import { useScreen } from '@/navigation/useScreen';
import { useStored } from '@/storage/useStored';
import { Badge } from '@/widgets/Badge';
import { CountBadge } from '@/widgets/CountBadge';
import { controlName } from '@/widgets/controlNames';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import type { BundleOrder } from './bundleOrder';

interface BundleTopBarProps {
  /**
   * Only `order_id` is used, to count the bundles of this order.
   */
  order: BundleOrder;
  /** The current search text or a placeholder. */
  search: string;
  /**
   * The pill looks like an input but takes no text; a press on it just calls this.
   */
  onSearch: () => void;
}

/** The top bar with a back button, the search and the cart. */
export const BundleTopBar = ({ order: { order_id }, search, onSearch }: BundleTopBarProps) => {
  const { goBack, navigate } = useScreen();
  // Added to the bar's small padding at render, as the inset depends on the device and can't be
  // part of the fixed styles.
  const { top } = useInsets();
  // While `useStored` has no value yet, the count is 0, which also hides the badge. The query uses
  // `order_id`, so it must be in the dependency list; otherwise the badge could keep the count of
  // an earlier order.
  const count = useStored((db) => countBundles(db, order_id), [order_id]) ?? 0;
  return (
    <View style={[styles.bar, { paddingTop: top + space.xs }]}>
      <IconButton name="arrow-back" size={24} width={TOUCH} color={shade.ink} onClick={goBack} />
      <Touch onPress={onSearch} style={styles.pill}>
        <Icon name="search" size={22} color={shade.quiet} />
        <PlainText numberOfLines={1} style={styles.search}>
          {search}
        </PlainText>
      </Touch>
      <Badge
        hidden={count === 0}
        mainElement={
          <IconButton
            name="shopping-cart"
            aria-label={controlName('cart')}
            size={24}
            width={TOUCH}
            color={shade.ink}
            onClick={() => navigate('BundleEventCart')}
          />
        }
        badgeElement={<CountBadge count={count} />}
      />
    </View>
  );
};

/**
 * The pill's radius is half its height, which rounds its ends fully; change `height` and
 * `borderRadius` together.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.xs,
    paddingBottom: space.xs,
    backgroundColor: shade.paper,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  pill: {
    flex: 1,
    height: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderRadius: TOUCH / 2,
    backgroundColor: shade.ground,
  },
  search: { ...type.body, flex: 1, color: shade.quiet },
});
