import { beforeEach, describe, expect, it } from 'vitest';
import { agreedPosition } from '@/foundation/helper/agreedPosition';
import { flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { entrySettings } from '@/products/entry/settings';
import { openCompanyFile } from '@/storage/files/activeStore';
import { CHOICES } from './displayChoices';
import { SWITCHES, type SwitchName } from './switches';

/** What other parts of the app go by, with each switch on and off. */
const EFFECTS: readonly (readonly [name: SwitchName, read: () => unknown, on: unknown, off: unknown])[] = [
  ['sharesLocation', agreedPosition, { latitude: 3, longitude: 101 }, null],
  ['suggestedQuantity', () => entrySettings().autoFillSuggestedQty, true, false],
  ['price', () => entrySettings().showPriceInField, true, false],
  ['discount', () => entrySettings().showDiscountInField, true, false],
  ['lastRemark', () => entrySettings().fillsLastRemark, true, false],
  ['lastDiscount', () => entrySettings().fillsLastDiscount, true, false],
  ['replacesPrice', () => entrySettings().forceReplaceWithPriorityPrice, true, false],
  ['ignoresPriority', () => entrySettings().enablePricePriority, false, true],
];

beforeEach(async () => {
  deviceStore.clear();
  deviceStore.set('api', 'effects');
  deviceStore.set('salesperson_id', '7');
  await openCompanyFile('effects.realm');
  flags.app_location = '1';
  const getCurrentPosition = (tell: (place: unknown) => void) =>
    tell({ coords: { latitude: 3, longitude: 101 } });
  Object.defineProperty(globalThis, 'navigator', {
    value: { geolocation: { getCurrentPosition } },
    configurable: true,
  });
});

describe('settings', () => {
  it.each(EFFECTS)('%s changes what the app does at once', async (name, read, on, off) => {
    const { turn, isOn } = SWITCHES[name];
    expect([isOn(), await read()]).toEqual([false, off]);
    turn(true);
    expect([isOn(), await read()]).toEqual([true, on]);
    turn(false);
    expect([isOn(), await read()]).toEqual([false, off]);
  });

  it('show prices always or after a tap', () => {
    CHOICES.stdPrice.keep(CHOICES.stdPrice.onTap);
    CHOICES.minPrice.keep(CHOICES.minPrice.onTap);
    expect(entrySettings()).toMatchObject({ stdPrice: 'on tap', minPrice: 'on tap' });
    CHOICES.stdPrice.keep(CHOICES.stdPrice.always);
    expect(entrySettings()).toMatchObject({ stdPrice: 'always', minPrice: 'on tap' });
  });
});
