/*
 * Checks how entered members become the children and price of a line, with figures stored per
 * package and for all packages. The company's flags are shared module state, so a test that sets
 * one depends on the cleanup after it.
 */
import { afterEach, expect, it } from 'vitest';
import { TAG_CATALOG, TAG_PACKAGE } from '@/foundation/constants/values';
import { clearFlags, flags } from '@/foundation/state/flags';
import { type EnteredMember, lineWithMembers } from './lineWithMembers';

// Otherwise the multiplying setting from the first test would still be on in the next one.
afterEach(() => {
  clearFlags();
});

const head = { code: 'SET', name: 'Breakfast', description: 'For two', remark: '', uom: 'SET' };

const member = (code: string, quantity: string | number, total: number): EnteredMember => ({
  ...{ code, name: code, remark: 'big', description: 'A tin', uom: 'PCS', salesperson_remark: 'cold' },
  ...{ quantity, price: 10, total },
});

it('contains the members with a quantity, multiplied by the number of packages', () => {
  const members = [
    member('TEA', 2, 15.5),
    member('MILK', '', 10),
    member('RICE', '0', 0),
    member('OAT', 0.5, 5),
  ];
  const line = lineWithMembers(TAG_PACKAGE, head, members, 3);
  // The price is that of one package: 15.5 + 10 + 5 = 30.5. The empty quantity of MILK counts as
  // 1, while RICE with "0" is left out.
  expect(line).toMatchObject({ quantity: 3, unit_price: 30.5, parent: 'PACKAGE', isPackage: true });
  expect(line.children.map((child) => [child.child_code, child.child_qty, child.child_total])).toEqual([
    ['TEA', 2, 15.5],
    ['MILK', 1, 10],
    ['OAT', 0.5, 5],
  ]);
  expect(line.children[0]).toMatchObject({ child_desc: 'big', child_salesperson_remark: 'COLD' });

  flags.app_item_package_qty_multi = '1';
  const [tea] = lineWithMembers(TAG_PACKAGE, head, members, 3).children;
  // With the setting on, the children hold the figures of all three packages: 2 × 3 = 6 and 15.5 ×
  // 3 = 46.5.
  expect(tea).toMatchObject({ child_qty: 6, child_total: 46.5 });
  const [fromCatalogue] = lineWithMembers(TAG_CATALOG, head, members, 1).children;
  expect(fromCatalogue).toMatchObject({ child_desc: 'A tin', child_salesperson_remark: 'cold' });
});

it("doesn't let quantities and amounts become negative", () => {
  // The negative quantity of TEA becomes 0, which drops the member; MILK stays, but its total is
  // raised to 0.
  const line = lineWithMembers(TAG_PACKAGE, head, [{ ...member('TEA', -2, -50) }, member('MILK', 1, -5)], 1);
  expect(line).toMatchObject({ unit_price: 0, children: [{ child_code: 'MILK', child_total: 0 }] });
});
