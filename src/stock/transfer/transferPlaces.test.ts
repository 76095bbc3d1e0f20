import { afterEach, expect, it } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { groupTransfers } from './savedTransfers';
import { firstRoute, transferFault } from './transferPlaces';

const line = { unit_uom: 'CTN' };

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
});

it("starts a new transfer at the company's default warehouse", () => {
  expect(firstRoute('VAN')).toEqual({ from: '', to: '', isForOthers: false });
  flags.app_stock_transfer_wh = 'HQ';
  expect(firstRoute('VAN')).toEqual({ from: 'HQ', to: 'VAN', isForOthers: false });
  flags.app_stock_transfer_fromwh_lock = true;
  expect(firstRoute('VAN')).toEqual({ from: 'VAN', to: '', isForOthers: true });
});

it('lists numeric destinations first, then the others as saved', () => {
  const to = (to_location: string, from_location = 'HQ') => ({
    ...{ st_id: to_location + from_location, st_date: null, count: 1, standing: undefined },
    ...{ from_location, to_location },
  });
  const groups = groupTransfers([to('VAN'), to('20'), to('A1'), to('3'), to('VAN', 'W2')]);
  expect(groups.map((group) => `${group.from} ${group.to} ${group.transfers.length}`)).toEqual([
    'HQ 3 1',
    'HQ 20 1',
    'W2 VAN 2',
    'HQ A1 1',
  ]);
});
