/*
 * Tests deletions against real company databases: each test writes rows, calls `DeleteCart` and
 * then reads the tables to see what is left. The calls report their result as the text `1` or `0`.
 * The first group works in one empty company, while the reset test fills two and makes one of them
 * refuse a deletion.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { deviceId, ISSUED } from '@/platform/deviceId';
import { deviceStore } from '@/platform/deviceStore';
import { secureStore } from '@/platform/secureStore';
import { countSaved } from '@/storage/access/savedCounts';
import { openCompanyFile } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import { companyFile } from '@/storage/files/companyList';
import { MultiCompany } from '@/storage/files/MultiCompany';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { DeleteCart } from './DeleteCart';

const line = (order_item_id: number, order_id: string) => ({
  order_item_id,
  order_id,
  quantity: 1,
  unit_uom: 'PCS',
  sub_total: 5,
  status: 0,
  random: String(order_item_id),
  children: [{ child_parent: 'P', child_name: 'free cup' }],
});

/**
 * The lines are saved as part of the order, but can be read as rows of `order_item_table`.
 * `checkin` holds the ids of the visits that the document belongs to.
 */
const saveDocument = (order_id: string, lines: number[], checkin: string[] = []) =>
  companyDB().upsert('order_table', {
    random_id: order_id,
    order_id,
    order_date: '2026-03-05 09:30',
    order_remark: '',
    order_status: 0,
    salesperson_id: 7,
    doc_type: 'invoice',
    items: lines.map((id) => line(id, order_id)),
    checkin,
  });

const pay = (payment_id: string, with_doc_id: string) =>
  companyDB().upsert('salesperson_payment', { payment_id, cust_code: 'C1', payment_amount: 50, with_doc_id });

const paymentIds = () =>
  companyDB()
    .from('salesperson_payment')
    .all()
    .map((payment) => payment.payment_id);

describe('deletion from the company database', () => {
  // A new empty company for each test lets the tests count whole tables and reuse ids.
  beforeEach(async () => {
    await openEmptyCompany();
  });

  it('deletes a saved document with its lines and first payment, and removes it from its visit', async () => {
    const visit = { random_id: '1', cust_id: 1, cust_name: 'Shop', salesperson_id: 7 };
    // V1 lists INV-1 twice, to show that each occurrence is removed from it and INV-2 stays.
    companyDB().upsert('check_in_table', [
      { ...visit, check_in_id: 'V1', documents: ['INV-1', 'INV-2', 'INV-1'] },
      { ...visit, check_in_id: 'V2', documents: ['INV-1'] },
    ]);
    saveDocument('INV-1', [1, 2], ['V1', 'V2']);
    saveDocument('INV-2', [3]);
    pay('PM1', 'INV-1');
    pay('PM2', 'INV-1');
    // An unknown id deletes nothing and gives `0`.
    expect(await DeleteCart.deleteOrderByOrderId('INV-9')).toBe('0');
    expect(await DeleteCart.deleteOrderByOrderId('INV-1')).toBe('1');
    expect(companyDB().from('order_table').pick('order_id')).toEqual([{ order_id: 'INV-2' }]);
    expect(companyDB().from('order_item_table').pick('order_item_id')).toEqual([{ order_item_id: 3 }]);
    // The document names V1 and V2, but only the first visit in its list is changed.
    expect(companyDB().from('check_in_table').pick('documents')).toEqual([
      { documents: ['INV-2'] },
      { documents: ['INV-1'] },
    ]);
    // Both payments belong to INV-1, and only the first is deleted with it.
    expect(paymentIds()).toEqual(['PM2']);
    expect([countSaved(companyDB(), 'invoice'), countSaved(companyDB(), 'checkin')]).toEqual([1, 0]);
  });

  it("clears only the current type's cart, and deletes photos by what they belong to", async () => {
    const item = { random_id: 1, salesperson_id: 7, quantity: 1, unit_price: 5, sub_total: 5 };
    companyDB().upsert('order_cart_table', [
      { ...item, cart_id: 1, doc_type: 'invoice' },
      { ...item, cart_id: 2, doc_type: 'cash' },
    ]);
    setDocumentType('invoice');
    // Both ids are passed, but item 2 is in the cart for `cash` and stays.
    expect(await DeleteCart.deleteAllCartItems(['1', '2'])).toBe('1');
    expect(companyDB().from('order_cart_table').pick('cart_id')).toEqual([{ cart_id: 2 }]);
    // Item 1 is already gone, so there is nothing left to delete.
    expect(await DeleteCart.deleteCartItem(1)).toBe('0');

    const photo = (upload_filename: string, upload_bind_type: string, upload_bind_id: string) => ({
      upload_filename,
      upload_bind_type,
      upload_bind_id,
      upload_image: 'x',
      upload_type_name: 'photo',
      upload_salesperson_id: 7,
      taken_date: new Date(),
    });
    // The type alone doesn't decide. After both calls, `b` is left although it has the type PM,
    // and `d` is left because it belongs to PM1, while `c` of the same type is gone.
    companyDB().upsert('salesperson_upload_v2', [
      photo('a', 'PM', ''),
      photo('b', 'PM', 'notavailable'),
      photo('c', 'PMC', 'notavailable'),
      photo('d', 'PMC', 'PM1'),
    ]);
    await DeleteCart.deletePhotoByBindType('PM');
    await DeleteCart.deletePaymentImages();
    const left = companyDB().from('salesperson_upload_v2').pick('upload_filename');
    expect(left.map((row) => row.upload_filename)).toEqual(['b', 'd']);
  });

  it('reports a failed deletion', async () => {
    // The trigger runs for each deleted row, so without this row the deletion would succeed.
    companyDB().upsert('updateLog', { table: 'product_table', date: '2026-03-05', salesperson_id: 7 });
    companyDB().database.exec(refuseDeletes('updateLog'));
    // The database error arrives as `0` and doesn't reject the promise.
    expect(await DeleteCart.deleteParticularLog('product_table')).toBe('0');
    expect(await DeleteCart.deleteParticularTable('updateLog')).toBe('0');
    expect(companyDB().from('updateLog').count()).toBe(1);
  });
});

