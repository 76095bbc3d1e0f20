/*
 * Tests how scanned codes become document lines, against a test company that is opened anew for
 * each test. The usual path is to look a code up with findGoods, add the result with addOne or
 * addSome, and then read the stored lines back. Further tests cover remarks that are noted on a
 * line after it was added, and the time filter for codes that stay in view.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { serialOf } from '@/documents/lines/lineRecords';
import { newDocument } from '@/documents/newDocument';
import { openDocument } from '@/documents/openDocument';
import { openTestCompany, product, soldLine } from '@/documents/testCompany';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { clearFlags, flags } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { codesInView } from './codesInView';
import { addOne, addSome, codeOf, findGoods, joinRemark, lineToNote, noteRemark } from './scannedGoods';

const updated_at = new Date();
let db: CompanyStore;

beforeEach(async () => {
  clearFlags();
  currentLanguage.setLang('en');
  db = await openTestCompany();
  // COFFEE and MILK share code 222 on purpose, so that one scan finds two products; 111 is unique
  // to TEA.
  db.upsert('product_table', [
    { ...product('TEA'), QR_code: '111', product_status: 1 },
    { ...product('COFFEE'), QR_code: '222', product_status: 1 },
    { ...product('MILK'), QR_code: '222', product_status: 1, updated_at },
  ]);
});

/**
 * Throws instead of returning undefined, so a missing product fails with its code and the tests
 * can use the result directly.
 */
const found = (code: string, documentId?: string) => {
  const goods = findGoods(code, { documentType: 'sales', documentId });
  if (!goods) throw new Error(`No product found for ${code}`);
  return goods;
};

/**
 * Without an id the lines are in the cart table; with one they are the items inside the stored
 * order.
 */
const lines = (documentId?: string) =>
  documentId
    ? (db.get('order_table', documentId)?.items ?? []).map((line) => [line.product_code, line.quantity])
    : db
        .from('order_cart_table')
        .all()
        .map((line) => [line.product_code, line.quantity]);

const serials = (documentId?: string) =>
  openDocument(db, 'sales', documentId)
    ?.lines()
    .map((line) => `${serialOf(line) || 'none'} × ${line.quantity}`);

test.each([undefined, 'SO-1'])('adds one to the same line for each scan; document %s', (documentId) => {
  const into = { documentType: 'sales', documentId };
  // The goods are looked up again for each scan, as on the real screen. An undefined result means
  // that the line was accepted.
  for (const code of ['111', '111', '111']) expect(addOne(into, found(code, documentId))).toBeUndefined();
  expect(lines(documentId)).toEqual([['TEA', 3]]);
});

test.each([undefined, 'SO-1'])(
  'gives each scanned serial number a line of its own; document %s',
  (documentId) => {
    const serial = { product_code: 'TEA', active_status: 1 };
    db.upsert('product_serial_no', [
      { ...serial, unique_key: '1', serial_no: 'SN-1' },
      { ...serial, unique_key: '2', serial_no: 'SN-2' },
    ]);
    const into = { documentType: 'sales', documentId };
    // SN-2 and the plain code return after other scans, so lines must be matched by serial number
    // and not just by being the latest: 1, 2 and 3 pieces.
    for (const code of ['SN-1', 'SN-2', '111', 'SN-2', '111', '111']) addOne(into, found(code, documentId));
    expect(serials(documentId)).toEqual(['SN-1 × 1', 'SN-2 × 2', 'none × 3']);
  },
);

test('a full document accepts more of its lines, but no new ones', () => {
  // One line is allowed. The second TEA fits because it raises the quantity of that line, while
  // COFFEE would need a second one.
  flags.restrict_num_items = '1';
  const into = { documentType: 'sales' };
  for (const code of ['111', '111']) expect(addOne(into, found(code))).toBeUndefined();
  const [coffee] = found('222').list;
  expect(addOne(into, found('222'))).toMatch('1 item');
  expect(coffee && addSome(into, found('222'), coffee, 1)).toMatch('1 item');
  expect(lines()).toEqual([['TEA', 2]]);
});

test('adds the counted quantity of each product that shares a code', () => {
  const into = { documentType: 'sales' };
  const goods = found('222');
  expect(goods.list).toHaveLength(2);
  const milk = goods.list[1];
  if (!milk) throw new Error('Milk was not found');
  // The differences add up on one line: 1 + 9 - 2 = 8. COFFEE, which shares the code, gets no
  // line.
  for (const difference of [1, 9, -2]) addSome(into, goods, milk, difference);
  expect(lines()).toEqual([['MILK', 8]]);
});

