import type { Device } from './device';
import { isField, isText, seenIn, textOf, type View, WINDOW } from './screen';
import { startApp } from './startApp';

/** Finds and operates what is on the screen of the running app. */

type Name = string | RegExp;

/** A view with its ancestors, nearest first. */
type Place = readonly [view: View, around: readonly View[]];

/**
 * The menu and icons set this themselves. Other views are only hidden during animations, which don't run
 * here.
 */
const isHidden = (view: View): boolean => {
  const { display, role, importantForAccessibility, accessibilityElementsHidden } = view.props;
  if (display === 'none') return true;
  if (role !== 'navigation' && !isText(view)) return false;
  return importantForAccessibility === 'no-hide-descendants' || accessibilityElementsHidden;
};

const places = (views: readonly View[], around: readonly View[] = []): Place[] =>
  views
    .filter((view) => !isHidden(view))
    .flatMap((view): Place[] => [[view, around], ...places(seenIn(view), [view, ...around])]);

/** The names of a view. Nested texts belong to the outer one. */
const namesOf = ([view, [parent]]: Place): string[] =>
  [
    view.props.accessibilityLabel,
    view.props.placeholder,
    isText(view) && !(parent && isText(parent)) ? textOf(view).trim() : '',
  ].filter(Boolean);

/** Long enough for a single step on the slowest machine. */
const PATIENCE = Number(process.env.PATIENCE ?? 60_000);

const pause = (time = 20): Promise<void> => new Promise((resolve) => setTimeout(resolve, time));

/** In ms. Nobody moves faster from the last key to the next field or button. */
const TO_NEXT = 80;

type Running = ReturnType<typeof startApp>;

/** Finds, awaits and operates views in a part of the screen. */
const actionsIn = (part: () => Place[], { tell, keys, thread }: Running, device: Device) => {
  const find = (name: Name, isWanted: (...place: Place) => boolean = () => true): View[] =>
    part()
      .filter(
        (place) =>
          isWanted(...place) &&
          namesOf(place).some((own) => (typeof name === 'string' ? own === name : name.test(own))),
      )
      .map(([view]) => view);

  const shown = (): string => [...new Set(part().flatMap(namesOf))].join(' | ');

  /** Resolves with the first value that isn't empty. */
  const until = async <Found>(look: () => Found, what: unknown): Promise<NonNullable<Found>> => {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await pause()) {
      const found = look();
      if (found) return found;
    }
    throw new Error(`Not found: ${what}\nOn the screen: ${shown()}\nFaults: ${device.faults.join('\n')}`);
  };

  const idle = async (): Promise<void> => {
    do await pause();
    while (thread.isBusy());
  };

  const tellTouch = (view: View, event: string, x = 5): void => {
    const place = { pageX: x, pageY: 5, locationX: x, locationY: 5 };
    const finger = { ...place, identifier: 1, target: view.tag, timestamp: Date.now() };
    const touches = event === 'topTouchEnd' ? [] : [finger];
    tell(view, event, { ...finger, changedTouches: [finger], touches });
  };

  /** Moves a finger along the given positions. */
  const touch = async (view: View, ...way: number[]): Promise<void> => {
    tellTouch(view, 'topTouchStart');
    for (const x of way) {
      await pause();
      tellTouch(view, 'topTouchMove', x);
    }
    await pause();
    tellTouch(view, 'topTouchEnd', way.at(-1));
    thread.occupy(device.busyFor());
  };
  const isDisabled = (...[view, around]: Place): boolean =>
    [view, ...around].some(({ props }) => props.accessibilityState?.disabled);
  /** Users wait a moment for a button that looks disabled, since what they typed may enable it. */
  const buttonOf = async (name: Name, nth: number): Promise<View> => {
    const see = () => until(() => find(name).at(nth), name);
    for (let waits = 0; waits < 5; waits += thread.isBusy() ? 0 : 1) {
      if (!find(name, isDisabled).includes(await see())) break;
      await pause();
    }
    return see();
  };
  const fieldOf = (name: Name): Promise<View> => until(() => find(name, isField).at(-1), name);

  return {
    find,
    shown,
    until,
    see: (name: Name) => until(() => find(name).at(-1), name),
    /** The topmost view comes last. `nth` works as in `at`. */
    press: async (name: Name, nth = -1): Promise<void> => {
      await touch(await buttonOf(name, nth));
      await idle();
    },
    /** Taps again and again, also before the app draws the result of the first tap. */
    hammer: async (name: Name): Promise<void> => {
      const view = await until(() => find(name).at(-1), name);
      for (let taps = 0; taps < 9; taps += 1) {
        tellTouch(view, 'topTouchStart');
        tellTouch(view, 'topTouchEnd');
        await pause(5);
      }
    },
    slide: async (name: Name): Promise<void> => {
      await touch(await until(() => find(name).at(-1), name), WINDOW.width / 2, WINDOW.width);
      await idle();
    },
    write: async (name: Name, text: string): Promise<void> => {
      keys.edit(await fieldOf(name), text);
      thread.occupy(device.busyFor());
      await pause(TO_NEXT);
    },
    /** Types one key after the other, behind what the field holds. `gap` is the time between two, in ms. */
    type: async (name: Name, text: string, gap = 80): Promise<void> => {
      const field = await fieldOf(name);
      keys.focus(field);
      await pause();
      for (const key of text) {
        keys.type(field, key);
        thread.occupy(device.busyFor());
        await pause(gap);
      }
    },
    /** Types a code as a barcode scanner does. */
    scan: async (name: Name, code: string): Promise<void> => {
      const field = await fieldOf(name);
      keys.focus(field);
      await pause();
      for (const key of code) {
        keys.type(field, key);
        thread.occupy(device.busyFor());
      }
      keys.pressEnter(field);
      await idle();
    },
  };
};

export const openApp = (device: Device, script: string) => {
  const app = startApp(device, script);
  const all = () => places(app.views());
  const actions = (part: () => Place[]) => actionsIn(part, app, device);
  return {
    ...app,
    ...actions(all),
    all,
    /** Resolves when the screen has stopped changing. Long lists pause for 50 ms between their rows. */
    settled: async (): Promise<void> => {
      do await pause(60);
      while (app.thread.isBusy() || app.still() < 60);
    },
    /** Limits the search to views with this role. */
    within: (role: string) =>
      actions(() => all().filter(([, around]) => around.some(({ props }) => props.role === role))),
  };
};

export type App = ReturnType<typeof openApp>;
