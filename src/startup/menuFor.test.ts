/*
 * Checks which entries the staff's menu offers for a set of flags, a role and the kinds of saved
 * records still waiting. The cases in tables go through `offered`, which flattens the result of
 * `menuFor` to one line per entry, and compare it with `ALL` or a reduced copy made by `without`.
 * The last case writes the role to the device store and the flags to the shared object, because
 * `isInMenu` is given neither.
 */
import { expect, test } from 'vitest';
import { KEY_ROLE_ID } from '@/foundation/constants/keys';
import { clearFlags, type FeatureFlags, type FlagName, flags } from '@/foundation/state/flags';
import { areas } from '@/navigation/routes';
import { deviceStore } from '@/platform/deviceStore';
import { isInMenu } from './isInMenu';
import { itemThatOpens, menu } from './menuEntries';
import { menuFor } from './menuFor';

/**
 * Switches on each flag named by an `on` in the menu, of sections as well as of their items. Flags
 * named only by `unless` are left out, since a missing flag doesn't hide those rows.
 */
const allOn: FeatureFlags = Object.fromEntries(
  menu.flat().flatMap((entry) => {
    const rows = 'items' in entry ? [entry, ...entry.items] : [entry];
    return rows.flatMap(({ on }): [FlagName, string][] => (on ? [[on, '1']] : []));
  }),
);

/** For example "salesorder: new saved". */
const offered = (flags: FeatureFlags, role = 2): string[] =>
  menuFor(role, flags)
    .flat()
    .map((entry) =>
      'items' in entry ? `${entry.key}: ${entry.items.map(({ text }) => text).join(' ')}` : entry.key,
    );

const ALL = [
  'mchprofile',
  'dashboard',
  'service_request',
  'checkin: new saved transferred',
  'customer',
  'catalog',
  'product',
  'price_history',
  'purchase_request: new history_only',
  'stock_transfer: new saved transferred',
  'stock_take: new saved transferred',
  'quotation: new saved transferred',
  'salesorder: new saved transferred sales_alert bundle_event out_so',
  'cashsales: new saved transferred',
  'invoice: new saved transferred sales_alert',
  'delivery_order: new saved transferred',
  'credit_note: new saved transferred',
  'consignment: new saved transferred cons_alert',
  'delivery_schedule',
  'delivery_status',
  'payment: new saved transferred',
  'dynamic_webview',
];

/**
 * Cuts a line at its colon to get the key, so 'payment' drops "payment: new saved transferred".
 */
const without = (...keys: string[]) => ALL.filter((line) => !keys.includes(line.split(':')[0] ?? ''));

// 'null' counts as off, like '0'. The last two rows differ in the shape of the exclusions: an
// object with numbered keys is read as a list, while a bare text excludes nothing.
test.each<[what: string, flags: FeatureFlags, lines: string[]]>([
  ['no settings', {}, ['customer', 'product', 'price_history']],
  ['everything on', allOn, ALL],
  ['numbers and truth mean on', { ...allOn, app_payment: 1, app_purchase_request: true }, ALL],
  [
    'switched off',
    { ...allOn, app_product: '0', app_price_history: '0', app_purchase_request: false, app_payment: 'null' },
    without('product', 'price_history', 'purchase_request', 'payment'),
  ],
  [
    'parts of a section switched off',
    { app_salesorder: '1', app_sales_alert: '0' },
    ['customer', 'product', 'price_history', 'salesorder: new saved transferred'],
  ],
  ['taken from another role', { ...allOn, app_role_exclude: { 3: ['customer'] } }, ALL],
  [
    'taken from the role',
    { ...allOn, app_role_exclude: { 2: ['customer', 'payment', 'cashsales->new', 'setting', 'nonsense'] } },
    without('customer', 'payment').map((line) => line.replace('cashsales: new ', 'cashsales: ')),
  ],
  ['a PHP list of exclusions', { ...allOn, app_role_exclude: { 2: { 1: 'customer' } } }, without('customer')],
  ['a list of exclusions that is none', { ...allOn, app_role_exclude: { 2: 'customer' } }, ALL],
])('shows the menu entries allowed by settings and role: %s', (_, flags, lines) => {
  expect(offered(flags)).toEqual(lines);
});

test('keeps saved records of switched-off and excluded sections while some are waiting', () => {
  // Payment is on but excluded, and invoice is off because its flag is missing, so both keep just
  // the item whose `count` is waiting. The result follows the menu's order, not that of the
  // waiting list.
  const flags: FeatureFlags = { app_payment: '1', app_role_exclude: { 2: ['payment'] } };
  const waiting = menuFor(2, flags, ['payment', 'invoice']).flat();
  const sections = waiting.flatMap((entry) => ('items' in entry ? [[entry.key, entry.items.length]] : []));
  expect(sections).toEqual([
    ['invoice', 1],
    ['payment', 1],
  ]);
});

test.each([Number.NaN, -1, 0])('shows the smallest menu for the unknown role %s', (role) => {
  // No role matches, so the exclusions of roles 2 and 3 are joined.
  const flags = { ...allOn, app_role_exclude: { 2: ['customer'], 3: ['payment'] } };
  expect(offered(flags, role)).toEqual(without('customer', 'payment'));
});

test('opens every drawer route from exactly one menu item', () => {
  const routes = [...menu.flat().flatMap((entry) => ('items' in entry ? entry.items : [entry]))]
    .map(({ route }) => route)
    .concat('Settings');
  // Duplicates are kept, so a route opened by two items fails here just like one opened by none.
  expect(routes.sort()).toEqual(Object.keys(areas.Drawer).sort());
  expect(itemThatOpens('SavedInvoice')).toMatchObject({ documentType: 'invoice', screen: 'Orders' });
});

test("doesn't offer new documents to a role that may only send saved ones", () => {
  deviceStore.set(KEY_ROLE_ID, '2');
  // Only the list of role 2 counts: the new cash sale goes, while the exclusion for role 3 leaves
  // Invoice in place.
  Object.assign(flags, allOn, { app_role_exclude: { 2: ['cashsales->new'], 3: ['invoice->new'] } });
  expect((['CashSales', 'SavedCashSales', 'Invoice'] as const).map(isInMenu)).toEqual([false, true, true]);
  clearFlags();
});
