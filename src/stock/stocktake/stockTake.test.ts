/*
 * Runs counting, drafts, undo and sending of stock takes against a test office and a real company
 * store. The bag is addressed by an owner alone, a draft by an owner with an st_id, and most
 * helpers take either. Tests write with `count`, read back with `counted` and compare the texts,
 * so the order of products and units is checked too. Each test starts from a reset office and four
 * emptied tables.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { tapInDialog } from '@/platform/testDialogs';
import { NOT_TAKEN, openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';
import { formOf } from './countForm';

/**
 * Static imports are evaluated before this line. The modules below are imported dynamically, so
 * that they can load once the test office is open.
 */
const office = await openTestOffice();
const { send } = await import('@/outbox/send');
const { countInto, countingNow, keepCustomer, readCustomer, readLines } = await import(
  '@/fieldwork/counting'
);
const { askWhoseItIs } = await import('@/navigation/askWhoseItIs');
const { countAt, enteredCounts, saveBag } = await import('@/fieldwork/bagCustomer');
const { readUnits, unitsIn } = await import('./countedUnits');
const { deleteShelfEntry, saveShelfEntry } = await import('@/fieldwork/shelfEntries');
const { clearStockTake, saveStockTakeData } = await import('./StockTakeData');
const { countOf } = await import('./countForm');

// These tests cause failures that are logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

const AH_SENG = { cust_code: '300-A002', cust_name: 'Ah Seng' };
const PAK_MAT = { cust_code: '300-A001', cust_name: 'Pak Mat' };
const AMIN = { owner: 2 };
const BETTY = { owner: 5 };

/**
 * Set anew before each test, after workFor has chosen the company and the user.
 */
let db: CompanyStore;

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  db = companyDB();
  // Some tests count or list whole tables, so a row left in one of these would change their
  // results.
  const used = ['stock_take_cart', 'stocktakeshelf', 'saved_stock_take', 'saved_stocktake_items'] as const;
  for (const table of used) db.from(table).delete();
});

const productOf = (product_code: string) => ({
  product_code,
  product_name: `Product ${product_code}`,
  product_remark: '',
  product_desc: '',
});

/**
 * Saves a typed total for one unit and returns whether it was stored. No earlier entry is passed
 * to countOf, so a second call for the same unit replaces the first: TEA PCS 12 and then 10 leaves
 * 10. The entry carries Ah Seng's code whoever the bag belongs to.
 */
const count = (where: { owner: number; st_id?: number }, code: string, unit: string, current: number) =>
  saveShelfEntry(
    db,
    where,
    { product: productOf(code), unit, cust_code: AH_SENG.cust_code },
    countOf({ ...formOf(undefined), current: { typed: current, isTotal: true } }, undefined),
  );

/**
 * Gives one text per product: its code, then the random_id and current quantity of each unit in
 * stored order. One CTN entry of 5 for AB-01 reads 'AB-01 | AB-01CTN 5'.
 */
const counted = (where: { owner: number; st_id?: number }) =>
  readLines(db, where).map(({ product_code, uom_list }) =>
    [
      product_code,
      ...uom_list.map(({ random_id, current_quantity }) => `${random_id} ${current_quantity}`),
    ].join(' | '),
  );

it('keeps the counts and drafts of two users apart', () => {
  count(AMIN, 'AB-01', 'CTN', 1);
  count(AMIN, 'AB-01', 'PCS', 2);
  count(BETTY, 'AB-01', 'CTN', 9);
  // Moves Amin's CTN 1 and PCS 2 into a new draft and leaves his bag empty, so the CTN 5 counted
  // next stands there alone.
  const st_id = saveBag(db, AMIN.owner, AH_SENG);
  const draft = { ...AMIN, st_id };
  count(AMIN, 'AB-01', 'CTN', 5);
  // The unit ' ctn' is taken as the CTN that came with the draft: its 3 replaces the 1 in the same
  // place, and the random_id takes the new spelling.
  count(draft, 'AB-01', ' ctn', 3);
  count(draft, 'AB-01', 'BOX', 4);
  count(draft, 'TEA', 'PCS', 6);

  expect(counted(AMIN)).toEqual(['AB-01 | AB-01CTN 5']);
  expect(counted(BETTY)).toEqual(['AB-01 | AB-01CTN 9']);
  expect(counted(draft)).toEqual(['AB-01 | AB-01 ctn 3 | AB-01PCS 2 | AB-01BOX 4', 'TEA | TEAPCS 6']);
  // The draft belongs to Amin, so a count under Betty's number is refused, although the st_id
  // exists.
  expect(count({ ...BETTY, st_id }, 'TEA', 'PCS', 1)).toBe(false);

  deleteShelfEntry(db, draft, 'TEA', 'PCS');
  // Amin's bag holds just CTN by now, so there is no PCS entry to delete. The draft has one, under
  // the same owner and product.
  deleteShelfEntry(db, AMIN, 'AB-01', 'PCS');
  clearStockTake(db, AMIN);
  expect([counted(AMIN), counted(BETTY)]).toEqual([[], ['AB-01 | AB-01CTN 9']]);
  expect(counted(draft)).toHaveLength(1);

  clearStockTake(db, draft);
  // Once cleared, the draft takes no more counts, unlike a bag, which can be filled again.
  expect(count(draft, 'TEA', 'PCS', 1)).toBe(false);
});

