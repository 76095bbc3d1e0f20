import {
  NavigationContext,
  NavigationRouteContext,
  StackActions,
  useFocusEffect,
} from '@react-navigation/native';
import { useContext, useEffect, useMemo } from 'react';
import { useLatest } from '@/widgets/useLatest';
import { navigate, openDrawer, restart, watchDrawer } from './go';
import type { ScreenParams } from './params';
import type { RouteName } from './routes';

/** What a screen, and anything drawn in it, has of the frame around it. */
interface Screen<Params extends object> {
  /** The route under which it is open; one screen may serve several, and a pop-up over them has none. */
  readonly name: RouteName | undefined;
  readonly navigate: typeof navigate;
  readonly restart: typeof restart;
  readonly openDrawer: typeof openDrawer;
  /** Closes this screen and what lies on top of it; the first screen of a stack stays. */
  readonly goBack: () => void;
  readonly getParam: <Name extends keyof Params, Otherwise = undefined>(
    name: Name,
    otherwise?: Otherwise,
  ) => NonNullable<Params[Name]> | Otherwise;
  readonly setParams: (changed: Partial<Params>) => void;
}

/**
 * The screen's handle, new whenever its parameters change: `useScreen<'Cart'>().getParam('order')`.
 */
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

/** Runs whenever the screen comes into view; what it returns runs when the screen goes out of view. */
export const useOnFocus = (work: () => undefined | (() => void)): void => useFocusEffect(useLatest(work));

/** Runs whenever the drawer starts to open (true) or to close. */
export const useOnDrawer = (work: (opens: boolean) => void): void => {
  const report = useLatest(work);
  useEffect(() => watchDrawer(report), [report]);
};
