/*
 * Checks what happens to prices, stock, serial numbers and branches when the back office changes
 * the code of a product, customer or branch. A changed code is simulated by storing a row with the
 * same id and another code. Most tests store rows through `download`, which applies the changes
 * afterwards, and then look at which rows are still open and under which code. Every test starts
 * with the product TEA and the customer C1, whose rows are set up before it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openEmptyCompany } from '../files/testCompanyFile';
import { serialNumbersOf } from '../readers/lineDetails';
import type { CompanyStore, Draft } from '../schema/tables';
import { firstProductCode, followCodes, presentCustomerCode, presentProductCode } from './formerCodes';
import { storeOnlineProducts } from './rows/storeOnlineProducts';
import { v3db_inserCustomer, v3db_insertCurrentCustomer } from './writesOfCustomers';

let db: CompanyStore;

/**
 * `followCodes` has to come first, as it notes which codes already share an id and then listens
 * for written rows. The function it returns applies the changes.
 */
const download = (store: () => void): void => {
  const applyCodes = followCodes(db);
  store();
  applyCodes();
};

const arrived = () => ({ updated_at: new Date(), active_status: 1 });

/**
 * The default id is that of TEA, so `product('TEA-2')` means that TEA has a new code.
 */
const product = (product_code: string, product_id = 1) =>
  db.upsert('product_table', { product_id, product_code, product_status: 1, updated_at: new Date() });

const customer = (cust_code: string) =>
  db.upsert('customer_table', { cust_id: 1, cust_code, customer_status: 1, updated_at: new Date() });

const unitPrice = (product_uom_price_id: number, product_code: string, price: number, product_uom = 'PKT') =>
  db.upsert('product_uom_price_table', {
    ...{ product_uom_price_id, product_code, product_uom, product_uom_rate: 1, ...arrived() },
    ...{ product_std_price: price, product_min_price: 0 },
  });

const specialPrice = (
  product_price_id: number,
  product_code: string,
  product_price: number,
  more: Draft<'product_special_price'> = {},
) =>
  db.upsert('product_special_price', {
    ...{ product_price_id, product_code, product_price, product_uom: 'PKT', quantity: 1, ...arrived() },
    ...{ disc_1: 0, disc_2: 0, disc_3: 0, mix_discount: '', price_cat: '', cust_code: 'C1', ...more },
  });

const stock = (product_code: string, available_st_qty: number) => {
  const row = { product_code, wh_code: 'HQ', uom_name: 'PKT', available_st_qty, active_status: 1 };
  db.upsert('warehouse_stock', { uniqueCode: `${product_code}|HQ`, ...row });
};

/**
 * Not sorted by price, unlike `specialPrices`: the expected lists follow the stored order.
 */
const unitPrices = (product_code = 'TEA-2') =>
  db
    .from('product_uom_price_table')
    .where({ product_code, active_status: 1 })
    .pick('product_uom', 'product_std_price')
    .map((row) => `${row.product_uom} ${row.product_std_price}`);

const specialPrices = (code = 'C1') =>
  db
    .from('product_special_price')
    .where({ cust_code: code, active_status: 1 })
    .sort('product_price')
    .pick('product_price')
    .map((row) => row.product_price);

afterEach(() => void vi.useRealTimers());
beforeEach(async () => {
  db = await openEmptyCompany();
  product('TEA');
  customer('C1');
  unitPrice(1, 'TEA', 2);
  unitPrice(2, 'TEA', 20, 'CTN');
  specialPrice(1, 'TEA', 1.8);
  stock('TEA', 5);
  // The first entry adds a quantity to the row that `stock` has just stored. The second is another
  // row for the same product and warehouse.
  db.upsert('warehouse_stock', [
    { uniqueCode: 'TEA|HQ', mine_qty: 3 },
    { uniqueCode: 'TEA|HQ|shelf', product_code: 'TEA', wh_code: 'HQ', mine_qty: 1 },
  ]);
});

