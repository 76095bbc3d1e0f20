import type { Stack } from './route';
import { type AreaName, areas, type RouteName, stacksOf } from './routes';

/** Finds the navigator and route for a name, depending on the current screen. */

/** The state of one navigator; undefined until the navigator has opened. */
export interface Level {
  readonly key?: string;
  readonly index?: number;
  readonly routes: readonly { readonly key?: string; readonly name: string; readonly state?: Level }[];
  /** Contains an entry of type "drawer" while the drawer is open. */
  readonly history?: readonly unknown[];
}

/** A navigation action for the navigator with the key `target`. */
export interface Step {
  readonly target?: string;
  readonly name: string;
  readonly params?: object;
  /** Merges the parameters if the screen is already open. */
  readonly merge?: boolean;
}

export const activeRoute = (level: Level) => level.routes[level.index ?? level.routes.length - 1];

/** The name of the visible screen. */
export const activeName = (level?: Level): string | undefined => {
  const route = level && activeRoute(level);
  return route?.state ? activeName(route.state) : route?.name;
};

/** Whether a screen is open, even below others. */
export const isOpen = (level: Level | undefined, key: string): boolean =>
  level?.routes.some((route) => route.key === key || isOpen(route.state, key)) ?? false;

const declares = (stack: Stack | undefined, name: string): boolean =>
  stack !== undefined && Object.hasOwn(stack, name);

const AREAS: readonly AreaName[] = ['Drawer', 'Tab'];

const isArea = (name: string): name is AreaName => Object.hasOwn(areas, name);

/** Checks a name from the back office against the routes of staff or customers. */
export const isRouteOf = (area: AreaName, name: string): name is RouteName =>
  Object.entries(stacksOf(area)).some(([own, stack]) => own === name || declares(stack, name));

/** Staff and customer screens can't open each other. The login screen can open both. */
const areasFrom = (root: Level): readonly AreaName[] => {
  const open = activeRoute(root)?.name ?? '';
  return isArea(open) ? [open] : AREAS;
};

/** Opens a stack of an area from any screen. */
const openStack = (root: Level, area: AreaName, stack: string, params?: object): Step => {
  const shown = activeRoute(root);
  return shown?.name === area && shown.state
    ? { target: shown.state.key, name: stack, params }
    : { target: root.key, name: area, params: { screen: stack, params } };
};

/** Goes back to the screen if it is open, otherwise adds it on top. */
const INSIDE = { pop: true, merge: true } as const;

/**
 * Searches the current stack, then the names of the other stacks, then their screens, then the root. Returns
 * undefined for an unknown name.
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
      // Parameters belong to the screen of the same name, which can lie above the first one.
      const screen = declares(stacks[name], name) ? name : first;
      const inside = { ...INSIDE, screen, initial: screen === first, params };
      return openStack(root, area, name, params && inside);
    }
    const holder = [current?.name ?? '', ...Object.keys(stacks)].find((key) => declares(stacks[key], name));
    if (holder) return openStack(root, area, holder, { ...INSIDE, screen: name, params });
  }
  return name === 'Login' || isArea(name) ? { target: root.key, name, params } : undefined;
};

/** The key of a stack that has screens. */
export const openStackKey = (root: Level, stack: string): string | undefined =>
  activeRoute(root)?.state?.routes.find(({ name }) => name === stack)?.state?.key;

/** Opens a stack with one new screen. */
export const restartStep = (
  root: Level,
  stack: string,
  screen: string,
  params?: object,
): Step | undefined => {
  const area = areasFrom(root).find((each) => declares(stacksOf(each)[stack], screen));
  return area && openStack(root, area, stack, { state: { routes: [{ name: screen, params }] } });
};

/** Shows the stack with its open screens. */
export const showStep = (root: Level, stack: string): Step | undefined => {
  const area = areasFrom(root).find((each) => Object.hasOwn(stacksOf(each), stack));
  return area && openStack(root, area, stack);
};
