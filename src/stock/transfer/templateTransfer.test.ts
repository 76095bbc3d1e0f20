/*
 * Follows typed quantities through `linesFromTemplate` and `addLines` into the cart, and checks
 * which lines arrive there and with what unit and amount.
 */
import { expect, it } from 'vitest';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { linesFromTemplate } from './templateTransfer';
import { addLines } from './transferData';

it('transfers the quantities typed into a template in the default unit, without empty lines', async () => {
  const db = await openEmptyCompany();
  const updated_at = new Date();
  db.upsert(
    'product_table',
    ['TEA', 'MILK', 'RICE', 'SALT'].map((product_code) => ({ product_code, search_uom: 'BAG', updated_at })),
  );
  // Only TEA has a default price, so it gets CTN and 0.25 × 8 = 2. MILK falls back to its
  // `search_uom` and a price of 0.
  db.upsert('product_uom_price_table', {
    ...{ product_uom_price_id: 1, product_code: 'TEA', product_uom: 'CTN', product_uom_rate: 1 },
    ...{ product_std_price: 8, product_min_price: 8, product_default_price: 1, active_status: 1, updated_at },
  });
  // The 0 and the -50 are dropped by `addLines`, not by `linesFromTemplate`.
  const quantities = [0.25, 2, 0, -50];
  const typed = db
    .from('product_table')
    .all()
    .map((product, place) => ({ product, quantity: quantities[place] ?? 0 }));
  addLines(db, { owner: 7 }, linesFromTemplate(db, typed, { fromWh: 'HQ', toWh: 'VAN' }));
  const lines = db.from('stock_transfer_cart').all();
  expect(lines).toMatchObject([
    { product_code: 'TEA', quantity: 0.25, unit_uom: 'CTN', sub_total: 2, salesperson_id: 7 },
    { product_code: 'MILK', quantity: 2, unit_uom: 'BAG', sub_total: 0, to_location: 'VAN' },
  ]);
  // Cart lines are changed and deleted by this id, so two lines mustn't share one.
  expect(new Set(lines.map(({ random_id }) => random_id)).size).toBe(2);
});
