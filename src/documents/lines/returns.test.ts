/*
 * Checks how much of an invoiced product can still be returned when the document already contains
 * earlier returns. Quantities are compared in the smallest unit and then converted to the
 * requested one.
 */
import { expect, it } from 'vitest';
import { newDocument } from '../newDocument';
import { openTestCompany, soldLine } from '../testCompany';
import { returnLimit } from './returns';

const CARTON = 12;

// In the second case 3 cartons are 36 pieces; less 12 pieces, 24 remain, which is 2 cartons. The
// last case needs a rounded sum, because 0.3 - 0.1 in plain floating point isn't exactly 0.2.
it.each([
  ['the sold quantity', 2, 'CTN', [], 'PCS', 2 * CARTON],
  ['the rest, in the requested unit', 3, 'CTN', [[12, 'PCS']], 'CTN', 2],
  ['zero after a full return', 1, 'CTN', [[1, 'CTN']], 'PCS', 0],
  ['the rest of weighed goods', 0.3, 'PCS', [[0.1, 'PCS']], 'PCS', 0.2],
] as const)('limits returned goods to %s', async (_, quantity, uom, earlier, unit_uom, limit) => {
  const db = await openTestCompany();
  const unit = {
    ...{ product_code: 'TEA', product_std_price: 5, product_min_price: 5 },
    ...{ active_status: 1, updated_at: new Date() },
  };
  db.upsert('product_uom_price_table', [
    { ...unit, product_uom_price_id: 1, product_uom: 'PCS', product_uom_rate: 1 },
    { ...unit, product_uom_price_id: 2, product_uom: 'CTN', product_uom_rate: CARTON },
  ]);
  const return_item = { invoice_code: 'INV-1', invoice_details: [{ item_code: 'TEA', quantity, uom }] };
  const document = newDocument(db, 'sales');
  for (const [back, unitOfLine] of earlier) {
    document.put({
      ...{ ...soldLine('TEA', back, 5), unit_uom: unitOfLine },
      ...{ is_return: true, return_item: JSON.stringify(return_item) },
    });
  }
  // It has no `cart_id`, so all earlier returns with the same invoice code count against the
  // limit.
  const returned = { product_code: 'TEA', unit_uom, return_item: return_item as never };
  expect(returnLimit(db, document.lines(), returned)).toBe(limit);
});
