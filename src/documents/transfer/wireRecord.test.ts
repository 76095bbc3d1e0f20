/*
 * Pins the exact shape of what goes to the server, from single lines up to a document saved in a
 * test database. The line tests pass variations of one base line through wireLines, and the header
 * tests do the same with one base source and wireRecord. Other tests change one column at a time
 * and compare the output, so a new column in the schema fails them until it is either sent or
 * listed as left out. Results mostly go through JSON first, because that drops undefined fields
 * and turns dates into text.
 */
import { isDeepStrictEqual } from 'node:util';
import { describe, expect, it } from 'vitest';
import type { Field } from '@/storage/engine/fields';
import { type Row, tables } from '@/storage/schema/tables';
import { LOST_INVOICE } from '../lines/lineRecords';
import { newDocument } from '../newDocument';
import type { OrderItemObj } from '../records';
import { HEADER, openTestCompany, product, soldLine } from '../testCompany';
import { outgoingDocument } from './outgoingDocument';
import { wireLines } from './wireLines';
import { type WireSource, wireRecord } from './wireRecord';

/**
 * Fixed, because a deleted line gets this time as its sequence_no and the test compares it
 * exactly.
 */
const now = new Date('2026-03-05T17:30:00Z');

/**
 * The numbers agree with each other: 2 pieces at 10 make 20, less 10 percent is 18. A case that
 * changes price or discount must change sub_total too, since the money off is worked out from it.
 */
const line: OrderItemObj = {
  order_item_id: 1700000001,
  product_code: 'P1',
  product_name: 'Tea',
  salesperson_remark: '',
  quantity: 2,
  unit_price: 10,
  discount_1: 10,
  discount_2: 0,
  discount_3: 0,
  unit_uom: 'PCS',
  discount_method: 'PercentDiscountType',
  sub_total: 18,
  status: 0,
  isPackage: false,
  parent: '',
  children: [],
  log: [],
  project_no: '{}',
  warehouse_code: '',
  batch_no: '{}',
  is_dob: false,
  is_exchange: false,
  mix_discount: '',
  attributes: [],
  serial_no: '{}',
  unit_length: '{}',
  is_return: false,
  return_item: '{}',
};

/**
 * Quantity 3 at 4 gives the total of 12. The mix_discount is filled in so that a test can tell
 * whether it was sent or left out.
 */
const child = (code: string, remark = '') => ({
  child_name: code,
  child_code: code,
  child_desc: '',
  child_parent: 'SET',
  child_remark: remark,
  child_qty: 3,
  child_unit_price: 4,
  child_total: 12,
  child_uom: 'PCS',
  child_cart_id: 1700000001,
  child_disc_1: 0,
  child_disc_2: 0,
  child_disc_3: 0,
  child_status: 0,
  child_mix_discount: '5%',
});

/** The JSON as sent. */
const sent = (lines: readonly OrderItemObj[], deleted: readonly OrderItemObj[] = []) =>
  JSON.parse(JSON.stringify(wireLines('SO1', lines, deleted, now)));

it('sends the fields of a line in a fixed order', () => {
  // Compared as text, since toEqual would accept the same fields in another order. The
  // discount_amount of 2 is the gross of 20 less the sub_total of 18.
  expect(JSON.stringify(wireLines('SO1', [line], [], now))).toBe(
    '[{"order_id":"SO1","order_item_id":1700000001,"product_code":"P1","product_name":"Tea","salesperson_remark":"","quantity":2,"unit_price":10,"disc_1":10,"disc_2":0,"disc_3":0,"unit_uom":"PCS","discount_method":"MoneyDiscountType","discount_amount":2,"sub_total":18,"sequence_no":0,"cancel_status":0,"isParent":0,"parent_code":"","log":"[]","project_no":"{}","warehouse_code":"","batch_no":"{}","is_dob":0,"is_exchange":0,"mix_discount":"","attributes":[],"serial_no":"{}","unit_length":"{}","is_return":false,"return_item":"{}"}]',
  );
});

