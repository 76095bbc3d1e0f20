/*
 * Builds the two navigators behind the login, a drawer and a row of tabs, from the names in
 * `areas`. Within a navigator all areas are registered with the same stack component, so a new key
 * in `areas` adds a screen here. Both hide their own headers and draw their menus with custom
 * components.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator } from '@react-navigation/drawer';
import type { ParamListBase } from '@react-navigation/native';
import { frameText } from '@/navigation/frameTexts';
import { activeRoute, type Level } from '@/navigation/resolveRoute';
import { areas, type DrawerRoute } from '@/navigation/routes';
import { device } from '@/platform/device';
import { useTexts } from '@/widgets/useTexts';
import { SideDrawer } from '../drawer/SideDrawer';
import { DrawerStack, TabStack } from './AreaStack';
import { BottomTab } from './BottomTab';

export { customerInfoModal } from './screens';

const Drawer = createDrawerNavigator<ParamListBase>();
const Tab = createBottomTabNavigator<ParamListBase>();

/**
 * Half the window plus 50: a width of 400 gives 250. An undefined width makes the sum NaN, which
 * is falsy, so 300 applies. The width is read once, when the module loads.
 */
const DRAWER_WIDTH = device.windowSize().width / 2 + 50 || 300;

/** The screens for staff. */
export const DrawerNav = () => (
  <Drawer.Navigator
    initialRouteName={'Cart' satisfies DrawerRoute}
    backBehavior="none"
    drawerContent={({ state }) => <SideDrawer active={activeRoute(state)?.name as DrawerRoute} />}
    screenOptions={{
      headerShown: false,
      drawerType: 'slide',
      overlayColor: 'transparent',
      overlayAccessibilityLabel: frameText(useTexts(), 'frame_close_menu'),
      drawerStyle: { width: DRAWER_WIDTH },
    }}
  >
    {Object.keys(areas.Drawer).map((name) => (
      <Drawer.Screen key={name} name={name} component={DrawerStack} />
    ))}
  </Drawer.Navigator>
);

/** Shown on the first screen of each tab only. The settings leave room for it on all screens. */
const showsTabBar = (tabs: Level): boolean => {
  const tab = activeRoute(tabs);
  // `index` is the position in the tab's own stack: 0 on its first screen, and undefined while
  // that stack has no state yet. Both show the bar; index 1 hides it.
  return tab?.name === 'UserSetting' || !tab?.state?.index;
};

/** The screens for customers who place their own orders. */
export const TabNav = () => (
  <Tab.Navigator
    backBehavior="none"
    tabBar={({ state }) => <BottomTab isShown={showsTabBar(state)} />}
    screenOptions={{ headerShown: false }}
  >
    {Object.keys(areas.Tab).map((name) => (
      <Tab.Screen key={name} name={name} component={TabStack} />
    ))}
  </Tab.Navigator>
);
