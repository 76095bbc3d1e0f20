import { DefaultTheme, NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type PropsWithChildren, useEffect, useRef } from 'react';
import { container, goWhereAsked } from '@/navigation/go';
import { activeName } from '@/navigation/resolveRoute';
import { SecondTap } from '@/navigation/SecondTap';
import { ignoreBackKey } from '@/platform/backKey';
import { shade } from '@/widgets/theme';
import { Login } from '../login/Login';
import { loadedAreas } from './loadAreas';

const Root = createNativeStackNavigator<ParamListBase>();

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: shade.paper } };

interface AppContainerProps extends PropsWithChildren {
  onScreenChange: () => void;
}

/** The app's navigators, with a screen for each route. `children` are shown above them. */
export const AppContainer = ({ onScreenChange, children }: AppContainerProps) => {
  const shown = useRef<string>(undefined);
  // Screens have their own back buttons, which save or ask first. On the first screen the key would lead to
  // the login.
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
        <Root.Screen name="Login" component={Login} />
        <Root.Screen name="Drawer" getComponent={() => loadedAreas().DrawerNav} />
        <Root.Screen name="Tab" getComponent={() => loadedAreas().TabNav} />
      </Root.Navigator>
      {children}
      <SecondTap />
    </NavigationContainer>
  );
};