/**
 * Builds a trigger that makes each deletion of a row from the table fail. ABORT also undoes what
 * the failing statement has changed so far.
 */
const refuseDeletes = (table: string): string =>
  `CREATE TRIGGER refuse BEFORE DELETE ON "${table}" BEGIN SELECT RAISE(ABORT, 'refused'); END`;

describe('the reset', () => {
  it("resolves after all companies are empty, and keeps the logins if one of them can't be deleted", async () => {
    deviceStore.clear();
    const keeper = MultiCompany.getInstance();
    // Returns to `first` at the end, so the company that refuses the deletion is not the selected
    // one when the reset runs.
    for (const company of ['first', 'second', 'first']) {
      keeper.multiCompObj = {
        lastLoginRecord: null,
        selectedDB: companyFile(company),
        salespersonID: 7,
        salespersonUserName: 'AMIN',
        salespersonCompany: company,
      };
      // Must finish before the rows are written, because `companyDB()` has to give the company
      // just selected.
      await keeper.commit();
      companyDB().upsert('app_versions', { version_random: 1, version_list: [7] });
      pay('PM1', 'INV-1');
      companyDB().upsert('purchase_request_coll', { doc_id: 'PR1' });
    }
    await secureStore.set('password', 'secret');
    await secureStore.set('login.1', 'hash');
    const second = await openCompanyFile('second.realm');
    second.database.exec(refuseDeletes('batch_info'));
    // Gives the trigger a row to refuse.
    second.upsert('batch_info', { id: '1', product_code: 'P' });

    second.upsert('doc_id', { loginId: 7, so_prefix: 'SO-41' });
    // A function, so that the number is read again after the reset. The device id below is read
    // before it, for comparison.
    const heldNumber = () => second.get('doc_id', 7)?.so_prefix;
    const device = deviceId();

    expect(await DeleteCart.resetDatabase()).toBe('0');
    // The refusal concerns `batch_info`, but the payments of that company are still there too.
    expect(second.from('salesperson_payment').count()).toBe(1);
    expect(deviceStore.get('username')).toBe('AMIN');
    expect(await secureStore.get('password')).toBe('secret');

    // The same call now succeeds, so a failed reset can be repeated.
    second.database.exec('DROP TRIGGER refuse');
    expect(await DeleteCart.resetDatabase()).toBe('1');
    for (const file of ['first.realm', 'second.realm']) {
      const db = await openCompanyFile(file);
      // Payments are deleted in both companies, but `app_versions` survives the reset.
      expect([db.from('salesperson_payment').count(), db.from('app_versions').count()]).toEqual([0, 1]);
      expect(db.from('purchase_request_coll').count()).toBe(0);
    }
    // The logins are gone, but the device id and document numbers are kept.
    expect(deviceStore.keys().filter((key) => !key.startsWith(ISSUED))).toEqual(['@deviceId']);
    expect([deviceId(), heldNumber()]).toEqual([device, 'SO-41']);
    expect([await secureStore.get('password'), await secureStore.get('login.1')]).toEqual([null, null]);
  });
});