// Each case names only the fields it is about. At 12.9 the gross is 25.8, and less 23.22 that
// leaves 2.58; a full discount leaves a sub_total of 0, so the whole 20 is money off. The mixed
// case takes 10 percent and then 2 from 20, which gives 16, yet its amount stays at discount_1.
it.each<[string, Partial<OrderItemObj>, object]>([
  ['sends a full discount as money', { discount_1: 100, sub_total: 0 }, { disc_1: 100, discount_amount: 20 }],
  [
    'sends a percentage as money',
    { unit_price: 12.9, sub_total: 23.22 },
    { disc_1: 10, discount_amount: 2.58 },
  ],
  [
    'sends money off unchanged',
    { discount_method: 'MoneyDiscountType', discount_1: 2 },
    { discount_method: 'MoneyDiscountType', discount_amount: 2 },
  ],
  [
    'sends a mixed discount',
    { discount_method: 'MixDiscountType', discount_1: 0, mix_discount: '10%+2', sub_total: 16 },
    { discount_method: 'MixDiscountType', discount_amount: 0, mix_discount: '10%+2' },
  ],
  [
    'sends a length',
    { unit_length: '{"formatted":"5\' 6\\"","converted":"11.00"}' },
    { unit_length: '{"formatted":"5\' 6\\"","converted":"11.00"}', quantity: 2 },
  ],
  ['sends a return', { is_return: true, return_item: '{"invoice_code":"I1"}' }, { is_return: true }],
  ['sends a return without its former invoice', { return_item: LOST_INVOICE }, { return_item: '' }],
  ['sends an exchange on behalf', { is_exchange: true, is_dob: true }, { is_exchange: 1, is_dob: 1 }],
  ['decodes HTML entities', { product_name: 'Salt &amp; &#39;Co&#39;' }, { product_name: "Salt & 'Co'" }],
])('%s', (_case, change, expected) => {
  // Further fields in the record are ignored, but the array must hold exactly one record.
  expect(sent([{ ...line, ...change }])).toMatchObject([expected]);
});

it('sends members after their package, deleted lines first, and positions for the others', () => {
  const members = [child('A', 'no sugar'), child('B')];
  const set = { ...line, product_code: 'SET', parent: 'PACKAGE', isPackage: true, children: members };
  // Spread from the package, so it keeps code and parent and differs in id, status and its single
  // member.
  const gone = { ...set, order_item_id: 500, status: 1, children: [{ ...child('A'), child_status: 1 }] };
  // The deleted line is passed last and yet has to come out first.
  const records = sent([line, { ...set, order_item_id: 1700000020 }], [gone]);
  const places = ['order_item_id', 'sequence_no', 'cancel_status', 'isParent', 'parent_code'];
  // Ids of members count on from their line: 500 gives 501, and 1700000020 gives 1700000021 and
  // 1700000022. Only the deleted line itself carries the time; its member is numbered from 0 like
  // the others. The quotes in '0' matter, as toEqual tells it from the number 0.
  expect(records.map((record: Record<string, unknown>) => places.map((name) => record[name]))).toEqual([
    [500, now.getTime(), 1, 1, 'PACKAGE'],
    [501, 0, 1, '0', 'SET'],
    [1700000001, 0, 0, 0, ''],
    [1700000020, 1, 0, 1, 'PACKAGE'],
    [1700000021, 0, 0, '0', 'SET'],
    [1700000022, 1, 0, '0', 'SET'],
  ]);
  const bare = { order_id: 'SO1', product_code: 'A', product_name: 'A', quantity: 3, unit_price: 4 };
  const told = {
    ...bare,
    disc_1: 0,
    disc_2: 0,
    disc_3: 0,
    unit_uom: 'PCS',
    discount_method: '',
    discount_amount: '0',
  };
  // Serves both members below: the second one overrides the id and the cancel_status.
  const ofGone = { order_item_id: 501, sequence_no: 0, cancel_status: 1, isParent: '0', parent_code: 'SET' };
  // toEqual is needed here rather than toMatchObject: it fails if log, mix_discount or another
  // field meant for current lines turns up on the member of a deleted line.
  expect(records[1]).toEqual({ ...told, ...ofGone, salesperson_remark: '', sub_total: 12 });
  expect(records[4]).toEqual({
    ...told,
    ...ofGone,
    order_item_id: 1700000021,
    cancel_status: 0,
    salesperson_remark: 'no sugar',
    sub_total: 12,
    log: '',
    project_no: '',
    warehouse_code: '',
    batch_no: '',
    is_dob: 0,
    is_exchange: 0,
    mix_discount: '5%',
  });
});

