import {
  NavigationContext,
  NavigationRouteContext,
  StackActions,
  useFocusEffect,
} from '@react-navigation/native';
import { useCallback, useContext, useEffect, useMemo } from 'react';
import { watchAppState } from '@/platform/appState';
import { useLatest } from '@/widgets/useLatest';
import { navigate, openDrawer, restart, watchDrawer } from './go';
import type { ScreenParams } from './params';
import type { RouteName } from './routes';
import { useIsConnected } from './useIsConnected';

/** The navigation functions and parameters of the current screen. */
interface Screen<Params extends object> {
  /**
   * The route that opened the screen, as a screen can have several. Undefined in a pop-up above the screens.
   */
  readonly name: RouteName | undefined;
  readonly navigate: typeof navigate;
  readonly restart: typeof restart;
  readonly openDrawer: typeof openDrawer;
  /** Closes this screen and those above it. The first screen of a stack stays open. */
  readonly goBack: () => void;
  readonly getParam: <Name extends keyof Params, Otherwise = undefined>(
    name: Name,
    otherwise?: Otherwise,
  ) => NonNullable<Params[Name]> | Otherwise;
  readonly setParams: (changed: Partial<Params>) => void;
}

/** Returns a new object when the parameters change. Example: `useScreen<'Cart'>().getParam('order')`. */
export const useScreen = <Name extends keyof ScreenParams = never>(): Screen<ScreenParams[Name]> => {
  const navigation = useContext(NavigationContext);
  const { key, name, params } = useContext(NavigationRouteContext) ?? {};
  return useMemo(() => {
    const given = params as Partial<ScreenParams[Name]> | undefined;
    return {
      name: name as RouteName | undefined,
      navigate,
      restart,
      openDrawer,
      goBack: () => {
        const { routes = [], key: target } = navigation?.getState() ?? {};
        const place = routes.findIndex((route) => route.key === key);
        if (place > 0) navigation?.dispatch({ ...StackActions.pop(routes.length - place), target });
      },
      getParam: (param, otherwise) => (given?.[param] ?? otherwise) as NonNullable<never>,
      setParams: (changed) => navigation?.setParams(changed),
    };
  }, [navigation, key, name, params]);
};

/** Runs each time the screen gains focus. The returned function runs when it loses focus. */
export const useOnFocus = (work: () => undefined | (() => void)): void => useFocusEffect(useLatest(work));

/**
 * Runs each time the user sees the screen again, also after using another app, and when the connection changes
 * meanwhile.
 */
export const useOnAppearing = (work: () => unknown): void => {
  const run = useLatest(work);
  const isConnected = useIsConnected();
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: runs again for each connection
    useCallback(() => {
      run();
      return watchAppState((activity) => {
        if (activity === 'active') run();
      });
    }, [run, isConnected]),
  );
};

/** Called with true when the drawer starts to open and false when it starts to close. */
export const useOnDrawer = (work: (opens: boolean) => void): void => {
  const report = useLatest(work);
  useEffect(() => watchDrawer(report), [report]);
};
