/*
 * Checks the life of a stock transfer against a test office: entering lines, drafting, sending,
 * correcting, deleting and loading own stock. The tests work on the real tables and compare what
 * the office received with what is left in the cart. The central rule is that goods move once,
 * even if a reply is lost and the lines change before the next attempt. Each test starts with
 * empty transfer tables and an empty cart for owner 2.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { NOT_TAKEN, openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';
import type { NewTransferLine } from './transferData';

// Replaces the watch on the user with a fixed state and silences the result message, so
// `sendTransfer` runs without any navigation.
vi.mock('@/navigation/watchUser', () => ({ watchUser: () => () => 'waiting', tellResult: () => {} }));

/**
 * The modules below are imported dynamically because static imports would be evaluated before the
 * test office is open.
 */
const office = await openTestOffice();
const { send } = await import('@/outbox/send');
const { addLines, changeLine, clearStockTransferCart, deleteLine, draftStockTransfer, readTransferLines } =
  await import('./transferData');
const { editSaved, getDraftedStockTransfer } = await import('./savedTransfers');
const { deleteEmptyTransfers, deleteStockTransfer } = await import('./deleteTransfer');
const { sendTransfer } = await import('./sendTransfer');
const { notEntered, stockIn } = await import('./ownStock');

// These tests cause failures that are logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

/**
 * The owners match the user ids given to `workFor`, so each cart belongs to the user who is logged
 * in at that point.
 */
const AMIN = { owner: 2 };
const BETTY = { owner: 5 };
const PLACES = { from: 'HQ', to: 'VAN' };

/**
 * Has no places of its own. Tests that need them on a line add them explicitly.
 */
const line = (product_code: string, quantity: number): NewTransferLine => ({
  ...{ product_code, quantity, unit_uom: 'CTN', unit_price: 2 },
});

let db: CompanyStore;

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  db = companyDB();
  for (const table of ['stock_transfer_cart', 'stock_transfer', 'stock_transfer_dtl'] as const) {
    db.from(table).delete();
  }
  // Runs after the tables are emptied, so that a draft from an earlier test is not continued.
  clearStockTransferCart(db, AMIN.owner);
});

/**
 * Reduces lines to text such as "TEA 10", so that comparisons cover product, quantity and order
 * but not the random ids.
 */
const moved = (which: { owner: number; st_id?: string }): string[] =>
  readTransferLines(db, which).map(({ product_code, quantity }) => `${product_code} ${quantity}`);

it.each(NOT_TAKEN)('moves goods once, whatever happens between two attempts: $do', async (fault) => {
  // Lines with a quantity of zero or less are not kept: of these four, only TEA and MILK reach the
  // cart.
  addLines(db, AMIN, [line('TEA', 10), line('MILK', 4), line('SALT', 0), line('RICE', -5)]);
  const [, milk] = readTransferLines(db, AMIN);
  await office.misbehave({ match: 'transferStockTransfer', ...fault });
  const first = draftStockTransfer(db, AMIN.owner, PLACES);
  expect(await send(db, 'stockTransfer', first)).toMatchObject({ isTaken: false });
  // A failed attempt leaves the goods in the cart, where they can still be corrected.
  expect(moved(AMIN)).toEqual(['TEA 10', 'MILK 4']);

  // A second user works on the same phone between the two attempts. That user's cart and draft
  // must neither change nor be changed by the first transfer.
  await workFor('serimaju', '5');
  addLines(db, BETTY, [line('TEA', 1)]);
  clearStockTransferCart(db, BETTY.owner);
  addLines(db, BETTY, [line('TEA', 7)]);
  const other = draftStockTransfer(db, BETTY.owner, PLACES);
  await workFor('serimaju', '2');

  deleteLine(db, AMIN, milk?.random_id ?? '');
  // Drafting again before the office has accepted the transfer returns the same id and updates its
  // lines, so the second attempt is not a new transfer.
  expect(draftStockTransfer(db, AMIN.owner, PLACES)).toBe(first);
  expect(moved({ ...AMIN, st_id: first })).toEqual(['TEA 10']);
  // Added after the draft, so it must not be part of the second attempt.
  addLines(db, AMIN, [line('RICE', 3)]);
  expect(await send(db, 'stockTransfer', first)).toMatchObject({ isTaken: true });

  // Lines added since then belong to the next transfer.
  expect([moved(AMIN), moved(BETTY), moved({ ...AMIN, st_id: first })]).toEqual([['RICE 3'], ['TEA 7'], []]);
  // Once a transfer has been accepted its id is finished, and the next draft gets a new one.
  expect(draftStockTransfer(db, AMIN.owner, PLACES)).not.toBe(first);
  expect(db.get('stock_transfer', other)?.details).toHaveLength(1);
  // The array must match in length as well, so this also proves that the office holds one transfer
  // and not two.
  expect(await office.received('transferStockTransfer')).toMatchObject([
    { id: first, object: { to_location: 'VAN', details: [{ product_code: 'TEA', quantity: 10 }] } },
  ]);
});

