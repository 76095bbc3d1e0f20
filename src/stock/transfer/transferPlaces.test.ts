/*
 * Covers the choice of a transfer's two warehouses: the route a new transfer starts with, what
 * remains of a stored route when settings or warehouses change, which destinations are offered,
 * and the faults that stop a transfer. It also checks how saved transfers are grouped. The
 * company's settings are shared flags, so they are reset after each case.
 */
import { afterEach, expect, it } from 'vitest';
import { openTestCompany } from '@/documents/testCompany';
import { flags } from '@/foundation/state/flags';
import type { Warehouse } from '@/storage/readers/ownWarehouses';
import { groupTransfers } from './savedTransfers';
import { addLines, clearStockTransferCart } from './transferData';
import {
  choicesFor,
  firstRoute,
  isSourceFixed,
  isToOpen,
  keepRoute,
  keptRoute,
  openRoute,
  readWarehouses,
  transferFault,
  type Warehouses,
} from './transferPlaces';

const line = { unit_uom: 'CTN' };

// Case and surrounding spaces don't distinguish two codes, but a hyphen does. Two empty codes
// count as the same place, so that fault comes before the one for a missing warehouse.
it.each([
  ['', '', line, 'stk_loc_same'],
  ['W-1', ' w-1', line, 'stk_loc_same'],
  ['W1', 'W-1', line, undefined],
  ['W1', ' ', line, 'sel_stk_loc'],
  ['W1', 'W2', { unit_uom: '' }, 'no_uom'],
])('checks a transfer from "%s" to "%s"', (from, to, first, wrong) => {
  expect(transferFault({ from, to }, [first])).toBe(wrong);
});

afterEach(() => {
  flags.app_stock_transfer_wh = undefined;
  flags.app_stock_transfer_fromwh_lock = undefined;
  flags.app_stock_transfer_wh_lock = undefined;
});

// Without a preset source the destination stays empty too, although VAN is the user's default. The
// source lock then overrides the preset HQ and makes VAN the source.
it("starts a new transfer at the company's default warehouse", () => {
  expect(firstRoute('VAN')).toEqual({ from: '', to: '', isForOthers: false });
  flags.app_stock_transfer_wh = 'HQ';
  expect(firstRoute('VAN')).toEqual({ from: 'HQ', to: 'VAN', isForOthers: false });
  flags.app_stock_transfer_fromwh_lock = true;
  expect(firstRoute('VAN')).toEqual({ from: 'VAN', to: '', isForOthers: true });
});

// The number 101 is accepted and becomes text. With the lock on but no code given, the source
// stays open to the user.
it.each([
  ['HQ', 'HQ', true],
  [101, '101', true],
  ['', '', false],
  [undefined, '', false],
])('locks the source %j only if it names a warehouse', (given, from, isFixed) => {
  flags.app_stock_transfer_wh = given;
  flags.app_stock_transfer_wh_lock = true;
  expect([firstRoute('VAN').from, isSourceFixed()]).toEqual([from, isFixed]);
});

it('forgets a warehouse that the office has closed since it was chosen', async () => {
  const db = await openTestCompany();
  const warehouse = { wh_name: '', wh_address: '', wh_remark: '' };
  db.upsert('client_warehouse', { ...warehouse, wh_code: 'VAN', wh_status: 1 });
  for (const [wh_code, wh_status] of [
    ['VAN', 0],
    ['NORTH', 0],
    ['SOUTH', 1],
  ] as const) {
    // VAN is closed in this table but open in the other, and one open entry is enough to keep it.
    // SHOP is in neither, so it doesn't count as closed and stays in the route.
    db.upsert('client_warehouse_non_user', { ...warehouse, wh_code, wh_status });
  }
  const route = { from: 'VAN', to: 'north', isForOthers: true };
  expect(openRoute(route, readWarehouses(db))).toEqual({ ...route, to: '' });
  const unknown = { ...route, to: 'SHOP' };
  expect(openRoute(unknown, readWarehouses(db))).toEqual(unknown);
  // Users couldn't choose another source.
  flags.app_stock_transfer_wh = 'NORTH';
  flags.app_stock_transfer_wh_lock = true;
  expect(openRoute(unknown, readWarehouses(db))).toEqual({ ...unknown, from: 'NORTH' });
});

// The destination stays shut only if it is the default warehouse and differs from the source, as
// in the last case.
it.each([
  ['HQ', 'HQ', 'hq ', true],
  ['HQ', 'NORTH', 'HQ', true],
  ['HQ', '', '', true],
  ['HQ', '', 'VAN', true],
  ['HQ', 'VAN', 'VAN', false],
])(
  'with the fixed source %s, the destination "%s" and the default "%s", opens the destination: %s',
  (from, to, usual, isOpen) => {
    const warehouses = { own: [], others: [], closed: [], usual };
    expect(isToOpen({ from, to, isForOthers: false }, warehouses)).toBe(isOpen);
  },
);

// HQ and VAN are in both lists, but VAN is offered once and HQ not at all, because it is the
// source despite the different case.
it('offers all other warehouses as the destination of a fixed source', () => {
  const [HQ, VAN, NORTH] = ['HQ', 'VAN', 'NORTH'].map((wh_code) => ({ wh_code })) as Warehouse[];
  const warehouses = { own: [HQ, VAN], others: [HQ, VAN, NORTH], closed: [], usual: 'HQ' } as Warehouses;
  const route = { from: 'hq', to: 'HQ', isForOthers: false };
  expect(choicesFor('to', route, warehouses)).toEqual([VAN, NORTH]);
});

it('keeps the chosen warehouses until their goods have left the transfer', async () => {
  const db = await openTestCompany();
  const route = { from: 'VAN', to: 'NORTH', isForOthers: true };
  keepRoute(db, 2, route, false);
  expect(keptRoute(db, 2)).toEqual(route);
  addLines(db, { owner: 2 }, [{ product_code: 'TEA', product_name: 'Tea', quantity: 1 }]);
  // Stored with `hasGoods`, the route now lasts only as long as the cart has lines. The first call
  // stored false, so the empty cart didn't matter then.
  keepRoute(db, 2, route, true);
  expect(keptRoute(db, 2)).toEqual(route);
  clearStockTransferCart(db, 2);
  expect(keptRoute(db, 2)).toBeUndefined();
});

it('lists numeric destinations first, then the others as saved', () => {
  const to = (to_location: string, from_location = 'HQ') => ({
    ...{ st_id: to_location + from_location, st_date: null, count: 1, standing: undefined },
    ...{ from_location, to_location },
  });
  // As text, 20 would come before 3. The two transfers to VAN form one group despite their
  // different sources, and the group shows W2, the source of the later one.
  const groups = groupTransfers([to('VAN'), to('20'), to('A1'), to('3'), to('VAN', 'W2')]);
  expect(groups.map((group) => `${group.from} ${group.to} ${group.transfers.length}`)).toEqual([
    'HQ 3 1',
    'HQ 20 1',
    'W2 VAN 2',
    'HQ A1 1',
  ]);
});
