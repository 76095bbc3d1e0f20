/*
 * Turns one entry of the menu table into a `MenuRow` that opens it through `openItem`. Depending
 * on the entry, it adds a badge with a stored count or a stock alert mark after the label. The
 * badge follows the database through `useStored`, while the mark reads a plain runtime flag and
 * has to redraw itself.
 */
import { useReducer } from 'react';
import { COLOR_RED } from '@/foundation/constants/colours';
import { YES } from '@/foundation/constants/values';
import { clearNoStockIcon } from '@/foundation/helper/noStockIcon';
import { runtime } from '@/foundation/state/flags';
import type { DrawerRoute } from '@/navigation/routes';
import type { Item } from '@/startup/menuTypes';
import { countSaved, type SavedKind } from '@/storage/access/savedCounts';
import { useStored } from '@/storage/useStored';
import { CountBadge } from '@/widgets/CountBadge';
import { Icon } from '@/widgets/Icon';
import { Touch } from '@/widgets/Touch';
import { useTexts } from '@/widgets/useTexts';
import { MenuRow } from './MenuRow';
import { openItem } from './openItem';

/** Shown while there is an unread stock alert. A tap dismisses it without opening it. */
const StockAlertMark = () => {
  const texts = useTexts();
  // Changing `runtime` does not make React render, so this counter forces it. Without it, the mark
  // would stay visible after a tap.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  if (runtime.NoStockIcon !== YES) return null;
  const clear = () => {
    clearNoStockIcon();
    drawAgain();
  };
  // The icon is 15 wide, and 16 more on both sides makes 47 that reacts to a finger.
  return (
    <Touch aria-label={texts.clear} onPress={clear} hitSlop={{ top: 16, bottom: 16, left: 16, right: 16 }}>
      <Icon name="exclamation-circle" family="font-awesome" size={15} color={COLOR_RED} />
    </Touch>
  );
};

/**
 * A component of its own, so that the query runs just for rows with a count; a hook may not be
 * called conditionally inside `ItemRow`.
 */
const SavedCount = ({ kind }: { kind: SavedKind }) => (
  <CountBadge count={useStored((db) => countSaved(db, kind), [kind])} />
);

interface ItemRowProps {
  item: Item;
  /** Replaces the item's own text. */
  label?: string;
  icon?: Item['icon'];
  /** The drawer route that is open. */
  active: DrawerRoute;
  isInside?: boolean;
}

/**
 * An empty `label` is kept, since `??` replaces just null and undefined. Without a label or a text
 * key the row gets an empty string.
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
