/*
 * Runs whole documents through a test database, from cart to stored order, credit note, delivery
 * order and outgoing data. The first tests fill a cart with `newDocument` and save it, and the
 * later ones reopen the stored order SO-1 with `savedDocument`. Number counters, preferences and
 * the logged-in salesperson are shared state, so the expected numbers depend on the order of saves
 * within a test. Each test gets its company data anew before it starts.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { clearFlags, flags } from '@/foundation/state/flags';
import { answerDialog, currentDialog } from '@/platform/dialogs';
import { store as storePreference } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import { companionsOf } from './companions';
import { offerToRemoveEmptyLines } from './lines/emptyLines';
import { from_store } from './loadDocument';
import { newDocument } from './newDocument';
import { savedDocument } from './savedDocument';
import { HEADER, logIn, openTestCompany, product, soldLine } from './testCompany';
import { outgoingDocument } from './transfer/outgoingDocument';

let db: CompanyStore;

beforeEach(async () => {
  db = await openTestCompany();
  db.upsert('product_table', [product('TEA'), product('MILK')]);
  db.upsert('customer_table', { cust_id: 3, cust_code: 'C3', cust_company_name: 'Shop' });
  db.upsert('customer_salesperson_branch', {
    branch_id: 12,
    cust_id: 3,
    salesperson_id: 7,
    branch_active: 1,
    branch_code: 'B12',
    branch_name: 'North',
  });
});

afterEach(() => {
  // Flags are module state and would otherwise carry over to the next test.
  clearFlags();
});

/**
 * The cart takes its customer and branch from these preferences, which are stored per salesperson.
 */
const choose = (salesperson = 7): void => {
  storePreference(db, salesperson, '@ORDER:custCode', 'C3');
  storePreference(db, salesperson, '@ORDER:branchId', '12');
};

const documentsMadeFrom = (id: string) => companionsOf(db, id).map((companion) => companion.id);

/**
 * Lists the lines that aren't deleted, in display order; undefined if the document isn't stored.
 */
const linesOf = (order_id: string) =>
  from_store(db, order_id)?.OrderItemsList.map((line) => [line.product_code, line.quantity]);

const freeTea = {
  child_code: 'TEA',
  child_name: 'TEA',
  child_desc: 'FOC',
  child_parent: 'TEA',
  child_qty: 1,
  child_unit_price: 0,
  child_total: 0,
  child_uom: 'PCS',
  child_salesperson_remark: 'FOC',
};

const photo = (upload_filename: string, upload_salesperson_id: number) => ({
  upload_filename,
  upload_image: 'x',
  upload_type_name: 'Shop',
  upload_salesperson_id,
  upload_bind_id: 'notavailable',
  upload_bind_type: 'SO',
  taken_date: new Date(),
});

/** Makes the database reject document lines with this product. */
const refuse = (code: string): void =>
  db.database.exec(
    `CREATE TRIGGER refuse BEFORE INSERT ON order_item_table WHEN NEW.product_code = '${code}'
     BEGIN SELECT RAISE(ABORT, 'refused'); END`,
  );

/**
 * Sold goods come to 2 × 5 + 3 × 4 = 22. The returned MILK, worth 4, isn't part of that and ends
 * up in a credit note.
 */
const fillCart = (): void => {
  const document = newDocument(db, 'sales');
  document.put({
    ...soldLine('TEA', 2, 5),
    hasFoc: true,
    isPackage: true,
    parent: 'FOC',
    children: [freeTea],
  });
  document.put({ ...soldLine('MILK', 1, 4), is_return: true });
  document.put(soldLine('MILK', 3, 4));
};

it('takes the goods from stock in the same commit, as the app may be closed right after it', async () => {
  db.upsert('warehouse_stock', { uniqueCode: 'A TEA', wh_code: 'A', product_code: 'TEA' });
  choose();
  const cart = newDocument(db, 'sales', 7);
  cart.put(soldLine('TEA', 2, 1));
  const taken: unknown[] = [];
  // The listener reads the stock at the moment the order's change is announced. If the stock were
  // updated in a later commit, it would not see the 2 pieces yet.
  const stop = db.onChange('order_table', () => taken.push(db.get('warehouse_stock', 'A TEA')?.mine_qty));
  await cart.save({ ...HEADER, warehouse: { wh_code: 'A' } });
  stop();
  expect(taken).toEqual([2]);
});

