/*
 * Checks which navigator a route name is sent to, and with which parameters. `open` builds the
 * state that the user is in, with the keys `root`, `area` and `stack` for its three levels, so the
 * `target` of a step tells which level has to act. No navigation container is needed, since the
 * functions under test only take a state and return a value.
 */
import { expect, test } from 'vitest';
import { activeName, isRouteOf, type Level, resolve, restartStep } from './resolveRoute';

/** Builds a navigation state from the names of the open screens. */
const open = (area: 'Login' | 'Drawer' | 'Tab', stack?: string, ...screens: string[]): Level => ({
  key: 'root',
  routes: [
    { name: 'Login' },
    ...(area === 'Login'
      ? []
      : [
          {
            name: area,
            state: stack
              ? {
                  key: 'area',
                  index: 1,
                  routes: [
                    { name: 'SPDashboard' },
                    {
                      name: stack,
                      state: screens.length
                        ? { key: 'stack', routes: screens.map((name) => ({ name })) }
                        : undefined,
                    },
                  ],
                }
              : undefined,
          },
        ]),
  ],
});

/**
 * Expected whenever a screen is opened through its stack: go back to it if it is open there, and
 * merge the parameters.
 */
const inside = { pop: true, merge: true };

// Each row holds the requested name, the open screens and the expected step. The same name can
// lead to different places: `Orders` opens `SavedCashSales` from a visit, stays in `SavedInvoice`
// if that is current, and leads nowhere for a customer.
test.each([
  // The current stack has priority, even if the name is also a drawer route.
  ['Cart', open('Drawer', 'Invoice', 'Cart', 'AddProduct'), { target: 'stack', name: 'Cart' }],
  ['EditStockTake', open('Drawer', 'EditStockTake', 'EditSavedStockTake'), { target: 'stack' }],
  ['StockConsign', open('Drawer', 'OutstandingSO', 'CustomerForSO'), { target: 'stack' }],
  ['PDFViewer', open('Tab', 'UserStatement', 'StatementView'), { target: 'stack' }],
  // Next come the other stacks by name, then by their screens in the order of the table.
  ['StockConsign', open('Drawer', 'Invoice', 'Cart'), { target: 'area', name: 'StockConsign' }],
  [
    'CheckinList',
    open('Drawer', 'Checkin', 'Checkin'),
    { target: 'area', name: 'SavedCheckin', params: { ...inside, screen: 'CheckinList' } },
  ],
  [
    'Orders',
    open('Drawer', 'Checkin', 'Checkin'),
    { target: 'area', name: 'SavedCashSales', params: { ...inside, screen: 'Orders' } },
  ],
  // A stack that is still opening counts as the current one.
  [
    'Orders',
    open('Drawer', 'SavedInvoice'),
    { target: 'area', name: 'SavedInvoice', params: { ...inside, screen: 'Orders' } },
  ],
  // Last comes the root, which opens the area if necessary.
  ['Login', open('Drawer', 'Cart', 'Cart'), { target: 'root', name: 'Login' }],
  ['Drawer', open('Login'), { target: 'root', name: 'Drawer' }],
  ['Invoice', open('Login'), { target: 'root', name: 'Drawer', params: { screen: 'Invoice' } }],
  ['UserFav', open('Login'), { target: 'root', name: 'Tab', params: { screen: 'UserFav' } }],
  // Customers can't open screens of the staff.
  ['Orders', open('Tab', 'UserCart', 'UserCart'), undefined],
  ['constructor', open('Drawer', 'Cart', 'Cart'), undefined],
])('%s', (name, state, step) => {
  const found = resolve(state, name);
  // Compares only the fields that a row lists, so a row can leave out those that don't matter to
  // it.
  if (step) expect(found).toMatchObject(step);
  else expect(found).toBeUndefined();
});

test('passes the parameters to the opened screen', () => {
  const params = { from: 'init' };
  const cart = open('Drawer', 'Cart', 'Cart');
  // `AddProduct` is in the current stack and gets the very same object. The screens below belong
  // to other stacks, so their parameters are wrapped with the name of the screen.
  expect(resolve(cart, 'AddProduct', params)?.params).toBe(params);
  expect(resolve(cart, 'Payment', params)?.params).toMatchObject({ screen: 'Payment', params });
  expect(resolve(cart, 'EditPayment', params)?.params).toMatchObject({
    screen: 'EditPayment',
    initial: false,
    params,
  });
  expect(resolve(cart, 'CheckinList', params)?.params).toMatchObject({ screen: 'CheckinList', params });
});

test('leaves only one screen in the stack after a restart', () => {
  const state = { routes: [{ name: 'Orders', params: undefined }] };
  // The step goes to the area and not to the open stack, and brings a complete state with `Orders`
  // alone, so `EditCart` is gone afterwards. `toEqual` also rejects additional fields such as
  // `merge`.
  expect(restartStep(open('Drawer', 'OrdersList', 'Orders', 'EditCart'), 'OrdersList', 'Orders')).toEqual({
    target: 'area',
    name: 'OrdersList',
    params: { state },
  });
  // From the login screen the area isn't open yet, so the same state sits one level deeper, inside
  // the parameters for `Drawer`.
  expect(restartStep(open('Login'), 'OrdersList', 'Orders')).toMatchObject({
    target: 'root',
    name: 'Drawer',
    params: { screen: 'OrdersList', params: { state } },
  });
  // `Checkin` exists, but not in `OrdersList`. A restart doesn't look for it in other stacks.
  expect(restartStep(open('Drawer', 'Cart', 'Cart'), 'OrdersList', 'Checkin')).toBeUndefined();
});

test('separates the route names of staff and customers', () => {
  expect(isRouteOf('Tab', 'UserCart') && isRouteOf('Tab', 'UserProfile')).toBe(true);
  // Every object inherits `toString`, so this fails if the lookup accepts more than a table's own
  // keys.
  expect(isRouteOf('Tab', 'Cart') || isRouteOf('Drawer', 'toString')).toBe(false);
});

test('returns the innermost screen as the active one', () => {
  // The root state has no index, so its last route, `Drawer`, counts as active. Index 1 then leads
  // to the `Cart` stack, and its last route is `AddProduct`.
  expect(activeName(open('Drawer', 'Cart', 'Cart', 'AddProduct'))).toBe('AddProduct');
});
