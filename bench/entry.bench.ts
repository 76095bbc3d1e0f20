/*
 * Times opening a product for entry and typing its quantity, for a customer with special prices.
 * The flags and the customer are set before the first line is opened. The opened line then
 * supplies the entry and context for all keystrokes.
 */
import { expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { newDocument } from '@/documents/newDocument';
import { ORDER_CUSTCODE } from '@/foundation/constants/keys';
import { SALES } from '@/foundation/constants/values';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { flags } from '@/foundation/state/flags';
import { typedQuantity } from '@/products/entry/entryState';
import { openLine } from '@/products/entry/openLine';
import { priced } from '@/products/entry/pricedEntry';
import { openLargeCompany } from './largeCompany';
import { middleTimes, report } from './measure';

it('measures product entry in the large demo company', async () => {
  const db = await openLargeCompany();
  setDocumentType(SALES);
  Object.assign(flags, { app_special_price: '1', app_special_price_cust: '1', discount: '1' });
  const tag = 'WHOLESALE';
  // The price and the customer are picked by the same tag, so that the special price applies to
  // this buyer. The check for offers below fails if the pair does not match.
  const [price] = db.from('product_special_price').where({ price_cat: tag }).limit(1, 5000).all();
  const [buyer] = db.from('customer_table').where({ cust_price_tag: tag }).limit(1).all();
  await storePref(ORDER_CUSTCODE, buyer?.cust_code ?? '');
  const product_code = price?.product_code ?? '';

  const open = () => openLine(db, newDocument(db, SALES), { product_code });
  const { context, entry } = open();
  expect(context.offers.length).toBeGreaterThan(0);
  let quantity = 0;
  // Each run types a higher quantity, starting at 1, so that no run repeats the calculation of
  // another. It starts from the same opened entry each time, and the priced line is not kept.
  const type = () => {
    quantity += 1;
    const line = priced(typedQuantity(String(quantity))(entry, context), context);
    expect(line.total).toBeGreaterThan(0);
  };
  const [opened = 0, typed = 0] = await middleTimes(50, open, type);
  report('a product, opened for entry with all its prices', opened, 'ms', 16);
  report('a keystroke in its quantity, with price and amount', typed, 'ms', 4);
}, 120_000);
