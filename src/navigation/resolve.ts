import type { Stack } from './route';
import { type AreaName, areas, type RouteName, stacksOf } from './routes';

/** Where a route name leads from the screen at hand. */

/** One navigator's part of the navigation state; a navigator that has yet to open has none. */
export interface Level {
  readonly key?: string;
  readonly index?: number;
  readonly routes: readonly { readonly key?: string; readonly name: string; readonly state?: Level }[];
  /** Holds an entry of the drawer while that is open. */
  readonly history?: readonly unknown[];
}

/** What to ask of the navigator with the key `target`. */
export interface Step {
  readonly target?: string;
  readonly name: string;
  readonly params?: object;
  /** The parameters join those that the screen has, if it is open already. */
  readonly merge?: boolean;
}

export const activeRoute = (level: Level) => level.routes[level.index ?? level.routes.length - 1];

/** The name of the screen that is shown. */
export const activeName = (level?: Level): string | undefined => {
  const route = level && activeRoute(level);
  return route?.state ? activeName(route.state) : route?.name;
};

/** Whether a screen is open, be it beneath others. */
export const isOpen = (level: Level | undefined, key: string): boolean =>
  level?.routes.some((route) => route.key === key || isOpen(route.state, key)) ?? false;

const declares = (stack: Stack | undefined, name: string): boolean =>
  stack !== undefined && Object.hasOwn(stack, name);

const AREAS: readonly AreaName[] = ['Drawer', 'Tab'];

const isArea = (name: string): name is AreaName => Object.hasOwn(areas, name);

/** Whether a name that comes from outside is one of the staff's, or of a customer's, screens. */
export const isRouteOf = (area: AreaName, name: string): name is RouteName =>
  Object.entries(stacksOf(area)).some(([own, stack]) => own === name || declares(stack, name));

/** The staff's screens and a customer's never open each other; from the login screen both can be reached. */
const areasFrom = (root: Level): readonly AreaName[] => {
  const open = activeRoute(root)?.name ?? '';
  return isArea(open) ? [open] : AREAS;
};

/** A stack of an area, opened from wherever the user is. */
const openStack = (root: Level, area: AreaName, stack: string, params?: object): Step => {
  const shown = activeRoute(root);
  return shown?.name === area && shown.state
    ? { target: shown.state.key, name: stack, params }
    : { target: root.key, name: area, params: { screen: stack, params } };
};

/** An open screen is gone back to, any other is put on top. */
const INSIDE = { pop: true, merge: true } as const;

/**
 * The active stack comes first, then the names of the stacks beside it, then the first of them that has
 * such a screen, then the root. Nothing for an unknown name.
 */
export const resolve = (root: Level, name: string, params?: object): Step | undefined => {
  for (const area of areasFrom(root)) {
    const stacks = stacksOf(area);
    const shown = activeRoute(root)?.state;
    const current = shown && activeRoute(shown);
    if (current && declares(stacks[current.name], name) && current.state) {
      return { target: current.state.key, name, params, merge: true };
    }
    const first = Object.keys(stacks[name] ?? {})[0];
    if (first) {
      return openStack(root, area, name, params && { ...INSIDE, screen: first, params });
    }
    const holder = [current?.name ?? '', ...Object.keys(stacks)].find((key) => declares(stacks[key], name));
    if (holder) return openStack(root, area, holder, { ...INSIDE, screen: name, params });
  }
  return name === 'Login' || isArea(name) ? { target: root.key, name, params } : undefined;
};

/** The stack holds that one screen afterwards, always a fresh one. */
export const restartStep = (
  root: Level,
  stack: string,
  screen: string,
  params?: object,
): Step | undefined => {
  const area = areasFrom(root).find((each) => declares(stacksOf(each)[stack], screen));
  return area && openStack(root, area, stack, { state: { routes: [{ name: screen, params }] } });
};

/** The stack is shown with the screens that it holds. */
export const showStep = (root: Level, stack: string): Step | undefined => {
  const area = areasFrom(root).find((each) => Object.hasOwn(stacksOf(each), stack));
  return area && openStack(root, area, stack);
};
