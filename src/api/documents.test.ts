/*
 * Tests cart lines, document lines, payments, the self-order cart and favourites through
 * `SelectData`, against a company database that is opened empty before each test. The setup stores
 * the products TEA and RICE and selects the document type 'sales', which the cart tests rely on.
 * Small builders supply complete rows, so that a test only states the columns that matter to it.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { flags, runtime } from '@/foundation/state/flags';
import { countSaved } from '@/storage/access/savedCounts';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { SelectData } from './SelectData';

const updated_at = new Date('2026-03-05T01:30:00Z');
/**
 * One piece at 5 gives a `sub_total` of 5, so two cart lines add up to the grand total of 10
 * expected below.
 */
const amounts = { quantity: 1, unit_price: 5, unit_uom: 'PCS', sub_total: 5 };

/**
 * Without a sort field, cart lines come back by ascending `random_id`, which equals `cart_id`
 * unless a test overrides it.
 */
const cartLine = (cart_id: number, product_code: string, more = {}) => ({
  ...amounts,
  cart_id,
  random_id: cart_id,
  product_code,
  salesperson_id: 7,
  doc_type: 'sales',
  ...more,
});

const documentLine = (order_item_id: number, product_name: string, status = 0) => ({
  ...amounts,
  order_id: 'SO-1',
  order_item_id,
  random: String(order_item_id),
  product_name,
  status,
});

/**
 * `day` changes only `updated_at`, in local time. Months count from 0 there, so 2 is March.
 */
const document = (order_id: string, day: number, more = {}) => ({
  random_id: order_id,
  order_id,
  order_date: '2026-03-05',
  order_remark: 'Tom &amp; Co&#39;s',
  order_status: 0,
  salesperson_id: 7,
  cust_code: 'C1',
  doc_type: 'sales',
  udf_values: '[{"code":"P"}]',
  updated_at: new Date(2026, 2, day),
  ...more,
});