it('moves the unit saved last to the end, and deletes it with its line', () => {
  // The second CTN save puts that unit behind PCS instead of adding a second CTN entry.
  for (const unit of ['CTN', 'PCS', 'CTN']) count(AMIN, 'A100', unit, 1);
  expect(counted(AMIN)).toEqual(['A100 | A100PCS 1 | A100CTN 1']);
  // Deleting the last unit must also remove the product's own row, hence the sum over both tables.
  for (const unit of ['CTN', 'PCS']) deleteShelfEntry(db, AMIN, 'A100', unit);
  expect(db.from('stock_take_cart').count() + db.from('stocktakeshelf').count()).toBe(0);
});

it('empties the bag for the next customer and saves the lines for the previous one', () => {
  countAt(db, AMIN.owner, PAK_MAT);
  count(AMIN, 'TEA', 'PCS', 12);
  // Returns the name of the customer whose counts were put away. Pak Mat's TEA is now in a draft
  // under his code, and the bag is empty for Ah Seng.
  expect(countAt(db, AMIN.owner, AH_SENG)).toBe('Pak Mat');
  expect(counted(AMIN)).toEqual([]);
  expect(db.from('saved_stock_take').all()).toMatchObject([{ cust_code: PAK_MAT.cust_code }]);
});

it('sends a reopened draft for the customer that its screen shows', async () => {
  count(AMIN, 'TEA', 'PCS', 12);
  const draft = { ...AMIN, st_id: saveBag(db, AMIN.owner, AH_SENG) };
  countInto(db, draft);
  // The draft has a line, yet nothing is reported, so choosing another customer for a reopened
  // draft raises no question.
  expect(enteredCounts(db)).toBeUndefined();
  keepCustomer(db, draft, PAK_MAT);
  expect(readCustomer(db, draft)).toEqual(PAK_MAT);
  await send(db, 'stockTake', String(draft.st_id));
  const { cust_code } = PAK_MAT;
  // TEA was counted with Ah Seng's code. Both the stock take and its item must arrive with Pak
  // Mat's, the customer kept last.
  expect(await office.received('transferStockTake')).toMatchObject([
    { object: { cust_code, st_items: [{ cust_code }] } },
  ]);
});

// Each row gives the button pressed and what must be left: the bag's customer, the number of
// counted products and the drafts. Cancelling changes nothing, correcting moves the count to Pak
// Mat, and starting over puts it into a draft for Ah Seng.
it.each([
  ['CANCEL', { bag: AH_SENG, counts: 1, drafts: [] }],
  ['Correct the customer', { bag: PAK_MAT, counts: 1, drafts: [] }],
  ['Start over', { bag: PAK_MAT, counts: 0, drafts: [{ cust_code: AH_SENG.cust_code }] }],
])('asks whose the counts are when another customer is chosen: %s', async (pressed, expected) => {
  countInto(db, AMIN);
  keepCustomer(db, AMIN, AH_SENG);
  // A bag that has a customer but no counts gives no reason to ask. The TEA counted next does.
  expect(enteredCounts(db)).toBeUndefined();
  count(AMIN, 'TEA', 'PCS', 12);
  // Not awaited yet: the promise settles after a button is pressed, so awaiting it here would
  // block the test.
  const asking = askWhoseItIs(enteredCounts(db), PAK_MAT);
  await tapInDialog(pressed);
  if (await asking) keepCustomer(db, AMIN, PAK_MAT);
  const drafts = db.from('saved_stock_take').pick('cust_code');
  expect({ bag: readCustomer(db, AMIN), counts: counted(AMIN).length, drafts }).toEqual(expected);
});

it('brings cleared counts back, without those made since for another customer', () => {
  keepCustomer(db, AMIN, AH_SENG);
  count(AMIN, 'TEA', 'PCS', 12);
  count(AMIN, 'TEA', 'CTN', 1);
  const before = readLines(db, AMIN);
  const undo = clearStockTake(db, AMIN);
  keepCustomer(db, AMIN, PAK_MAT);
  count(AMIN, 'MILK', 'PCS', 3);
  // The bag holds Pak Mat's MILK by now. Undo brings back Ah Seng with his two TEA units exactly
  // as before and moves MILK to a draft of its own, so neither customer's counts are lost or
  // mixed.
  undo();
  expect([readCustomer(db, AMIN), readLines(db, AMIN)]).toEqual([AH_SENG, before]);
  const [draft] = db.from('saved_stock_take').all();
  expect(draft).toMatchObject({ cust_code: PAK_MAT.cust_code, st_items: [{ product_code: 'MILK' }] });

  const saved = { ...AMIN, st_id: draft?.st_id };
  // Clears the draft and undoes it at once, which must restore a draft as well as a bag.
  clearStockTake(db, saved)();
  expect(counted(saved)).toEqual(['MILK | MILKPCS 3']);
});

