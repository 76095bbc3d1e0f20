/*
 * Opens each screen listed for an area of the app and gathers complaints as texts, so that one run
 * names all the bad screens. A test logs in first, then hands the device's own fault list to
 * `openAll`. That function adds its layout findings to the same list and empties it after each
 * screen. The layout checks read style numbers from the rendered views: bottom padding shows that
 * a field makes room for the keyboard, and summed top spacing shows that the first line clears the
 * status bar.
 */
import { type AreaName, areas } from '@/navigation/routes';
import type { App } from './app';
import type { Os } from './device';
import { navigationOf } from './navigation';
import { INSETS, isField, KEYBOARD, type View } from './screen';
import { enterFirst, enterOrder, logIn } from './steps';
import { expect, test } from './test';

const os = process.env.PHONE as Os;

/**
 * A view without bottom padding compares undefined with 100, which is false, so it counts as
 * making no room.
 */
const makesRoom = ({ props }: View): boolean => props.paddingBottom > 100;

/** Search fields are at the top, where the keyboard can't cover them. */
const fieldsOf = (app: App) =>
  app.all().filter(([view]) => isField(view) && !/^Search/.test(view.props.placeholder));

/** Names the fields that an open keyboard would cover. */
const coveredFields = async (app: App): Promise<string[]> => {
  if (fieldsOf(app).length === 0) return [];
  // Both pairs of events are sent because React Native has the "will" events on iOS only, and a
  // layout may listen to either.
  for (const event of ['keyboardWillShow', 'keyboardDidShow']) app.emit(event, { endCoordinates: KEYBOARD });
  await app.settled();
  // The fields are looked up again here, since the padding to be judged appears only after the app
  // has rendered with the keyboard open.
  const covered = fieldsOf(app).filter(([, around]) => !around.some(makesRoom));
  for (const event of ['keyboardWillHide', 'keyboardDidHide']) app.emit(event, null);
  return covered.map(([{ props }]) => props.accessibilityLabel ?? props.placeholder);
};

const STACK = 'RNSScreenStack';

/**
 * Sizes that are missing or aren't plain numbers, such as '10%', count as 0.
 */
const spaceAbove = ({ props }: View): number =>
  [props.paddingTop, props.marginTop, props.top].reduce((sum, size) => sum + (Number(size) || 0), 0);

/** Whether the status bar covers the first text or button of the screen. */
const isCutOff = (app: App): boolean => {
  const [first] = app
    .all()
    .filter(([{ props }]) => props.accessibilityLabel || props.placeholder || props.text)
    // Not the menu or a dialog, which are outside of the area's own stack.
    .filter(([, around]) => around.filter(({ name }) => name === STACK).length > 1);
  if (!first) return false;
  const [view, around] = first;
  // Adds the spacing of the view and its ancestors, leaving out siblings above it. With an inset
  // of 40, an ancestor's padding of 30 and an own margin of 8 give 38, which is cut off.
  return [view, ...around].reduce((sum, each) => sum + spaceAbove(each), 0) < INSETS[os].top;
};

/** `first` is visible after the start. */
const openAll = async (app: App, faults: string[], area: AreaName, first: string): Promise<string[]> => {
  const { open } = await navigationOf(app, area, first);
  const wrong: string[] = [];
  for (const [stack, screens] of Object.entries(areas[area])) {
    for (const screen of Object.keys(screens)) {
      await open(stack, screen);
      if (isCutOff(app)) faults.push('the status bar covers the first line');
      for (const field of await coveredFields(app)) faults.push(`the keyboard covers ${field}`);
      // Emptying the list in place ties faults logged while the screen opened to that screen, and
      // the next one starts with none.
      wrong.push(...faults.splice(0).map((fault) => `${stack}/${screen}: ${fault}`));
    }
  }
  return wrong;
};

test('every staff screen opens, also after the phone was full', async ({ phone }) => {
  const { device } = phone;
  const app = await phone.open();
  await enterFirst(app);
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Teh Tarik Kurang Manis', 3);
  device.isFull = true;
  await app.press('SAVE');
  await app.see('Document saving failed');
  await app.press('OKAY');
  await app.see(/^This device is full/);
  device.isFull = false;
  // Clears the faults of the deliberately failed save. The array itself must stay, as it is passed
  // to `openAll` below.
  device.faults.length = 0;
  expect(await openAll(app, device.faults, 'Drawer', 'Menu')).toEqual([]);
});

test('every customer screen opens', async ({ phone }) => {
  const app = await phone.open();
  await logIn(app, 'shop');
  expect(await openAll(app, phone.device.faults, 'Tab', 'Favourites')).toEqual([]);
});