describe('rows for a changed code', () => {
  // New rows have ids of their own (101), so only their content shows which former rows they
  // replace. The unit "pkt " must match "PKT" despite its capitals and the space.
  const anew = () => {
    unitPrice(101, 'TEA-2', 3, 'pkt ');
    specialPrice(101, 'TEA-2', 2.7);
    stock('TEA-2', 7);
  };

  // Each entry of a list is one download. A rename must be remembered across an empty download,
  // and also take effect on prices that came before it.
  it.each<[string, (() => void)[]]>([
    ['the same download', [() => [product('TEA-2'), anew()]]],
    ['a later download', [() => product('TEA-2'), () => {}, anew]],
    ['an earlier download', [anew, () => product('TEA-2')]],
  ])('replace the former ones if they come with %s', (_, downloads) => {
    for (const store of downloads) download(store);
    // No new price came for CTN, so the former one stays, under the new code.
    expect(unitPrices()).toEqual(['CTN 20', 'pkt  3']);
    expect(specialPrices()).toEqual([2.7]);
    const stocks = db.from('warehouse_stock').pick('product_code', 'available_st_qty', 'mine_qty');
    // The rows become one: 7 is the quantity just sent, and 4 is the sum of 3 and 1 from the two
    // former rows.
    expect(stocks).toEqual([{ product_code: 'TEA-2', available_st_qty: 7, mine_qty: 4 }]);
  });

  it('replace the former ones if they come with an online search', () => {
    // The new price for a quantity of 1 closes this one for 12 as well.
    specialPrice(2, 'TEA', 1.5, { quantity: 12 });
    const row = { product_code: 'TEA-2', product_uom: 'PKT', active_status: 1 };
    const uom_price = [{ ...row, product_uom_price_id: 101, product_std_price: 3 }];
    const price_tags = [{ ...row, product_price_id: 101, product_price: 2.7, cust_code: 'C1', quantity: 1 }];
    const found = { product_id: 1, product_code: 'TEA-2', product_status: 1 };
    storeOnlineProducts(db, [{ ...found, uom_price, price_tags }]);
    expect([unitPrices(), specialPrices()]).toEqual([['CTN 20', 'PKT 3'], [2.7]]);
  });

  it.each<[string, (() => void)[]]>([
    ['before it changes back', [() => [product('TEA-2'), anew()], () => product('TEA')]],
    ['when it changes back', [() => product('TEA-2'), () => [product('TEA'), anew()]]],
  ])('are replaced in turn if they come %s', (_, downloads) => {
    for (const store of downloads) download(store);
    expect(unitPrices('TEA')).toEqual(['CTN 20', 'pkt  3']);
    // Price 1 was closed by price 101. Sent again a second later, it opens and closes 101 in turn.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 1000 });
    download(() => unitPrice(1, 'TEA', 2.2));
    expect(unitPrices('TEA')).toEqual(['PKT 2.2', 'CTN 20']);
  });

  it('leave serial numbers that were sold since', () => {
    // `active_status` is also the expected number of serial numbers. After the sale under TEA-2,
    // the row stored under TEA must not bring S1 back.
    for (const [product_code, active_status] of [
      ['TEA', 1],
      ['TEA-2', 1],
      ['TEA-2', 0],
    ] as const) {
      const serial_no = [{ serial_no: 'S1', product_code, wh_code: 'HQ', active_status }];
      storeOnlineProducts(db, [{ product_id: 1, product_code, product_status: 1, serial_no }]);
      expect(serialNumbersOf(db, product_code)).toHaveLength(active_status);
    }
  });

  it("replace a customer's former prices", () => {
    specialPrice(2, 'MILK', 4);
    download(() => customer('C2'));
    download(() => specialPrice(101, 'TEA', 2.7, { cust_code: 'C2' }));
    // The price for MILK moves to C2 as well, but stays open because only TEA got a new one.
    expect(specialPrices('C2')).toEqual([2.7, 4]);
  });

  it('replace only those of the same product and customer after all codes have changed', () => {
    // Starts at 10 to keep clear of the ids used in the setup. Each price has the id of its
    // product.
    const places = Array.from({ length: 1500 }, (_, place) => place + 10);
    const store = (suffix: string) => places.map((place) => product(`P${place}${suffix}`, place));
    const open = () => db.from('product_special_price').where({ active_status: 1 });
    db.write(() => [store(''), places.map((place) => specialPrice(place, `P${place}`, 5))]);
    download(() => db.write(() => store('-2')));
    const before = open().count();
    download(() => specialPrice(9001, 'p20-2', 4, { cust_code: 'c1' }));
    download(() => [specialPrice(9002, 'P21-2', 4), specialPrice(9003, 'P22-2', 4, { cust_code: 'C2' })]);
    // Three prices are added and two closed. Price 22 stays, as the new one for P22-2 belongs to
    // C2.
    expect(open().count()).toBe(before + 1);
    expect([20, 21, 22].map((id) => db.get('product_special_price', id)?.active_status)).toEqual([0, 0, 1]);
  });

  it('replace those of a customer whose code is spelled with other capitals', () => {
    specialPrice(2, 'TEA', 4, { cust_code: 'É1', product_uom: 'CTN' });
    specialPrice(3, 'TEA', 5, { cust_code: 'é1' });
    download(() => product('TEA-2'));
    download(() => specialPrice(4, 'TEA-2', 3, { cust_code: 'é1', product_uom: 'CTN' }));
    // The new price is for CTN, so it closes price 2 despite the capital É, but not price 3 for
    // PKT.
    expect([2, 3].map((id) => db.get('product_special_price', id)?.active_status)).toEqual([0, 1]);
  });

  it('leave those in force that the back office has kept', () => {
    const from = { date_from: new Date('2020-01-01'), date_to: new Date('2099-12-31') };
    specialPrice(2, 'TEA', 1.5, from);
    download(() => product('TEA-2'));
    // Sending price 1 again under the new code shows that it is still valid, so later prices don't
    // close it.
    download(() => specialPrice(1, 'TEA-2', 1.9));
    // This price ends a year before price 2 does, and leaves it open. Price 102 below has no dates
    // and closes it.
    download(() => specialPrice(101, 'TEA-2', 1.2, { ...from, date_to: new Date('2098-12-31') }));
    expect(specialPrices()).toEqual([1.2, 1.5, 1.9]);
    download(() => specialPrice(102, 'TEA-2', 1.1));
    expect(specialPrices()).toEqual([1.1, 1.2, 1.9]);
  });
});