it('brings cleared counts back beside those made since for the same customer', () => {
  keepCustomer(db, AMIN, AH_SENG);
  count(AMIN, 'TEA', 'PCS', 12);
  count(AMIN, 'TEA', 'CTN', 1);
  const undo = clearStockTake(db, AMIN);
  count(AMIN, 'TEA', 'PCS', 10);
  count(AMIN, 'TEA', 'BOX', 3);
  // The newer count wins where both have the unit, so PCS stays 10 and not 12. BOX 3 is kept, and
  // CTN 1, which has no newer count, is added at the end.
  undo();
  expect(counted(AMIN)).toEqual(['TEA | TEAPCS 10 | TEABOX 3 | TEACTN 1']);
});

it('counts into the stock take shown last, also if the device was full then', () => {
  countInto(db, AMIN);
  // Makes the store's write throw as on a full device. The choice of stock take 7 must hold even
  // so, or the next counts would go into the bag that was chosen before.
  const write = vi.spyOn(db, 'write').mockImplementation(() => {
    throw new Error('database or disk is full');
  });
  countInto(db, { ...AMIN, st_id: 7 });
  write.mockRestore();
  expect(countingNow(db)).toEqual({ ...AMIN, st_id: 7 });
  countInto(db, AMIN);
  expect(countingNow(db)).toEqual(AMIN);
});

// Runs once for each way in which the office can fail to take a transfer. The first send meets the
// fault and must keep all 500 products. The second goes through.
it.each(NOT_TAKEN)('counts, corrects and sends 500 products once: $do', async (fault) => {
  for (let place = 0; place < 500; place += 1) count(AMIN, `P${place}`, 'PCS', place);
  saveStockTakeData(db, AMIN, AH_SENG);
  const st_id = db.from('saved_stock_take').first()?.st_id ?? 0;
  countInto(db, { ...AMIN, st_id });
  expect(countingNow(db)).toEqual({ ...AMIN, st_id });
  // P7 was counted as 7 from its place in the loop. It is corrected to 70 in the saved stock take,
  // where the 500 lines now are.
  count(countingNow(db), 'P7', 'PCS', 70);

  await office.misbehave({ match: 'transferStockTake', ...fault });
  expect((await send(db, 'stockTake', String(st_id))).isTaken).toBe(false);
  expect(counted({ ...AMIN, st_id })).toHaveLength(500);
  expect((await send(db, 'stockTake', String(st_id))).isTaken).toBe(true);

  const received = await office.received('transferStockTake');
  // toMatchObject also compares the length of an array, so a second copy of the stock take would
  // fail here.
  expect(received).toMatchObject([{ id: String(st_id), object: { cust_code: AH_SENG.cust_code } }]);
  const sent = received[0]?.object as { st_items: { uom_list: object[] }[] } | undefined;
  expect(sent?.st_items).toHaveLength(500);
  // P7 is still at index 7 after its correction, so correcting a count doesn't move the product.
  expect(sent?.st_items[7]?.uom_list).toMatchObject([
    { random_id: 'P7PCS', current_quantity: 70, suggest_return: 0, expiry_date: '1970-02-01 0:0:0' },
  ]);
  // A stock take that was taken leaves neither item rows nor shelf entries behind.
  expect(db.from('saved_stocktake_items').count() + db.from('stocktakeshelf').count()).toBe(0);
});

it('lists the units of each product with their counts', () => {
  const price = { product_code: 'TEA', product_uom_rate: 1, product_std_price: 1, product_min_price: 1 };
  // OLD is the one inactive unit, and it must be missing from the list.
  const units = ['PCS', 'CTN', 'OLD'].map((product_uom, place) => ({
    ...price,
    product_uom,
    product_uom_price_id: 900_000 + place,
    active_status: product_uom === 'OLD' ? 0 : 1,
    updated_at: new Date(),
  }));
  db.upsert('product_uom_price_table', units);
  countInto(db, AMIN);
  count(AMIN, 'TEA', 'CTN', 4);
  // A unit without a count has undefined and not 0, so it can be told apart from one that was
  // counted as zero.
  expect(unitsIn(readUnits(db, ['TEA']))('TEA')).toEqual([
    { unit: 'PCS', counted: undefined },
    { unit: 'CTN', counted: { current: 4, suggested: 0 } },
  ]);
});
