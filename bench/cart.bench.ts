import { expect, it } from 'vitest';
import { newLineId } from '@/documents/lineIds';
import { createCartListObj } from '@/documents/support/createCartListObj';
import { SALES } from '@/foundation/constants/flags';
import { currentDocument } from '@/foundation/state/currentDocument';
import { flags } from '@/foundation/state/flags';
import { v3db_insertIntoOrderCartAfterScan } from '@/storage/access/scanInserts';
import { v3db_onProductBarcodeScan } from '@/storage/access/scanLookups';
import { SelectData } from '@/storage/readers';
import { openLargeCompany } from './largeCompany';
import { middleTime, report } from './measure';

const LINES = 300;

it('measures a long cart on the large demo company', async () => {
  const db = await openLargeCompany();
  currentDocument._currentDoc(SALES);
  flags.apr_has_tax = '1';
  const products = db.from('product_table').limit(LINES, 15_000).all();
  db.upsert(
    'order_cart_table',
    products.map((product, index) => {
      const cart_id = newLineId();
      return {
        cart_id,
        random_id: cart_id,
        salesperson_id: 2,
        doc_type: SALES,
        product_code: product.product_code,
        product_name: product.product_name,
        quantity: 1,
        unit_price: product.search_price ?? 0,
        sub_total: product.search_price ?? 0,
        children:
          index % 3 === 0 ? [{ child_parent: product.product_code, child_qty: 1, child_total: 0 }] : [],
      };
    }),
  );

  const load = async () => {
    const lines = await SelectData.getCartItemsForSalesperson(2);
    return lines.map(createCartListObj);
  };
  expect(await load()).toHaveLength(LINES);
  report(`a cart of ${LINES} lines, loaded`, await middleTime(25, load), 'ms', 16);

  const code = products.find((product) => product.QR_code)?.QR_code ?? '';
  const scan = async () => {
    const found = v3db_onProductBarcodeScan(code, '', SALES);
    expect(found.type).not.toBe('-1');
    if ('product_code' in found.data && found.type !== '-1') {
      v3db_insertIntoOrderCartAfterScan(found.data, SALES, found.existing);
    }
  };
  report('a barcode, looked up and written into it', await middleTime(25, scan), 'ms', 16);
}, 120_000);