it.each([
  [
    'opened and changed',
    async (st_id: string) => {
      // Opening the saved transfer takes its lines out of the cart. From here on the correction is
      // made in the saved transfer, where index 1 is MILK.
      editSaved(db, st_id);
      deleteLine(db, { ...AMIN, st_id }, readTransferLines(db, { ...AMIN, st_id })[1]?.random_id ?? '');
      await send(db, 'stockTransfer', st_id);
    },
  ],
  ['deleted', (st_id: string) => deleteStockTransfer(db, st_id)],
])('includes nothing of a transfer that was %s after a lost reply in the next one', async (_, finish) => {
  addLines(db, AMIN, [line('TEA', 10), line('MILK', 4)]);
  // The reply is lost, so the phone can't tell whether the goods were moved and still has the
  // transfer.
  await office.misbehave({ match: 'transferStockTransfer', do: 'dropAfter' });
  const st_id = draftStockTransfer(db, AMIN.owner, PLACES);
  await send(db, 'stockTransfer', st_id);
  // Entered before the first transfer is finished. It is the only line that may remain for the
  // next one.
  addLines(db, AMIN, [line('RICE', 3)]);
  await finish(st_id);
  expect(moved(AMIN)).toEqual(['RICE 3']);
  expect(draftStockTransfer(db, AMIN.owner, PLACES)).not.toBe(st_id);
});

// Each case changes the cart after drafting. It then names the lines that the office should
// receive and those that should stay in the cart.
it.each<[what: string, change: (tea: string, milk: string) => void, sent: string[], left: string[]]>([
  [
    'with its corrections',
    (tea, milk) => {
      // The new quantity is sent but the new places are not: the office gets "TEA 6 HQ VAN",
      // although the change names NORTH and no source.
      changeLine(db, AMIN, tea, { quantity: 6, from_location: '', to_location: 'NORTH' });
      deleteLine(db, AMIN, milk);
      addLines(db, AMIN, [line('RICE', 3)]);
    },
    ['TEA 6 HQ VAN'],
    ['RICE 3'],
  ],
  [
    'as it was if all its goods were removed',
    (...ids) => {
      // Removing all the drafted goods doesn't empty the saved transfer. It is sent with both
      // original lines, and only RICE stays.
      for (const id of ids) deleteLine(db, AMIN, id);
      addLines(db, AMIN, [line('RICE', 3)]);
    },
    ['TEA 10 HQ VAN', 'MILK 4 HQ VAN'],
    ['RICE 3'],
  ],
  [
    'as it was after its cart was emptied',
    () => clearStockTransferCart(db, AMIN.owner),
    ['TEA 10 HQ VAN', 'MILK 4 HQ VAN'],
    [],
  ],
])('sends a saved transfer %s', async (_, change, sent, left) => {
  addLines(db, AMIN, [line('TEA', 10), line('MILK', 4)]);
  const [tea = '', milk = ''] = readTransferLines(db, AMIN).map(({ random_id }) => random_id);
  const st_id = draftStockTransfer(db, AMIN.owner, PLACES);
  change(tea, milk);
  expect(await sendTransfer(db, st_id)).toBe(true);
  const received = await office.received('transferStockTransfer');
  // Joins the details of all received transfers, so a line that was sent twice would show up as an
  // extra entry.
  const details = received.flatMap(({ object }) => object.details as Record<string, unknown>[]);
  const places = ['product_code', 'quantity', 'from_location', 'to_location'];
  expect(details.map((detail) => places.map((key) => detail[key]).join(' '))).toEqual(sent);
  expect(moved(AMIN)).toEqual(left);
});

