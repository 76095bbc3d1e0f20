import type { AreaName } from '@/navigation/routes';
import type { App } from './app';
import type { Foreign } from './world';

/** Opens screens by name through the app's own navigation. `first` is visible after the start. */
export const navigationOf = async (app: App, area: AreaName, first: string) => {
  let part = (await app.see(first)).handle;
  // The navigation container is an ancestor of all screens.
  while (!part.ref?.current?.getRootState) part = part.return;
  const navigation: Foreign = part.ref.current;

  const arrive = async (screen: string): Promise<void> => {
    await app.until(() => navigation.getCurrentRoute()?.name === screen, screen);
    await app.settled();
  };
  return {
    open: async (stack: string, screen: string): Promise<void> => {
      navigation.navigate(area, { screen: stack, params: { screen, params: {} } });
      await arrive(screen);
    },
    /** Closes all other screens. */
    openAlone: async (stack: string, screen: string, params: object): Promise<void> => {
      const route = { name: area, params: { screen: stack, params: { screen, params } } };
      navigation.reset({ index: 0, routes: [route] });
      await arrive(screen);
    },
  };
};
