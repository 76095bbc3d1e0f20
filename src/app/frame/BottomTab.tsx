/*
 * Draws the tab bar and keeps track of which tab is highlighted. A press goes through
 * `gotoScreen`, which marks the tab and then navigates, and a button in a notice takes the same
 * path if its action names a tab route. The badge counts come from stored data, apart from the
 * navigation. When the bar is hidden, the component stays mounted, so the highlighted tab is
 * remembered and notices can still be handled.
 */
import { useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { COLOR_SEMI_DARK } from '@/foundation/constants/colours';
import type { IconName } from '@/foundation/iconNames';
import { flags, isOn } from '@/foundation/state/flags';
import { type FrameText, frameText } from '@/navigation/frameTexts';
import { navigate } from '@/navigation/go';
import { isRouteOf } from '@/navigation/resolveRoute';
import type { RouteName, TabRoute } from '@/navigation/routes';
import { ScreenFooter } from '@/navigation/ScreenFooter';
import { useOnEntering } from '@/navigation/useOnEntering';
import { checkForNotice } from '@/server/pages/account';
import { activeCustomerCode } from '@/storage/files/companyList';
import { favouriteProducts } from '@/storage/readers/selfOrder';
import { useStored } from '@/storage/useStored';
import { Badge } from '@/widgets/Badge';
import { CountBadge } from '@/widgets/CountBadge';
import { useColumnWidth } from '@/widgets/column';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade } from '@/widgets/theme';
import { useInsets } from '@/widgets/useInsets';
import { useTexts } from '@/widgets/useTexts';
import { showNotices } from './showNotices';

/**
 * The order here is the order on screen. Labels are text keys that are looked up at each render,
 * so the list can live outside the component and still follow the user's language.
 */
const buttons: readonly { route: TabRoute; label: FrameText; icon: IconName }[] = [
  { route: 'Dashboard', label: 'frame_home', icon: 'dashboard' },
  { route: 'UserCart', label: 'cart', icon: 'shopping-cart' },
  { route: 'UserStatement', label: 'statement', icon: 'description' },
  { route: 'UserFav', label: 'frame_favourites', icon: 'favorite' },
  { route: 'UserSetting', label: 'setting', icon: 'settings' },
];

/** The badges on the cart and favourites. */
const useCounts = (): { [Route in TabRoute]?: number } =>
  useStored((db) => ({
    UserCart: customerOrder(db).count(),
    UserFav: favouriteProducts(db).length,
  })) ?? {};

interface BottomTabProps {
  /** Hidden on deeper screens, which need the space. */
  isShown: boolean;
}

/** The tab bar for customers who place their own orders. */
export const BottomTab = ({ isShown }: BottomTabProps) => {
  const texts = useTexts();
  const { bottom } = useInsets();
  // Has entries for the cart and the favourites only, and none at all until `useStored` returns a
  // value. The other tabs therefore read `undefined`, which hides their badge just as a count of 0
  // does.
  const counts = useCounts();
  // The buttons stay below the screen, which is a column in wide windows.
  const beside = (useWindowDimensions().width - useColumnWidth()) / 2;
  // The last tab that was pressed here. It doesn't change when a screen opens another tab.
  const [activeItem, setActiveItem] = useState<RouteName>('Dashboard');

  // Takes any route name, but the highlight only shows for routes that are in `buttons`.
  const gotoScreen = (route: RouteName) => {
    setActiveItem(route);
    navigate(route);
  };
  // The action is plain text from a notice. It is only followed if it is a route of the tab area;
  // anything else is ignored.
  const performNoticeAction = (action: string) => {
    if (isRouteOf('Tab', action)) gotoScreen(action);
  };
  // The customer code is read when the callback runs, not at render, so the check is made for the
  // customer who is active then.
  useOnEntering(() => {
    showNotices(checkForNotice(activeCustomerCode(), true, 0), performNoticeAction);
  });

  // Must stay below the hooks, since React needs the same hooks to run at each render. The empty
  // view still fills the bottom inset, which keeps the screen above it clear of the system bar.
  if (!isShown) return <View style={{ height: bottom }} />;
  // The side padding keeps the buttons within the column while the white bar spans the window.
  // With a window of 1000 and a column of 600, `beside` is 200 on each side.
  return (
    <ScreenFooter role="tablist" style={[styles.bar, { paddingBottom: bottom, paddingHorizontal: beside }]}>
      {buttons.map(({ route, label, icon }) => {
        // The statement tab depends on a setting. Without it the other four buttons share the full
        // width, because each has `flex: 1`.
        if (route === 'UserStatement' && !isOn(flags.app_self_statement)) return null;
        const isActive = route === activeItem;
        const color = isActive ? shade.accent : COLOR_SEMI_DARK;
        const count = counts[route];
        return (
          <Touch
            key={route}
            role="tab"
            aria-selected={isActive}
            onPress={() => gotoScreen(route)}
            style={styles.button}
          >
            <Badge
              mainViewStyle={styles.icon}
              mainElement={<Icon name={icon} size={26} color={color} />}
              badgeElement={<CountBadge count={count} />}
              hidden={!count}
            />
            <PlainText numberOfLines={1} style={[styles.label, { color }]}>
              {frameText(texts, label)}
            </PlainText>
          </Touch>
        );
      })}
    </ScreenFooter>
  );
};

/**
 * The button height doesn't include the bottom inset, which the bar adds as padding.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    backgroundColor: 'white',
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  button: {
    flex: 1,
    height: Platform.OS === 'ios' ? 85 : 65,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 12 },
});