describe('a new document', () => {
  it('is saved with all related records and empties the cart', async () => {
    choose();
    fillCart();
    // One photo of each of two salespeople, both not bound to a document yet.
    db.upsert('salesperson_upload_v2', [photo('own', 7), photo('other', 8)]);
    const document = newDocument(db, 'sales');
    document.locate(3.1, 101.7);
    // A plain "&" and a literal "&amp;" in one text show that neither storing nor sending escapes
    // or unescapes it.
    const order_remark = 'A & B, not &amp;';
    const header = { ...HEADER, order_remark };
    expect(await document.save(header, { makeDeliveryOrder: true })).toBe('SO-KL-1-41');

    const saved = from_store(db, 'SO-KL-1-41');
    expect(saved).toMatchObject({
      cust_code: 'C3',
      cust_name: 'Shop',
      branch_code: 'B12',
      order_remark,
      grand_total: 22,
      doc_type: 'sales',
    });
    const withoutDetails = { disc_1: 0, mix_discount: '', project_no: '', batch_no: '', unit_length: '' };
    // The empty object accepts any content, but the list must still have exactly three entries.
    expect(outgoingDocument(db, 'SO-KL-1-41', 'final', new Date())?.order).toMatchObject({
      order_remark,
      OrderitemList: [withoutDetails, {}, withoutDetails],
    });
    expect(linesOf('SO-KL-1-41')).toEqual([
      ['TEA', 2],
      ['MILK', 3],
    ]);
    // The returned goods cause the credit note; the delivery order comes from the option passed to
    // `save`.
    expect(documentsMadeFrom('SO-KL-1-41')).toEqual(['CN-KL-1-10', 'DO-KL-1-5']);
    // The lookup goes from the source to what was made from it, so the credit note itself has no
    // companions.
    expect(documentsMadeFrom('CN-KL-1-10')).toEqual([]);
    expect(from_store(db, 'CN-KL-1-10')).toMatchObject({
      order_remark: 'CREATED AS credit FROM SO-KL-1-41',
      branch_code: 'B12',
      grand_total: 4,
      OrderItemsList: [{ is_return: true, children: [] }],
    });
    // The delivery order has the sold lines only, hence the same 22, and keeps the free item that
    // belongs to the tea.
    expect(from_store(db, 'DO-KL-1-5')).toMatchObject({
      branch_code: 'B12',
      grand_total: 22,
      OrderItemsList: [{ children: [{ child_desc: 'FOC' }] }, {}],
    });
    expect(db.get('branch_order', 'SO-KL-1-41')).toMatchObject({ latitude: 3.1, longitude: 101.7 });
    // Saving binds the photo of salesperson 7 and leaves the other person's alone.
    expect(db.from('salesperson_upload_v2').pick('upload_bind_id')).toEqual([
      { upload_bind_id: 'SO-KL-1-41' },
      { upload_bind_id: 'notavailable' },
    ]);
    expect(newDocument(db, 'sales').lines()).toEqual([]);
    expect(newDocument(db, 'sales').customer().cust_code).toBe('');
    expect(db.get('doc_id', 7)).toMatchObject({ so_prefix: 'SO-41', cn_prefix: 'CN-10', do_prefix: 'DO-5' });
  });

  it("stays complete in the cart when a line can't be saved", async () => {
    choose();
    fillCart();
    newDocument(db, 'sales').put(soldLine('TEA', 9, 1));
    // Tea comes first in the cart and isn't refused, so the save fails with part of its work
    // possibly done. The expectations below show that nothing of it remains.
    refuse('MILK');
    const before = newDocument(db, 'sales').lines();
    expect(await newDocument(db, 'sales').save(HEADER)).toBeUndefined();
    expect(newDocument(db, 'sales').lines()).toEqual(before);
    // SO-1 is in the test company from the start.
    expect(db.from('order_table').pick('order_id')).toEqual([{ order_id: 'SO-1' }]);
    expect(db.from('order_item_table').count()).toBe(0);
    // The credit note's number is given back as well: the counter is still at 9.
    expect(db.get('doc_id', 7)?.cn_prefix).toBe('CN-9');
    db.database.exec('DROP TRIGGER refuse');
    // The retry gets the number that the failed save would have had. Of the four cart lines three
    // stay in the order, since the returned one moves to the credit note.
    expect(await newDocument(db, 'sales').save(HEADER)).toBe('SO-KL-1-41');
    expect(linesOf('SO-KL-1-41')).toHaveLength(3);
  });

  it('gets its own number and line ids when two are saved within the same millisecond', async () => {
    const save = async () => {
      newDocument(db, 'sales').put(soldLine('TEA', 1, 5));
      newDocument(db, 'sales').put(soldLine('TEA', 2, 5));
      await newDocument(db, 'sales').save(HEADER);
    };
    await save();
    await save();
    const both = [
      ['TEA', 1],
      ['TEA', 2],
    ];
    // Both documents are compared in full, because a line id used twice would let one line replace
    // another.
    expect([linesOf('SO-KL-1-41'), linesOf('SO-KL-1-42')]).toEqual([both, both]);
  });

  it('keeps its number when others are created and when the server resets the counter', () => {
    const note = newDocument(db, 'credit');
    expect(note.number()).toBe('CN-KL-1-10');
    // Puts the counter back to 9 although the open credit note already holds 10. The next note
    // must therefore skip to 11.
    db.upsert('doc_id', { loginId: 7, cn_prefix: 'CN-9' });
    fillCart();
    newDocument(db, 'sales').save(HEADER);
    // Read directly after a save that isn't awaited, so the documents must be stored before `save`
    // first waits.
    expect(documentsMadeFrom('SO-KL-1-41')).toEqual(['CN-KL-1-11']);
    expect(newDocument(db, 'credit').number()).toBe('CN-KL-1-10');
  });

  it('belongs to one of the salespeople who share a database', async () => {
    newDocument(db, 'sales').put(soldLine('TEA', 1, 5));
    // Asking for the number reserves it, which is why the second salesperson gets 42 even though
    // that order is saved first.
    const first = newDocument(db, 'sales').number();
    logIn(8);
    const second = newDocument(db, 'sales');
    expect(second.lines()).toEqual([]);
    second.put(soldLine('MILK', 1, 4));
    // Halves the second cart from 4 to 2. The first cart must still total 5 afterwards.
    second.discountAll({ discount: 50, type: 'PercentDiscountType' });
    expect(await second.save(HEADER)).toBe('SO-KL-1-42');
    logIn(7);
    expect(newDocument(db, 'sales').totals().grand_total).toBe(5);
    expect(await newDocument(db, 'sales').save(HEADER)).toBe(first);
    // `slice(1)` drops SO-1, which the test company already contains.
    expect(db.from('order_table').pick('order_id', 'salesperson_id', 'grand_total').slice(1)).toEqual([
      { order_id: 'SO-KL-1-42', salesperson_id: 8, grand_total: 2 },
      { order_id: first, salesperson_id: 7, grand_total: 5 },
    ]);
  });

  it('becomes a credit note if it contains only returned goods', async () => {
    newDocument(db, 'sales').put({ ...soldLine('TEA', 1, 5), is_return: true });
    expect(await newDocument(db, 'sales').save(HEADER)).toBe('CN-KL-1-10');
    expect(db.from('order_table').pick('order_id', 'doc_type').slice(1)).toEqual([
      { order_id: 'CN-KL-1-10', doc_type: 'credit' },
    ]);
    // The cart is empty after the first save, and an empty cart gives no document.
    expect(await newDocument(db, 'sales').save(HEADER)).toBeUndefined();
  });

  it('asks about lines without quantity unless there are no others', async () => {
    flags.app_del_zero_items = '1';
    const save = async (...quantities: number[]) => {
      for (const quantity of quantities) newDocument(db, 'sales').put(soldLine('TEA', quantity, 5));
      const saved = await newDocument(db, 'sales').save(HEADER);
      await offerToRemoveEmptyLines(db, saved ?? '');
      return saved;
    };
    // Both lines are without quantity, so no question appears and both are kept; a dialog would
    // leave this call waiting.
    expect(await save(0, 0)).toBe('SO-KL-1-41');
    // Not awaited, since it finishes only after the dialog is answered below.
    const saving = save(0, 2);
    // The dialog opens some time after the save has finished, so the test has to poll for it.
    await expect.poll(() => currentDialog()?.message).toContain('1 item found');
    answerDialog(currentDialog()?.id ?? 0, 1);
    expect(await saving).toBe('SO-KL-1-42');
    expect([linesOf('SO-KL-1-41')?.length, linesOf('SO-KL-1-42')]).toEqual([2, [['TEA', 2]]]);
  });
});

