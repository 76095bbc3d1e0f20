import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  type ParamListBase,
} from '@react-navigation/native';
import { report } from '@/platform/report';
import type { ParamsFor, StackWith } from './params';
import {
  activeRoute,
  isOpen,
  type Level,
  openStackKey,
  resolve,
  restartStep,
  type Step,
  showStep,
} from './resolveRoute';
import type { RouteName, StackName } from './routes';

/** Navigation functions that also work outside components. */

export const container = createNavigationContainerRef<ParamListBase>();

let waiting: (() => void)[] = [];

/**
 * Called when the navigation container is ready. Runs earlier requests, for example from a tapped push
 * message.
 */
export const goWhereAsked = (): void => {
  const steps = waiting;
  waiting = [];
  for (const step of steps) step();
};

const withState = (work: (root: Level) => void): void => {
  const root = container.getRootState();
  if (root) work(root);
  else waiting.push(() => withState(work));
};

/** After a logout, late replies must not open screens. Only a login leaves the login screen. */
const unlessLoggedOut = (name: string, work: (root: Level) => void): void =>
  withState((root) => {
    if (name === 'Login' || activeRoute(root)?.name !== 'Login') work(root);
  });

const shownDrawer = (root: Level | undefined): Level | undefined => {
  const shown = root && activeRoute(root);
  return shown?.name === 'Drawer' ? shown.state : undefined;
};

const isDrawerOpen = (): boolean => {
  const history = shownDrawer(container.getRootState())?.history ?? [];
  return history.some((entry) => entry instanceof Object && 'type' in entry && entry.type === 'drawer');
};

const take = (step: Step | undefined, name: string): void => {
  if (!step) {
    report(name, 'opening a screen that does not exist');
    return;
  }
  const { target, params, merge } = step;
  container.dispatch({ ...CommonActions.navigate(step.name, params, { pop: true, merge }), target });
  // The drawer closes by itself only if the stack changes.
  if (isDrawerOpen()) container.dispatch(DrawerActions.closeDrawer());
};

/**
 * Opens a screen by its route name. If the current stack already contains it, goes back to it and merges the
 * parameters. If several stacks have the route, the current one is preferred, then the first in the table.
 */
export const navigate = <Name extends RouteName>(name: Name, ...[params]: ParamsFor<Name>): void =>
  unlessLoggedOut(name, (root) => take(resolve(root, name, params), name));

/** Opens the first screen after a login. */
export const openFirst = (name: RouteName, params?: object): void =>
  withState((root) => take(resolve(root, name, params), name));

/** Opens a drawer route or tab and keeps its open screens. */
export const show = (stack: StackName): void =>
  unlessLoggedOut(stack, (root) => take(showStep(root, stack), stack));

/** Opens a drawer route or tab with only one new screen. `Login` closes everything else. */
export function restart(name: 'Login'): void;
export function restart<Name extends RouteName>(
  stack: StackWith<Name>,
  screen: Name,
  ...params: ParamsFor<Name>
): void;
export function restart(stack: StackName | 'Login', screen: RouteName = 'Login', params?: object): void {
  unlessLoggedOut(stack, (root) => {
    if (stack === 'Login') {
      container.dispatch({ ...CommonActions.reset({ routes: [{ name: 'Login' }] }), target: root.key });
      return;
    }
    const step = restartStep(root, stack, screen, params);
    const key = step && openStackKey(root, stack);
    if (!key) return take(step, `${stack}/${screen}`);
    // Unlike new parameters, a reset lets the open screens ask about unsaved changes.
    take(showStep(root, stack), stack);
    container.dispatch({ ...CommonActions.reset({ routes: [{ name: screen, params }] }), target: key });
  });
}

export const openDrawer = (): void =>
  withState((root) => {
    const drawer = shownDrawer(root);
    if (drawer) container.dispatch({ ...DrawerActions.openDrawer(), target: drawer.key });
  });

/**
 * Called with true when the drawer starts to open and false when it starts to close. Returns a function that
 * stops watching.
 */
export const watchDrawer = (report: (opens: boolean) => void): (() => void) => {
  let wasOpen = isDrawerOpen();
  return container.addListener('state', () => {
    if (isDrawerOpen() === wasOpen) return;
    wasOpen = !wasOpen;
    report(wasOpen);
  });
};

/** Called when the visible screen has closed. Returns a function that stops watching. */
export const watchClosing = (report: () => void): (() => void) => {
  let shown = container.getCurrentRoute()?.key;
  return container.addListener('state', () => {
    const hasClosed = shown !== undefined && !isOpen(container.getRootState(), shown);
    shown = container.getCurrentRoute()?.key;
    if (hasClosed) report();
  });
};
