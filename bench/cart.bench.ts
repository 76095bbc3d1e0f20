/*
 * Times a 300-line sales document in the large demo company, from opening its cart to changing a
 * line after saving. The steps share one database and depend on their order. The cart filled first
 * is opened, receives the scanned barcode and is then saved in the first round of the saving loop.
 * The document saved last is the one whose line is changed at the end.
 */
import { expect, it } from 'vitest';
import { v3db_insertIntoOrderCartAfterScan } from '@/api/scannedGoods';
import { newDocument } from '@/documents/newDocument';
import { savedDocument } from '@/documents/savedDocument';
import { v3db_onProductBarcodeScan } from '@/documents/scan/scanLookups';
import { HEADER } from '@/documents/testCompany';
import { SALES } from '@/foundation/constants/values';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { flags } from '@/foundation/state/flags';
import { openLargeCompany } from './largeCompany';
import { middleOf, middleTime, report, timeOf } from './measure';

const LINES = 300;

it('measures a long document in the large demo company', async () => {
  const db = await openLargeCompany();
  setDocumentType(SALES);
  flags.apr_has_tax = '1';
  const products = db.from('product_table').limit(LINES, 15_000).all();
  const warehouse = { wh_code: 'BENCH', wh_name: 'Bench' };
  // Each product gets a row in the warehouse that is later passed to `save`. The key is the
  // product code with a "B" appended.
  db.upsert(
    'warehouse_stock',
    products.map(({ product_code }) => ({ uniqueCode: `${product_code}B`, product_code, wh_code: 'BENCH' })),
  );

  // Puts all lines within one `db.write`. The lines belong to the database rather than to the
  // returned object, so another `newDocument(db, SALES)` finds them again.
  const fillCart = () => {
    const cart = newDocument(db, SALES);
    db.write(() => {
      products.forEach((product, index) => {
        const { product_code, product_name } = product;
        // With `||`, a price of 0 also becomes 10, not only a missing one. The check that the
        // grand total is above 0 relies on this.
        const unit_price = product.search_price || 10;
        // Places 0, 3, 6 and so on up to 297 get a free child, which makes 100 of the 300 lines.
        const hasFoc = index % 3 === 0;
        const free = { child_code: product_code, child_name: product_name, child_parent: product_code };
        const none = { child_desc: 'FOC', child_qty: 1, child_unit_price: 0, child_total: 0, child_uom: '' };
        const children = hasFoc ? [{ ...free, ...none, child_salesperson_remark: 'FOC' }] : [];
        cart.put({ product_code, product_name, quantity: 1, unit_price, unit_uom: 'PCS', hasFoc, children });
      });
    });
    return cart;
  };

  const cart = fillCart();
  // Reads the lines through a new document object, as a page would on opening, but takes the
  // totals from the object that filled the cart.
  const open = () => {
    const lines = newDocument(db, SALES).lines();
    expect([lines.length, cart.totals().grand_total > 0]).toEqual([LINES, true]);
  };
  report(`a cart of ${LINES} lines, opened with its totals`, await middleTime(25, open), 'ms', 30);

  // Takes the first product with a barcode that is not empty, as not every product needs to have
  // one.
  const code = products.find((product) => product.QR_code)?.QR_code ?? '';
  // Scans the same code in every run. The first save still expects exactly 300 items, so these
  // scans must not leave additional lines behind.
  const scan = () => {
    const found = v3db_onProductBarcodeScan(code, '', SALES);
    expect(found.type).not.toBe('-1');
    // Repeats the check above because `expect` does not narrow the type for TypeScript.
    if ('product_code' in found.data && found.type !== '-1') {
      v3db_insertIntoOrderCartAfterScan(found.data, SALES, found.existing);
    }
  };
  report('a barcode, looked up and written into it', await middleTime(25, scan), 'ms', 5);

  const times: number[] = [];
  let saved: string | undefined;
  for (let round = 0; round < 5; round += 1) {
    // Round 0 saves the cart from above. Later rounds need a new one, which is filled before the
    // clock starts so that it does not count as saving.
    if (round > 0) fillCart();
    const save = async () => {
      saved = await newDocument(db, SALES).save({ ...HEADER, warehouse });
    };
    times.push(await timeOf(save));
    expect(
      db
        .from('order_item_table')
        .where({ order_id: saved ?? '' })
        .count(),
    ).toBe(LINES);
  }
  report('it is saved, with its stock', middleOf(times), 'ms', 150);

  const document = savedDocument(db, saved ?? '');
  // Raises the quantity by 1 in each run, so that every run has a real change to write. If the
  // document were missing, the result would be undefined and the check would fail instead of
  // timing nothing.
  const change = () => {
    const line = document?.lines()[100];
    expect(document?.setQuantity(line?.cart_id ?? 0, (line?.quantity ?? 0) + 1)).toBe(true);
  };
  report('one line of the saved document, changed', await middleTime(25, change), 'ms', 50);
}, 300_000);
