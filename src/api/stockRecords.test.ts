/*
 * Tests how saved documents take stock from warehouses, which quantity a customer may order, and
 * which warehouses a login can use. Each test works in a company of its own, filled through the
 * same writers that store server data, and then reads the tables or preferences back.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { v3db_getPref } from '@/api/preferences';
import { flags } from '@/foundation/state/flags';
import { workFor } from '@/server/testOffice';
import { insertLoginCredential } from '@/server/writers/logins';
import { insertWarehouseStock } from '@/server/writers/products';
import { companyDB } from '@/storage/files/companyDB';
import { insertWarehouseList } from './customerRecords';
import { adjustWarehouseStock, getProductActualQty, insertProductUOMpriceList } from './productRecords';

/**
 * Gives every test a new company name, stock1, stock2 and so on, so that rows of one test don't
 * reach the next.
 */
let companies = 0;

beforeEach(async () => {
  companies += 1;
  // The same number as the salesperson_id of the saved order and the login_id used in the
  // warehouse test.
  await workFor(`stock${companies}`, '5');
});

describe('stock used by saved documents', () => {
  const inWarehouse = (wh_code: string) => ({ order_id: 'SO-1', warehouse: { wh_code } });
  // Saves under the same keys each time, so a later call changes the one order instead of adding
  // another. The unit "ctn " differs from the stored "CTN" in case and a trailing space, and must
  // still find its rate.
  const save = (quantity: number, status = 0) =>
    companyDB().upsert('order_table', {
      random_id: '1',
      order_id: 'SO-1',
      order_date: '2026-03-05',
      order_remark: '',
      order_status: 0,
      salesperson_id: 5,
      items: [
        {
          order_id: 'SO-1',
          order_item_id: 1,
          product_code: 'TEA',
          unit_uom: 'ctn ',
          quantity,
          sub_total: 0,
          status,
          random: '1',
        },
      ],
    });
  // One number per warehouse row, A before B.
  const taken = () =>
    companyDB()
      .from('warehouse_stock')
      .all()
      .map((row) => row.mine_qty);

  it('is updated when the document is changed, moved to another warehouse, emptied or sent', async () => {
    const unit = { product_uom_price_id: 1, product_code: 'TEA', product_uom: 'CTN', active_status: 1 };
    await insertProductUOMpriceList({
      result: { productUOMProceList: [{ ...unit, product_uom_rate: '12' }] },
    });
    await insertWarehouseStock(
      ['A', 'B'].map((wh_code) => ({ uniqueCode: wh_code, wh_code, product_code: 'TEA' })),
    );
    // No order is saved yet, so nothing may be taken.
    await adjustWarehouseStock(inWarehouse('A'), []);
    expect(taken()).toEqual([0, 0]);
    // Each row holds quantity, line status, warehouse and the expected stock taken from A and B. A
    // carton counts as 12: 2 cartons take 24, and 3 then take 36, not 60, because the earlier
    // amount is replaced. Moving 1 carton to B frees A and takes 12 there. Status 1 takes nothing.
    const steps = [
      [2, 0, 'A', [24, 0]],
      [3, 0, 'A', [36, 0]],
      [1, 0, 'B', [0, 12]],
      [1, 1, 'B', [0, 0]],
      [4, 0, 'B', [0, 48]],
    ] as const;
    // The steps build on each other and must run in this order.
    for (const [quantity, status, warehouse, expected] of steps) {
      save(quantity, status);
      await adjustWarehouseStock(inWarehouse(warehouse), [{ quantity }]);
      expect(taken()).toEqual(expected);
    }
    // With the order and its lines gone, the last call must give back the 48 still taken from B
    // and leave no running state behind.
    companyDB().from('order_table').delete();
    companyDB().from('order_item_table').delete();
    await adjustWarehouseStock(inWarehouse('B'), [], true);
    expect(taken()).toEqual([0, 0]);
    expect(companyDB().from('running_stock_state').count()).toBe(0);
  });
});

describe('the quantity available to a customer', () => {
  const product = (...shares: { cust_code: string; quantity: number }[]) => ({
    product_current_quantity: 4,
    product_available_quantity: 3,
    product_virtual_quantity: 0,
    customer_qty: shares.map((share) => ({ ...share, unq: '', product_code: '', active_status: 1 })),
  });

  // The rule is a list in order of preference. In the second case virtual is 0 and is skipped, so
  // available gives 3.
  it.each([
    ['the ready quantity without a rule', undefined, [], 4],
    ['the first positive quantity of the rule', ['virtual', 'available'], [], 3],
    ['the quantity reserved for this customer', ['current'], [{ cust_code: 'C1', quantity: 2 }], 2],
    ['0 if everything is reserved for others', ['current'], [{ cust_code: 'C2', quantity: 2 }], 0],
  ])('is %s', (_, rule, shares, quantity) => {
    flags.app_qty_rule = rule;
    expect(getProductActualQty(product(...shares), 'C1')).toBe(quantity);
    expect(getProductActualQty(product(...shares), 'C1', -1)).toBe(quantity);
    // 5 is more than any of the four expected quantities, so the result is false instead of a
    // number.
    expect(getProductActualQty(product(...shares), 'C1', 5)).toBe(false);
  });
});

describe('warehouses', () => {
  const list = (...states: [string, number][]) => ({
    result: {
      warehouseList: states.map(([wh_code, wh_status]) => ({ wh_code, wh_status, wh_name: wh_code })),
    },
  });
  const open = (table: 'client_warehouse' | 'client_warehouse_non_user') =>
    companyDB()
      .from(table)
      .where({ wh_status: 1 })
      .all()
      .map((row) => row.wh_code);
  const preferred = () => [v3db_getPref('default_warehouse'), v3db_getPref('warehouseInventory')];

  it('depend on the projects of a login, or are available to all without projects', async () => {
    await insertWarehouseList(list(['W0', 0], ['W1', 1]));
    expect([open('client_warehouse'), open('client_warehouse_non_user')]).toEqual([['W1'], ['W1']]);
    // The closed W0 is not the default, yet it is listed in warehouseInventory.
    expect(preferred()).toEqual(['W1', '["W0","W1"]']);

    await insertLoginCredential({ result: [{ login_id: 5, login: 'aminah', proj_no: 'W2,W3' }] });
    await insertWarehouseList(list(['W1', 1], ['W2', 1], ['W3', 0]));
    // The login has projects W2 and W3. W3 is closed, which leaves W2, and W1 goes to the table
    // for non-users.
    expect([open('client_warehouse'), open('client_warehouse_non_user')]).toEqual([['W2'], ['W1']]);
    expect(preferred()).toEqual(['W1', '["W2"]']);
    // Without true the stored default W1 was kept; with true it is replaced by W2.
    await insertWarehouseList(list(['W1', 1], ['W2', 1], ['W3', 0]), true);
    expect(preferred()).toEqual(['W2', '["W2"]']);
  });
});
