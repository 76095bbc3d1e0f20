import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createDrawerNavigator } from '@react-navigation/drawer';
import { DefaultTheme, NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type PropsWithChildren, useEffect, useRef } from 'react';
import { frameText } from '@/navigation/frameTexts';
import { container, goWhereAsked } from '@/navigation/go';
import { activeName, activeRoute, type Level } from '@/navigation/resolve';
import { areas, type DrawerRoute } from '@/navigation/routes';
import { SecondTap } from '@/navigation/SecondTap';
import { ignoreBackKey } from '@/platform/backKey';
import { device } from '@/platform/device';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { SideDrawer } from '../drawer/SideDrawer';
import { DrawerStack, TabStack } from './AreaStack';
import { BottomTab } from './BottomTab';
import { componentOf } from './screens';

const Root = createNativeStackNavigator<ParamListBase>();
const Drawer = createDrawerNavigator<ParamListBase>();
const Tab = createBottomTabNavigator<ParamListBase>();

const DRAWER_WIDTH = device.windowSize().width / 2 + 50 || 300;

/** The staff's screens. */
const DrawerNav = () => (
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

/** Only the first screen of a tab leaves room for it; the settings are small enough for both. */
const showsTabBar = (tabs: Level): boolean => {
  const tab = activeRoute(tabs);
  return tab?.name === 'UserSetting' || !tab?.state?.index;
};

/** The screens of a customer who orders for himself. */
const TabNav = () => (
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

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: shade.paper } };

interface AppContainerProps extends PropsWithChildren {
  onScreenChange: () => void;
}

/** All screens of the app, each open under the names of the route table. Its children lie over them. */
export const AppContainer = ({ onScreenChange, children }: AppContainerProps) => {
  const shown = useRef<string>(undefined);
  // Screens have their own ways back: they save or ask first. From the first one it would lead to the login.
  useEffect(ignoreBackKey, []);
  return (
    <NavigationContainer
      ref={container}
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={goWhereAsked}
      onStateChange={(state) => {
        const name = activeName(state);
        if (name === shown.current) return;
        shown.current = name;
        onScreenChange();
      }}
    >
      <Root.Navigator screenOptions={{ headerShown: false, gestureEnabled: false }}>
        <Root.Screen name="Login" getComponent={() => componentOf('Login')} />
        <Root.Screen name="Drawer" component={DrawerNav} />
        <Root.Screen name="Tab" component={TabNav} />
      </Root.Navigator>
      {children}
      <SecondTap />
    </NavigationContainer>
  );
};