it('applies changed codes that an interrupted download has stored, except to records that only share an id', () => {
  // Both are new under id 2 in one download, so they are noted as different products that share an
  // id.
  download(() => [product('MILK', 2), product('CREAM', 2)]);
  // The next download looks for rows written since the time noted by `followCodes`. Without the
  // step, rows from the setup could have the same time and count as new.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 1000 });
  // The returned function is never called, as if the app had been closed during the download.
  followCodes(db);
  product('TEA-2');
  product('CREAM', 2);
  customer('C2');
  // Stores nothing; starting it is enough to apply the changes left over.
  download(() => {});
  const open = db
    .from('product_table')
    .where({ product_status: 1 })
    .sort('product_code')
    .pick('product_code');
  expect(open.map((row) => row.product_code)).toEqual(['CREAM', 'MILK', 'TEA-2']);
  expect(unitPrices()).toEqual(['PKT 2', 'CTN 20']);
  expect(specialPrices('C2')).toEqual([1.8]);
});

it('follows codes that change between downloads', () => {
  const branch = (branch_code: string) => ({ branch_id: 5, branch_code, cust_id: 1, branch_active: 1 });
  download(() => customer('C1'));
  // These writers run outside `download`, so they have to follow the codes themselves. Branch 5
  // goes from B1 through B2 to B3, and only the last may stay open.
  v3db_insertCurrentCustomer({ cust_id: 1, cust_code: 'C1', customer_status: 1 }, [branch('B1')]);
  v3db_inserCustomer([{ cust_id: 1, cust_code: 'C2', customer_status: 1, branch_list: [branch('B2')] }]);
  v3db_insertCurrentCustomer({ cust_id: 1, cust_code: 'C2', customer_status: 1 }, [branch('B3')]);
  download(() => {});
  expect(presentCustomerCode(db, 'C1')).toBe('C2');
  const branches = db.from('customer_salesperson_branch').where({ branch_active: 1 });
  expect(branches.pick('branch_code')).toEqual([{ branch_code: 'B3' }]);
});

it('keeps a record apart that shares its id with one whose code changes', () => {
  download(() => [product('CREAM', 2), product('MILK', 2)]);
  const present = () => ['CREAM', 'MILK'].map((code) => presentProductCode(db, code));
  // BUTTER alone doesn't show whether CREAM or MILK was renamed, so neither is changed.
  download(() => product('BUTTER', 2));
  expect(present()).toEqual(['CREAM', 'MILK']);
  const applyCodes = followCodes(db);
  for (const code of ['CREAM', 'BUTTER']) product(code, 2);
  // Now the whole table counts as sent. CREAM is in it and MILK isn't, so MILK must have become
  // BUTTER.
  applyCodes(new Set(['product_table']));
  expect(present()).toEqual(['CREAM', 'BUTTER']);
});

it('knows the first code of a product, also after that was changed back', () => {
  // TEA is already stored, so the first round changes no code. The last one opens its row again,
  // which must not make TEA-2 or TEA-3 the first code.
  for (const code of ['TEA', 'TEA-2', 'TEA-3', 'TEA']) {
    download(() => product(code));
    expect(firstProductCode(db)(code)).toBe('TEA');
  }
});