/** For each kind of column, a value that differs from those above. */
const OTHER = {
  ...{ integer: 77, real: 77, text: 'other', boolean: true, date: now, values: ['other'] },
  links: [{ child_code: 'other', product_attribute_id: 'other', random_id: 'other' }],
};

type SentTable = 'order_table' | 'order_item_table' | 'order_cart_child';

/**
 * Lists the columns that can change without any effect on the output. A value in OTHER must
 * therefore differ from the one in the base record, or a column that is sent would be reported as
 * unsent.
 */
const unsent = (table: SentTable, send: (change: object) => unknown) =>
  Object.entries<Field>(tables[table].fields)
    .filter(([name, { kind }]) => isDeepStrictEqual(send({ [name]: OTHER[kind] }), send({})))
    .map(([name]) => name);

// The lists are worked out while this table is built, before a test runs. The last case compares
// two schemas instead of output: it names the cart columns that a stored line doesn't have.
it.each<[columns: string, unsent: readonly string[], but: readonly string[]]>([
  [
    'a line',
    unsent('order_item_table', (change) => sent([{ ...line, ...change }])),
    ['order_id', 'product_remark', 'product_desc', 'hasFoc', 'random'],
  ],
  [
    'a member',
    unsent('order_cart_child', (change) => sent([{ ...line, children: [{ ...child('A'), ...change }] }])),
    ['child_desc', 'child_parent', 'child_cart_id'],
  ],
  [
    'a line in the cart',
    Object.keys(tables.order_cart_table.fields).filter((name) => !(name in tables.order_item_table.fields)),
    ['cart_id', 'cust_code', 'random_id', 'salesperson_id', 'doc_type', 'offer_quantity'],
  ],
])('every column of %s reaches the server but for those listed here', (_name, missing, but) => {
  // The order counts too: names appear in the order in which the schema declares them.
  expect(missing).toEqual(but);
});