describe('carts and documents', () => {
  beforeEach(async () => {
    const db = await openEmptyCompany();
    // TEA carries the tax rate and the stock that the cart tests expect, RICE the price and unit
    // shown among the favourites.
    db.upsert('product_table', [
      { product_id: 1, product_code: 'TEA', sst_amount: 6, product_available_quantity: 4, updated_at },
      {
        product_id: 2,
        product_code: 'RICE',
        product_status: 1,
        search_price: 3,
        search_uom: 'KG',
        updated_at,
      },
    ]);
    // The cart reader takes the document type from this state and not from an argument.
    setDocumentType('sales');
  });

  afterEach(() => {
    // The flags are shared between tests. If this one stayed set, later carts would get tax rates
    // too.
    delete flags.apr_has_tax;
  });

  it("returns the user's cart lines in their order with tax rates", async () => {
    companyDB().upsert('order_cart_table', [
      cartLine(1, 'TEA', { random_id: 9 }),
      cartLine(3, 'GONE'),
      cartLine(2, 'TEA'),
      cartLine(4, 'TEA', { salesperson_id: 8 }),
      cartLine(5, 'TEA', { doc_type: 'invoice' }),
    ]);
    const lines = async (field?: 'product_code', descending = false) => {
      const sorted = await SelectData.getCartItemsForSalesperson('7', field, descending);
      return sorted.map((line) => [line.cart_id, line.sst_amount]);
    };
    expect(await lines()).toEqual([
      [2, undefined],
      [3, undefined],
      [1, undefined],
    ]);
    // Setting the flag to '0' is enough to get tax rates: 6 for TEA, and 0 for the product that
    // isn't stored. While the flag was missing, the rate was undefined for every line.
    flags.apr_has_tax = '0';
    expect(await lines('product_code', true)).toEqual([
      [1, 6],
      [2, 6],
      [3, 0],
    ]);
  });

  it('keeps the selected order of lines and writes it only once', async () => {
    const items = [
      documentLine(1, 'Rice'),
      documentLine(2, 'Milk'),
      documentLine(3, 'Tea', 1),
      documentLine(4, 'Apple'),
    ];
    companyDB().upsert('order_table', { ...document('SO-1', 1), items });
    let writes = 0;
    // Subscribed only after the lines are stored, so the counter sees just the writes caused by
    // sorting.
    companyDB().onChange('order_item_table', () => {
      writes += 1;
    });
    const names = async (field?: 'product_name') =>
      (await SelectData.getOrderListItemByOrderId('SO-1', field)).map((line) => line.product_name);
    // Tea is missing because its status is 1.
    expect(await names()).toEqual(['Rice', 'Milk', 'Apple']);
    expect(await names('product_name')).toEqual(['Apple', 'Milk', 'Rice']);
    expect(await names('product_name')).toEqual(['Apple', 'Milk', 'Rice']);
    expect(await names()).toEqual(['Apple', 'Milk', 'Rice']);
    // Only the first sort writes. The second finds the lines already in place, and the call
    // without a field just reads the stored order.
    expect(writes).toBe(1);
  });

  it("lists and counts payments that aren't cancelled", async () => {
    const payment = (payment_id: string, more = {}) => ({
      payment_id,
      cust_code: 'C1',
      salesperson_id: 7,
      ...more,
    });
    companyDB().upsert('customer_table', { cust_id: 1, cust_code: 'C1', cust_company_name: 'Shop' });
    // Only PM1 and PM2 qualify. PM3 is cancelled, PM4 has no `cancel_status` at all, and PM5
    // belongs to another salesperson. The customer of PM2 isn't stored, which leaves the name
    // undefined but keeps the payment.
    companyDB().upsert('salesperson_payment', [
      payment('PM1', { cancel_status: 0 }),
      payment('PM2', { cancel_status: 0, cust_code: 'C2' }),
      payment('PM3', { cancel_status: 1 }),
      payment('PM4'),
      payment('PM5', { cancel_status: 0, salesperson_id: 8 }),
    ]);
    const names = (await SelectData.getActivePayment()).map((row) => [row.payment_id, row.cust_company_name]);
    expect(names).toEqual([
      ['PM1', 'Shop'],
      ['PM2', undefined],
    ]);
    // The count has to follow the same rules as the list above.
    expect(countSaved(companyDB(), 'payment')).toBe(2);
  });

  it("returns the customer's cart with stock, pictures and total, and the newest favourite first", async () => {
    runtime.noProductImg = 'none.png';
    const db = companyDB();
    // Without favourites the result is the text '0', not an empty list.
    expect(await SelectData.getFavouriteItems()).toBe('0');
    expect(await SelectData.getCartItemsForSelfOrder()).toMatchObject({
      grandTotalDisplay: '0 item, Total: ',
    });
    const picture = { product_id: 2, active_status: 1 };
    // The second picture is expected for RICE because it is marked as the default. TEA has no
    // picture and falls back to `noProductImg`.
    db.upsert('product_image_table', [
      { ...picture, product_image_id: 1, image_url_web: 'side.png' },
      { ...picture, product_image_id: 2, image_url_web: 'front.png', product_default_image: 1 },
    ]);
    db.upsert('order_cart_table', [cartLine(1, 'TEA'), cartLine(2, 'RICE')]);
    const cart = await SelectData.getCartItemsForSelfOrder();
    expect([cart.grandTotal, cart.grandTotalDisplay]).toEqual([10, '2 items, Total: ']);
    expect(cart.items[0]).toMatchObject({
      image_url: 'none.png',
      display_price: '5.00/PCS x 1 = 5.00',
      product_available_quantity: 4,
    });
    // RICE is stored last, so it must be returned first.
    db.upsert('user_fav_items', [
      { product_code: 'TEA', salesperson_id: 7 },
      { product_code: 'RICE', salesperson_id: 7 },
    ]);
    expect(await SelectData.getFavouriteItems()).toMatchObject([
      { product_code: 'RICE', image_url: 'front.png', product_display_price: '3.00/KG' },
    ]);
  });
});
