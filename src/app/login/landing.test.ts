/*
 * Checks the choice of the start screen in its two stages. `landingOf` turns the office's setting
 * into a route and a document type, and `landingInMenu` replaces a new document that the user's
 * menu lacks. The first table passes everything as arguments, while the second goes through the
 * global flags and the stored role.
 */
import { afterEach, expect, it } from 'vitest';
import { KEY_ROLE_ID } from '@/foundation/constants/keys';
import { clearFlags, flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { landingInMenu, landingOf } from './landing';

// The second table writes to the shared flags, which would otherwise leak into the next case.
afterEach(clearFlags);

// An entry for the role wins over the page even when it is empty: `{ 3: '' }` turns 'cash' into
// '', which is no route, so the Drawer opens. Roles that aren't an object, such as '0' or
// 'toString', are ignored.
it.each([
  [false, false, '2', 'Drawer', 'sales'],
  ['cash', false, '2', 'CashSales', 'cash'],
  ['consign', '0', '2', 'Consign', 'consign'],
  ['cash', { 3: 'invoice' }, '3', 'Invoice', 'invoice'],
  ['cash', { 3: '' }, '3', 'Drawer', 'sales'],
  [0, { 3: 'invoice' }, '2', 'Drawer', 'sales'],
  ['Customer', false, '', 'Customer', 'sales'],
  ['SavedInvoice', false, '', 'SavedInvoice', 'invoice'],
  ['NoSuchPage', false, '', 'Drawer', 'sales'],
  ['Dashboard', 'toString', 'length', 'Drawer', 'sales'],
])('with page %j and roles %j, role %j starts at %s', (page, roles, role, route, documentType) => {
  expect(landingOf(page, roles, role)).toEqual({ route, documentType });
});

// Drawer is looked up in the menu as Cart. If that is taken away, the customer list opens, then
// the first item left, and finally the settings. SavedInvoice is no new document, so it stays.
it.each([
  ['Drawer', [], 'Drawer', 'any'],
  ['Drawer', ['salesorder->new'], 'Customer', ''],
  ['Cart', ['salesorder'], 'Customer', ''],
  ['Invoice', [], 'Customer', ''],
  ['Drawer', ['salesorder', 'customer'], 'SPDashboard', ''],
  ['Drawer', ['salesorder', 'customer', 'dashboard'], 'Products', '', { from: 'init' }],
  ['Drawer', ['salesorder', 'customer', 'dashboard', 'product', 'price_history'], 'Settings', ''],
  ['SavedInvoice', ['customer'], 'SavedInvoice', 'any'],
] as const)(
  'for the start at %s without %j in the menu, opens %s',
  (start, taken, route, documentType, params?: object) => {
    // Has to match the key 2 in `app_role_exclude` below, or nothing would be taken from the menu.
    deviceStore.set(KEY_ROLE_ID, '2');
    Object.assign(flags, { app_salesorder: '1', app_profile: '1', app_role_exclude: { 2: taken } });
    // `toEqual` ignores undefined properties, so rows without `params` pass too.
    expect(landingInMenu({ route: start, documentType: 'any' })).toEqual({ route, documentType, params });
  },
);