it('edits a saved transfer by line and deletes it with its last line', async () => {
  addLines(db, AMIN, [line('TEA', 0.25)]);
  const st_id = draftStockTransfer(db, AMIN.owner, PLACES);
  const saved = { ...AMIN, st_id };
  // With the cart empty, the following changes can only affect the saved transfer.
  clearStockTransferCart(db, AMIN.owner);
  addLines(db, saved, [{ ...line('MILK', 2), from_location: 'HQ', to_location: 'VAN' }]);
  const [tea, milk] = readTransferLines(db, saved);
  changeLine(db, saved, tea?.random_id ?? '', { quantity: 0.75 });
  expect(moved(saved)).toEqual(['TEA 0.75', 'MILK 2']);
  expect(getDraftedStockTransfer(db)).toMatchObject([{ to: 'VAN', transfers: [{ st_id, count: 2 }] }]);
  // Drops lines that were not found, which also satisfies the type checker, and deletes the rest
  // one by one.
  for (const { random_id } of [tea, milk].flatMap((found) => found ?? [])) deleteLine(db, saved, random_id);
  await deleteEmptyTransfers(db);
  // The transfer no longer exists at this point. Adding a line to it must create neither a
  // transfer nor a detail without one, so both counts add up to 0.
  addLines(db, saved, [line('TEA', 1)]);
  expect(db.from('stock_transfer').count() + db.from('stock_transfer_dtl').count()).toBe(0);
});

it('corrects a line that was opened before printing emptied the cart', () => {
  addLines(db, AMIN, [line('TEA', 10)]);
  const [tea] = readTransferLines(db, AMIN);
  const st_id = draftStockTransfer(db, AMIN.owner, PLACES);
  clearStockTransferCart(db, AMIN.owner);
  // The id comes from a cart line that is already gone. The change has to reach the saved line
  // instead, which goes from 10 to 6.
  changeLine(db, AMIN, tea?.random_id ?? '', { quantity: 6 });
  expect(moved({ ...AMIN, st_id })).toEqual(['TEA 6']);
});

it('offers own stock once, in the unit in which it is counted', () => {
  const updated_at = new Date();
  const stock = { wh_code: 'VAN', active_status: 1, available_st_qty: 10 };
  const price = {
    product_uom_rate: 1,
    product_std_price: 3,
    product_min_price: 3,
    active_status: 1,
    updated_at,
  };
  // Index 0 is counted in "ctn" and index 1 has no unit name, so the second falls back to PCS.
  // Stock codes are stored in lower case to show that the join ignores case.
  for (const [place, code] of ['OWN-1', 'OWN-2'].entries()) {
    db.upsert('product_table', { product_code: code, search_uom: 'PCS', updated_at });
    db.upsert('warehouse_stock', {
      ...stock,
      uniqueCode: code,
      product_code: code.toLowerCase(),
      uom_name: place ? '' : 'ctn',
    });
    // Three units per product show that only the counted one is offered. The ids run from 900000
    // to 900002 and from 900010 to 900012, so they don't collide.
    db.upsert(
      'product_uom_price_table',
      ['CTN', 'PCS', 'BOX'].map((product_uom, unit) => ({
        ...price,
        product_uom_price_id: 900_000 + 10 * place + unit,
        product_code: code,
        product_uom,
      })),
    );
  }
  // Reads stock and cart anew on each call and ignores other products that the warehouse may hold.
  const own = () =>
    notEntered(stockIn(db, 'VAN'), readTransferLines(db, AMIN)).filter(({ product }) =>
      product.product_code.startsWith('OWN'),
    );
  expect(own()).toMatchObject([
    { unit: 'CTN', available: 10 },
    { unit: 'PCS', available: 10 },
  ]);
  // `line` enters the product in CTN, which matches the first stock entry. That entry disappears
  // and the one counted in PCS remains.
  addLines(db, AMIN, [line(own()[0]?.product.product_code ?? '', 10)]);
  expect(own()).toMatchObject([{ unit: 'PCS', available: 10 }]);
});
