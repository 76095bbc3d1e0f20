/*
 * Checks the message for a document with both unsold products and a changed price, using a small
 * product table and four lines.
 */
import { expect, it } from 'vitest';
import { newDocument } from '@/documents/newDocument';
import { openTestCompany, product, soldLine } from '@/documents/testCompany';
import { documentToCheckText } from './linesToCheckText';

it('names products that are no longer sold, but not their prices', async () => {
  const db = await openTestCompany();
  const sold = ['TEA', 'MILK'];
  db.upsert('product_table', [
    ...sold.map((code) => ({ ...product(code), product_status: 1 })),
    { ...product('OLD'), product_status: 0 },
  ]);
  // Only TEA and MILK get a price, which is 5.
  db.upsert(
    'product_uom_price_table',
    sold.map((product_code, at) => ({
      ...{ product_uom_price_id: at + 1, product_code, updated_at: new Date(), active_status: 1 },
      ...{ product_uom: 'PCS', product_uom_rate: 1, product_default_price: 1 },
      ...{ product_std_price: 5, product_min_price: 0 },
    })),
  );
  const document = newDocument(db, 'sales', 7);
  // OLD is stored as inactive and GONE isn't stored at all; both count as unsold. TEA matches its
  // price and isn't named.
  for (const code of ['TEA', 'OLD', 'GONE']) document.put(soldLine(code, 1, 5));
  // At 4 instead of 5, MILK alone belongs in the price paragraph.
  document.put(soldLine('MILK', 1, 4));
  expect(documentToCheckText(db, document)).toMatch(/^No longer sold: 2 items\.\nOLD, GONE\n\n.*\nMILK$/);
});
