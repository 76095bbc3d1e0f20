/*
 * Checks the readers of the company database with small sets of rows in which most rows break one
 * filter. The expected values are mostly ids joined into a text, so a wrong row or order shows at
 * once. The tests share one database and the device settings, but mostly fill different tables.
 */
import { beforeAll, expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { deviceStore } from '@/platform/deviceStore';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import { outstandingQuantities } from '@/storage/readers/outstanding';
import { SelectData } from './SelectData';

beforeAll(async () => {
  // The readers compare rows with this signed-in salesperson, so 7 in the rows below means "own".
  deviceStore.set('api', 'others');
  deviceStore.set('salesperson_id', '7');
  await withCompanyDB(() => {}, undefined);
});

it('filters outstanding orders by date, customer and salesperson, and groups them by document', async () => {
  const db = companyDB();
  // Months count from 0, so 2 is March. The end is the last second of the 31st.
  const start = new Date(2026, 2, 1);
  const end = new Date(2026, 2, 31, 23, 59, 59);
  // The defaults pass the filters, so a row's extra values show what it is there to test.
  const line = (so_docno: string, so_dockey: string, more = {}) => ({
    so_docno,
    so_dockey,
    so_product_code: 'TEA',
    so_ori_qty: 5,
    so_out_qty: 2,
    so_trans_qty: 3,
    so_doc_date: start,
    so_salesperson_id: 7,
    so_cust_code: 'C1',
    active_status: 1,
    ...more,
  });
  db.upsert('outstanding_so', [
    line('1', 'A', { so_branch_code: 'B1' }),
    line('2', 'B', { so_doc_date: end }),
    line('3', 'A', { so_product_code: 'GONE', so_branch_code: 'B2' }),
    line('4', 'A', { so_out_qty: 0 }),
    line('5', 'C', { so_cust_code: 'C2' }),
    line('6', 'D', { so_salesperson_id: 8 }),
    line('7', 'D', { active_status: 0 }),
    line('8', 'D', { so_doc_date: new Date(2026, 1, 28) }),
  ]);
  db.upsert('product_table', {
    product_code: 'TEA',
    product_name: 'Green tea',
    product_desc: '<p> Fresh </p>',
    updated_at: start,
  });
  // Both customers have the same name on purpose, to show what grouping by name does.
  db.upsert('customer_table', [
    { cust_id: 1, cust_code: 'C1', cust_company_name: 'Shop' },
    { cust_id: 2, cust_code: 'C2', cust_company_name: 'Shop' },
  ]);
  const range = { start, end };
  const ids = (lines: readonly { so_docno: string }[]) => lines.map((row) => row.so_docno).join('');
  const open = await SelectData.getOutstandingSOByCustomerCode(range);
  expect(ids(open)).toBe('1235');
  expect(ids(await SelectData.getOutstandingSOByCustomerCode(range, 'C2'))).toBe('5');
  expect(ids(await SelectData.getOutstandingSO(range))).toBe('1345');
  const groups = await SelectData.groupOutstandingData(open);
  // The three documents end up in one group, because the names are equal. Its code is that of the
  // first line, C1.
  expect(groups.map((group) => [group.customer, group.cust_code])).toEqual([['Shop', 'C1']]);
  expect(
    groups[0]?.doc.map((document) => [document.doc_no, document.branch, document.itemList.length]),
  ).toEqual([
    ['A', 'B1', 2],
    ['B', '', 1],
    ['C', '', 1],
  ]);
  // A product without a row in the product table is shown by its code.
  expect(groups[0]?.doc[0]?.itemList.map((item) => item.product)).toEqual(['Green tea', 'GONE']);
  expect((await SelectData.arrangeOutstandingOrder(open, 'C2')).map((row) => row.so_product)).toEqual([
    'TEA . Green tea . Fresh',
  ]);
  await storePref('thissalespersonhasgroup', '1');
  expect(ids(await SelectData.getOutstandingSO(range))).toBe('13456');

  // Orders stored for another salesperson on this device don't replace this one's and aren't counted twice.
  db.upsert('outstanding_so', [line('1', 'A', { so_salesperson_id: 8, so_out_qty: 4 })]);
  const shared = await SelectData.getOutstandingSOByCustomerCode(range);
  // The own row with 2 left is returned, not the other salesperson's with 4.
  expect(shared.map((row) => [row.so_docno, row.so_out_qty])).toContainEqual(['1', 2]);
  expect(ids(shared)).toBe('12356');
  expect(outstandingQuantities(db, 'C1', ['GONE', 'TEA'])).toEqual({ GONE: 2, TEA: 8 });
});

it('returns the photos of a record, even if it has no id yet', async () => {
  // "notavailable" stands in the rows whose record has no id yet. The minute sets the order in
  // time.
  const photo = (upload_filename: string, minute: number, more = {}) => ({
    upload_filename,
    upload_image: 'data',
    upload_type_name: 'photo',
    upload_salesperson_id: 7,
    upload_bind_id: 'notavailable',
    upload_bind_type: 'SO',
    taken_date: new Date(2026, 2, 5, 9, minute, 3),
    ...more,
  });
  // Photo c has no image data, d belongs to another salesperson, and e is bound to a saved record.
  companyDB().upsert('salesperson_upload_v2', [
    photo('a', 5),
    photo('b', 9),
    photo('c', 1, { upload_image: '' }),
    photo('d', 2, { upload_salesperson_id: 8 }),
    photo('e', 3, { upload_bind_id: 'SO-1' }),
  ]);
  const files = (uploads: readonly { filename: string }[]) =>
    uploads.map((upload) => upload.filename).join('');
  // An empty id finds the rows marked "notavailable", here a to d, even without image data or from
  // another salesperson.
  expect(await SelectData.getNumberOfUploads('', 'SO')).toBe(4);
  const sent = await SelectData.getSalespersonUploads('notavailable');
  // Uploads to be sent need image data and the own salesperson, which leaves a and b. The time
  // parts aren't padded: 9:05:03 is written 9:5:3.
  expect([files(sent), sent[0]?.taken_time]).toEqual(['ab', '2026-03-05 9:5:3']);
  // Compared with the search by id below, this one leaves out d of the other salesperson.
  expect(files(await SelectData.getSalespersonUploadsByType('SO', 'photo'))).toBe('abc');
  expect(files(await SelectData.getSalespersonUploadsById('', 'photo'))).toBe('abcd');
  // Photo b was taken last, at minute 9. Without a record type, the result is empty.
  expect(files(await SelectData.getNewlyAddedPhoto(null, 'SO'))).toBe('b');
  expect(await SelectData.getNewlyAddedPhoto()).toEqual([]);
});

it('returns settings as text or parsed JSON', async () => {
  // Covers plain text, an object in JSON, broken JSON and an empty text.
  const settings = { plain: '1', off: '0', json: '{"enable":"1"}', broken: '{', empty: '' };
  companyDB().upsert(
    'setting_table',
    Object.entries(settings).map(([module, text]) => ({ module, setting: 1, switch: text })),
  );
  // Just the JSON object is parsed: "1" and "0" stay text although they are valid JSON, and broken
  // JSON is returned unchanged. A missing setting is false, which keeps it apart from an empty
  // one.
  expect(await SelectData.getMultiSetting([...Object.keys(settings), 'missing'])).toEqual({
    ...settings,
    json: { enable: '1' },
    missing: false,
  });
});

it("lists a category even if the server's filter is invalid", async () => {
  // Category 0 checks that a falsy id still counts as a category.
  const product = { category_id: 0, product_status: 1, updated_at: new Date() };
  companyDB().upsert('product_table', [
    { ...product, product_code: 'A', product_remark: 'own' },
    { ...product, product_code: 'B' },
  ]);
  const codes = async (filter?: string) =>
    (await SelectData.getProductsByCategoryId(0, filter)).map((row) => row.product_code);
  // The valid filter ignores case, so "OWN" finds the remark "own" of A.
  expect(await codes('product_remark CONTAINS[c] "OWN"')).toEqual(['A']);
  // A filter that can't be read is dropped, and the whole category is listed instead of an error
  // or an empty list.
  expect(await codes('1; DROP TABLE')).toEqual(['A', 'B']);
});