describe('the header', () => {
  // Both address lines are set, so that a test can show which one a branch replaces and which one
  // stays.
  const customer = {
    cust_id: 7,
    cust_code: 'C7',
    cust_company_name: 'Ah Seng',
    shipping_address_one: 'c1',
    shipping_address_two: 'c2',
    shipping_country: 'Malaysia',
  } as Row<'customer_table'>;
  // Stands for a new document: stored and deletedLines are left out, which brings out the defaults
  // for log, sub_doc_type and ref_docs.
  const source: WireSource = {
    document: {
      order_id: 'SO1',
      order_date: '2026-03-05 09:30',
      order_remark: 'Tea & more',
      order_status: 1,
      order_delivery_note: null,
      order_delivery_date: '2026-03-06',
      discount_method: 'PercentDiscountType',
      total_discount: 0,
      sales_person_id: 2,
      cust_code: 'C7',
      consignment_type: 0,
      delivery_location: 'Back door',
      updated_at: new Date('2026-03-05T01:30:00Z'),
      udf_fields: [],
      warehouse: { wh_code: 'W1' },
    },
    type: 'sales',
    cancelStatus: 0,
    lines: [line],
    totals: { grand_total: 18.1, grand_total_tax: 19.19 },
    customer,
    place: null,
    driver: 'Ali',
    assistant: '',
    now,
  };
  // A change replaces a whole property of the source, so a changed document must be spread from
  // the base one.
  const header = (change: Partial<WireSource> = {}) =>
    JSON.parse(JSON.stringify(wireRecord({ ...source, ...change })));

  it('of a new document', () => {
    // The tax is 19.19 less 18.1, which is 1.09. The country comes from delivery_location and not
    // from the customer's Malaysia, and the empty list of udf_fields is still sent, as "[]".
    expect(header()).toMatchObject({
      tax: 1.09,
      gst_amount: 19.19,
      shipping_address1: 'c1',
      shipping_address2: 'c2',
      shipping_country: 'Back door',
      order_remark: 'Tea & more',
      order_status_last_update_date: '2026-03-05T01:30:00.000Z',
      branch_code: '',
      latitude: '',
      order_udf: '[]',
      warehouse_code: 'W1',
      log: '{}',
      sub_doc_type: 'sales',
      ref_docs: [],
    });
    // Holds only after JSON: wireRecord itself returns the key with undefined.
    expect(header()).not.toHaveProperty('checkin');
  });

  it('of a stored document for a branch, created during a visit', () => {
    const branch = { shipping_address1: 'b1', shipping_address2: 'b2' } as Row<'customer_salesperson_branch'>;
    const place = { branch_code: 'B1', latitude: 3.1, longitude: 101.7, branch };
    // An empty list of warehouses must give an empty code, and a text in udf_fields gets quotes
    // when it is turned into JSON.
    const document = { ...source.document, checkin: ['CI1'], warehouse: [], udf_fields: 'not JSON' };
    const stored = { log: [], sub_doc_type: 'proforma', ref_docs: ['CN1'] };
    const record = header({ document, place, stored, cancelStatus: 1 });
    // The first address line stays the customer's c1 although the branch has b1; only the second
    // becomes b2. With a visit, the update date is a plain date instead of a full timestamp.
    expect(record).toMatchObject({
      shipping_address1: 'c1',
      shipping_address2: 'b2',
      order_status_last_update_date: '2026-03-05',
      branch_code: 'B1',
      latitude: 3.1,
      cancel_status: 1,
      order_udf: '"not JSON"',
      warehouse_code: '',
      log: '[]',
      checkin: ['CI1'],
      sub_doc_type: 'proforma',
      ref_docs: ['CN1'],
    });
    // Taken from the record before JSON, so keys whose value is undefined, such as most of the
    // customer's here, still count. Fields that a branch overrides keep their original place.
    expect(Object.keys(wireRecord({ ...source, document })).join(' ')).toBe(
      'order_id order_date transfer_received_date delivery_date total_discount discount_method tax shippingfee ' +
        'grand_total gst_amount cust_id cust_code cust_company_name cust_incharge_person cust_reference ' +
        'cust_email cust_tel cust_fax billing_address1 billing_address2 billing_address3 billing_address4 ' +
        'billing_city billing_state billing_zipcode billing_country shipping_address1 shipping_address2 ' +
        'shipping_address3 shipping_address4 shipping_city shipping_state shipping_zipcode shipping_country ' +
        'termcode salesperson_id order_status order_remark order_delivery_note order_status_last_update_date ' +
        'order_status_last_update_by branch_code latitude longitude cancel_status doc_type consignment_type ' +
        'OrderitemList order_udf warehouse_code log checkin driver_name assistant_name sub_doc_type ref_docs',
    );
  });
});

it('every column of a saved document reaches the server but for those listed here', async () => {
  const db = await openTestCompany();
  db.upsert('product_table', product('TEA'));
  const cart = newDocument(db, 'sales');
  cart.put(soldLine('TEA', 1, 5));
  const order_id = String(await cart.save(HEADER));
  // Changes the saved row, builds the outgoing order from it and hands that out through the outer
  // variable. The change must not outlast the call, because unsent compares each result with that
  // of an unchanged document; returning false makes the attempt fail for that reason. The fixed
  // time keeps the date of transfer from causing differences.
  const sentWith = (change: object): unknown => {
    let order: unknown;
    db.attempt(() => {
      db.from('order_table').where({ order_id }).update(change);
      order = outgoingDocument(db, order_id, 'final', now)?.order;
      return false;
    });
    return order;
  };
  // The names stand in the schema's order, so a new column that isn't sent has to be added at its
  // own place.
  expect(unsent('order_table', sentWith).join(' ')).toBe(
    'random_id order_status order_reference grand_total grand_total_tax event_items updated_at order_from ' +
      'ordered_by shippingfee made_content tax_rates sent_apart',
  );
});