test("doesn't ask which product is meant if only its units share a barcode", () => {
  const unit = { product_code: 'TEA', product_uom_rate: 1, product_std_price: 1, product_min_price: 1 };
  // Two unit rows of the same product carry code 333, yet the product must be listed once.
  const units = [1, 2].map((product_uom_price_id) => ({ ...unit, product_uom_price_id, updated_at }));
  db.upsert(
    'product_uom_price_table',
    units.map((row) => ({ ...row, QR_code: '333', active_status: 1 })),
  );
  expect(found('333').list.map(codeOf)).toEqual(['TEA']);
});

test("doesn't add a product to a package with the same code", () => {
  const members = { parent: 'PACKAGE', isPackage: true, children: [] };
  // MILK is already in the cart as a member of a package. The scanned 2 must go to a separate line
  // without a parent, leaving the member at 1.
  newDocument(db, 'sales').put({ ...soldLine('MILK', 1, 9), ...members });
  const goods = found('222');
  for (const one of goods.list) addSome({ documentType: 'sales' }, goods, one, 2);
  const all = db.from('order_cart_table').all();
  expect(all.map((line) => [line.product_code, line.quantity, line.parent])).toEqual([
    ['MILK', 1, 'PACKAGE'],
    ['COFFEE', 2, ''],
    ['MILK', 2, ''],
  ]);
});

test('stores a scanned remark on its line without changing the quantity', () => {
  flags.app_barcode_scan_serial_remark = '1';
  const into = { documentType: 'sales' };
  addOne(into, found('111'));
  addOne(into, found('111'));
  // The remark is noted when the line holds 2 pieces and covers both. The next scan must not join
  // that line, so it starts one without a remark.
  noteRemark(into, found('111').data, lineToNote(into, found('111').data), 'SN-7');
  addOne(into, found('111'));
  const [line] = db.from('order_cart_table').all();
  expect(serials()).toEqual(['SN-7 × 2', 'none × 1']);
  expect(JSON.parse(line?.serial_no ?? '')).toEqual({
    serial_no: 'SN-7',
    product_code: 'TEA',
    batch_no: '',
    wh_code: '',
  });
});

test('pieces with the same scanned remark, such as their batch, share a line', () => {
  Object.assign(flags, { app_barcode_scan_serial_remark: '1', app_sst_percent: '6' });
  const into = { documentType: 'sales' };
  // The last batch is scanned wrongly at first.
  for (const remarks of [['B-1'], ['B-2'], ['B-1'], ['B-1'], ['B-1'], ['B-1'], ['B-1', 'B-3']]) {
    const { data } = found('111');
    // The order matters: the piece is added first, then its line is found, noted and finally
    // joined with a line that has the same remark.
    addOne(into, found('111'));
    const line = lineToNote(into, data);
    for (const remark of remarks) noteRemark(into, data, line, remark);
    joinRemark(into, data, line);
  }
  // Seven pieces in total. The last is noted as B-1 and then corrected to B-3 before joining, so
  // B-1 ends at 5 and not 6.
  expect(serials()).toEqual(['B-1 × 5', 'B-2 × 1', 'B-3 × 1']);
});

test('accepts the same code again after two seconds, unless it stays in view', () => {
  // The filter measures time with performance.now, so the fake clock can move it without real
  // waiting.
  vi.useFakeTimers();
  const inView = codesInView();
  const takenAfter = (wait: number, code: string) => {
    vi.advanceTimersByTime(wait);
    return inView.take(code);
  };
  expect(takenAfter(0, 'A')).toBe(true);
  expect(takenAfter(300, 'B')).toBe(true);
  expect(takenAfter(300, 'A')).toBe(false);
  // 2000 ms after A was first taken. The refused reading at 600 ms didn't restart the wait;
  // otherwise this one would be refused too.
  expect(takenAfter(1400, 'A')).toBe(true);
  vi.advanceTimersByTime(1900);
  // Seeing A at 3900 ms restarts its wait, so it is refused at 4200 ms, although 2200 ms have
  // passed since it was taken. C was never taken, so seeing it has no effect and its first scan
  // counts.
  inView.see('A');
  inView.see('C');
  expect(takenAfter(300, 'A')).toBe(false);
  expect(takenAfter(0, 'C')).toBe(true);
  vi.useRealTimers();
});
