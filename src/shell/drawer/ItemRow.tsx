/*
 * Draws one entry of the drawer menu, with a count of saved records or a stock alert where the
 * item asks for one. `ItemRow` works out label, icon and highlighting, and hands the drawing to
 * `MenuRow` and the tap to `openItem`. The two marks are its children and get their data
 * themselves: `SavedCount` from the database, `StockAlertMark` from `runtime`.
 */
import { useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';
import { YES } from '@/foundation/constants/values';
import { clearNoStockIcon } from '@/foundation/helper/noStockIcon';
import { runtime } from '@/foundation/state/flags';
import { countSaved, type SavedKind } from '@/storage/access/savedCounts';
import { useStored } from '@/storage/useStored';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { useTexts } from '@/widgets/useTexts';
import type { DrawerRoute } from '../navigation/routes';
import type { Item } from './entry';
import { MenuRow } from './MenuRow';
import { openItem } from './openItem';

/** Tells that a stock alert waits; a tap takes it away without opening it. */
const StockAlertMark = () => {
  const texts = useTexts();
  // `runtime` is a plain object, so React doesn't notice when it changes. Raising this counter
  // forces the redraw. The hook stands before the early return because hooks must run in the same
  // order on every render.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  if (runtime.NoStockIcon !== YES) return null;
  const clear = () => {
    // Has to come before `drawAgain`, whose redraw reads `runtime.NoStockIcon` again.
    clearNoStockIcon();
    drawAgain();
  };
  return (
    <Touch aria-label={texts.clear} onPress={clear} hitSlop={{ top: 16, bottom: 16, left: 16, right: 16 }}>
      <Icon name="exclamation-circle" family="font-awesome" size={15} color={COLOR_RED} />
    </Touch>
  );
};

const SavedCount = ({ kind }: { kind: SavedKind }) => {
  // `kind` is listed as a dependency because the query uses it.
  const count = useStored((db) => countSaved(db, kind), [kind]);
  // Hides the badge for zero as well as for a missing count.
  if (!count) return null;
  return (
    <View style={styles.count}>
      <PlainText style={styles.figure}>{count}</PlainText>
    </View>
  );
};

interface ItemRowProps {
  item: Item;
  /** In place of its text. */
  label?: string;
  icon?: Item['icon'];
  /** The drawer route that is shown. */
  active: DrawerRoute;
  isInside?: boolean;
}

/**
 * `label` and `icon` replace the item's own only if they are given: `??` keeps an empty label as
 * it is. An item with neither label nor text gets an empty label, and one without a route is not
 * highlighted.
 */
export const ItemRow = ({ item, label, icon, active, isInside }: ItemRowProps) => {
  const texts = useTexts();
  return (
    <MenuRow
      label={label ?? (item.text ? texts[item.text] : '')}
      icon={icon ?? item.icon}
      iconSize={item.iconSize}
      isActive={item.route === active}
      isInside={isInside}
      onPress={() => openItem(item)}
    >
      {item.count && <SavedCount kind={item.count} />}
      {item.isStockAlert && <StockAlertMark />}
    </MenuRow>
  );
};

const styles = StyleSheet.create({
  count: {
    minWidth: 22,
    height: 22,
    borderRadius: 11,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_RED,
  },
  figure: { color: 'white', fontSize: 13, fontWeight: '600' },
});
