/*
 * Checks that a stored preference changes what other modules read straight away, with no restart
 * in between. Each row of `EFFECTS` pairs a switch with a reader and the values expected from it
 * when on and when off. The setup before each test provides the stored login values, an open
 * company file and a fixed position.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { agreedPosition } from '@/documents/agreedPosition';
import {
  PREF_SHOW_MIN_PRICE_ONCLICK,
  PREF_SHOW_STD_PRICE_ALWAYS,
  PREF_SHOW_STD_PRICE_ONCLICK,
} from '@/foundation/constants/preferenceValues';
import { flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { entrySettings } from '@/products/entry/entrySettings';
import { readPreference, type SwitchName, storePreference } from '@/storage/access/userPreferences';
import { openCompanyFile } from '@/storage/files/activeStore';

/** The value that each switch affects, when on and when off. */
const EFFECTS: readonly (readonly [name: SwitchName, read: () => unknown, on: unknown, off: unknown])[] = [
  ['sharesLocation', agreedPosition, { latitude: 3, longitude: 101 }, null],
  ['suggestedQuantity', () => entrySettings().autoFillSuggestedQty, true, false],
  ['fillsPrice', () => entrySettings().showPriceInField, true, false],
  ['fillsDiscount', () => entrySettings().showDiscountInField, true, false],
  ['lastRemark', () => entrySettings().fillsLastRemark, true, false],
  ['lastDiscount', () => entrySettings().fillsLastDiscount, true, false],
  ['replacesPrice', () => entrySettings().forceReplaceWithPriorityPrice, true, false],
  ['ignoresPriority', () => entrySettings().enablePricePriority, false, true],
];

// The first check of each row expects a switch that reads as off, so what earlier tests left in
// the device store is cleared before the new values are set.
beforeEach(async () => {
  deviceStore.clear();
  deviceStore.set('api', 'effects');
  deviceStore.set('salesperson_id', '7');
  await openCompanyFile('effects.realm');
  flags.app_location = '1';
  // Answers at once with a fixed place, so that the result doesn't depend on the machine that runs
  // the test.
  const getCurrentPosition = (tell: (place: unknown) => void) =>
    tell({ coords: { latitude: 3, longitude: 101 } });
  // Some versions of Node have a `navigator` of their own that can't simply be assigned to.
  // `configurable` lets the next test define it again; without it, the second setup would throw.
  Object.defineProperty(globalThis, 'navigator', {
    value: { geolocation: { getCurrentPosition } },
    configurable: true,
  });
});

describe('settings', () => {
  // Goes from off to on and back, so a reader that kept an earlier value would fail.
  // `ignoresPriority` works the other way round: its reader gives false when it is on.
  it.each(EFFECTS)('%s takes effect at once', async (name, read, on, off) => {
    // A switch that was never stored may have no value, which counts as off here. `await` passes
    // plain values through, so readers with and without a promise share one check.
    expect([readPreference(name) ?? false, await read()]).toEqual([false, off]);
    storePreference(name, true);
    expect([readPreference(name) ?? false, await read()]).toEqual([true, on]);
    storePreference(name, false);
    expect([readPreference(name) ?? false, await read()]).toEqual([false, off]);
  });

  it('shows prices always or after a tap', () => {
    storePreference('stdPrice', PREF_SHOW_STD_PRICE_ONCLICK);
    storePreference('minPrice', PREF_SHOW_MIN_PRICE_ONCLICK);
    expect(entrySettings()).toMatchObject({ stdPrice: 'on tap', minPrice: 'on tap' });
    // Only one of the two prices changes here, which shows that they are stored separately.
    storePreference('stdPrice', PREF_SHOW_STD_PRICE_ALWAYS);
    expect(entrySettings()).toMatchObject({ stdPrice: 'always', minPrice: 'on tap' });
  });
});