describe('a saved document', () => {
  // Reads SO-1 from the database on each call, so expectations see what was stored and not the
  // state of an earlier object.
  const open = () => {
    const document = savedDocument(db, 'SO-1');
    if (!document) throw new Error('no document');
    return document;
  };
  const log = () => db.get('order_table', 'SO-1')?.log;
  // Changes the customer and clears the branch but doesn't save; callers do that.
  const giveToShop = () => {
    const document = open();
    document.keepCustomer({ ...document.customer(), cust_code: 'C3', branch_id: '' });
    return document;
  };

  it('logs changes of customer, total and lines once', async () => {
    const first = open();
    first.put(soldLine('TEA', 2, 5));
    await first.save(HEADER);
    // Saving again without a change must not add an entry.
    await open().save(HEADER);
    expect(log()).toMatchObject([{ grand_total: 0, new_grand_total: 10, new_cust_code: 'C1' }]);
    const [line] = open().lines();
    open().setQuantity(line?.cart_id ?? 0, 3);
    // Changing the quantity is logged on the line: 3 × 5 gives the new total of 15.
    expect(open().lines()[0]?.log).toMatchObject([{ quantity: 2, new_quantity: 3, new_sub_total: 15 }]);
    await giveToShop().save(HEADER);
    // One entry is from the first save. The changes of quantity and customer together add just one
    // more.
    expect(log()).toHaveLength(2);
    expect(open().customer()).toMatchObject({ cust_code: 'C3', cust_name: 'Shop' });
  });

  it('loses the branch but keeps its position when the customer changes', async () => {
    const place = { latitude: 3.1, longitude: 101.7 };
    db.upsert('branch_order', {
      order_id: 'SO-1',
      order_type: 'SO',
      salesperson_id: 7,
      branch_id: 12,
      ...place,
    });
    await giveToShop().save(HEADER);
    expect(open().customer()).toMatchObject({ cust_code: 'C3', branch_code: '' });
    // Only the link to the branch is dropped; the coordinates recorded with the order stay in the
    // same row.
    expect(db.get('branch_order', 'SO-1')).toMatchObject(place);
  });

  it('credits returned goods only once when saved repeatedly', async () => {
    open().put(soldLine('TEA', 2, 5));
    open().put({ ...soldLine('MILK', 1, 4), is_return: true });
    await open().save(HEADER);
    // The returned line has already moved to the credit note, so this save has nothing more to
    // credit.
    await open().save(HEADER);
    open().put({ ...soldLine('MILK', 2, 4), is_return: true });
    await open().save(HEADER);
    expect(documentsMadeFrom('SO-1')).toEqual(['CN-KL-1-10']);
    // The second return joins the same credit note: 1 × 4 + 2 × 4 = 12.
    expect([linesOf('SO-1'), from_store(db, 'CN-KL-1-10')?.grand_total]).toEqual([[['TEA', 2]], 12]);
    expect(db.get('order_table', 'SO-1')?.items).toHaveLength(1);
    await giveToShop().save(HEADER);
    // The credit note follows its source when the customer changes.
    expect(from_store(db, 'CN-KL-1-10')).toMatchObject({ cust_code: 'C3' });
  });

  // The expected texts are product code and `cancel_status`, not quantity: "MILK 1" is a removed
  // line that still goes out as cancelled. It is needed once the order may have reached the
  // server, which an outbox entry with `sent_as` indicates. Otherwise the line is left out
  // altogether.
  it.each([
    ['that was never sent', undefined, ['TEA 0']],
    ['that was sent, even if no reply came', 'draft', ['MILK 1', 'TEA 0']],
  ])('%s loses its lines without quantity', async (_, sent_as, lines) => {
    flags.app_del_zero_items = '1';
    open().put(soldLine('TEA', 2, 5));
    open().put(soldLine('MILK', 0, 4));
    const entry = { entry_id: 'document:SO-1', kind: 'document', record_id: 'SO-1', salesperson_id: 7 };
    if (sent_as) db.upsert('outbox', { ...entry, sent_as });
    const offered = offerToRemoveEmptyLines(db, 'SO-1');
    // No polling is needed here, as the dialog is already open when the call returns its promise.
    answerDialog(currentDialog()?.id ?? 0, 1);
    await offered;
    // In both cases the app itself no longer lists the line; the difference is only in what is
    // sent.
    expect(linesOf('SO-1')).toEqual([['TEA', 2]]);
    const { order } = outgoingDocument(db, 'SO-1', 'final', new Date()) ?? {};
    expect(order?.OrderitemList.map((line) => `${line.product_code} ${line.cancel_status}`)).toEqual(lines);
  });

  it('is undefined after it was sent', () => {
    // The test company starts with SO-1 alone, so no order is stored under this number.
    expect(savedDocument(db, 'SO-9')).toBeUndefined();
  });
});
