/*
 * Checks the rules for filling in and starting documents against a fresh company for each test,
 * and runs the real dialogs as well as the functions. Tests set flags, put rows into the database
 * that heldDB() returns, call one function and compare its answer. Where a function asks the user,
 * its promise is kept pending while shownDialog waits for the question and answer presses a button
 * by its label; only then is the promise awaited. Flags, database and current document type are
 * shared state, so they are set up again before each test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { currentDocument } from '@/foundation/state/currentDocument';
import { clearFlags, flags } from '@/foundation/state/flags';
import { UiTexts } from '@/foundation/texts/UiTexts';
import { answerDialog, currentDialog } from '@/platform/dialogs';
import { storePref } from '@/storage/access/preferences';
import { heldDB } from '@/storage/files/heldStore';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { bundleEventSearch } from './bundleEventSearch';
import { documentFieldValidations } from './documentFieldValidations';
import { getActionData } from './fieldOrder';
import { filterPriceTags } from './filterPriceTags';
import { generateSegmentText } from './generateSegmentText';
import { offeredFields } from './offeredFields';
import { newPriceHistoryObjToOld, type ServerPriceHistory } from './priceHistoryRows';
import { stockTakeDocChooser } from './stockTakeDocChooser';

/**
 * The label must match exactly, capitals included: one dialog here says "Cancel" and another
 * "CANCEL". If no dialog is open or no button has the label, the index passed on is -1.
 */
const answer = (label: string): void => {
  const dialog = currentDialog();
  const button = dialog?.buttons.findIndex(({ text }) => text === label) ?? -1;
  answerDialog(dialog?.id ?? 0, button);
};

/**
 * Polls because the question appears some time after the call that asks it. A dialog that is still
 * open would satisfy this at once, so answer the earlier one before waiting for the next.
 */
const shownDialog = () => expect.poll(currentDialog).toBeDefined();

// The type has to be set again because one test switches to a credit note, for which nothing is
// required.
beforeEach(async () => {
  clearFlags();
  await openEmptyCompany();
  currentDocument._currentDoc('sales');
});

describe('what a document must say', () => {
  const group = { type: 'select', required: 1, options: [{ name: 'A', value: 'a' }] };
  // The group and its one option are both required, so a value has to be given for "Width" itself.
  // The flag is the text '1' here and the number 1 elsewhere; both count.
  const size = {
    code: 'S',
    type: 'input',
    required: '1',
    options: [{ name: 'Width', value: 'w', required: 1 }],
  };
  // On a sales document only Project, Driver and Size are due: Term belongs to invoices and Hint
  // is optional.
  const groups = [
    { ...group, name: 'Project', code: 'P' },
    { ...group, name: 'Driver', code: 'D' },
    { ...group, name: 'Term', code: 'T', document: 'invoice' },
    { ...group, name: 'Hint', code: 'H', required: 0 },
    { ...size, name: 'Size' },
  ];
  const filled = { code: 'D', type: 'select', value: 'Ali' };
  const width = { code: 'S', type: 'input', value: '', item: { value: 'w' } };
  // The delivery note is a single space, which counts as not filled in. Driver has a value; Size
  // has an entry, but an empty one.
  const fields = { translated: UiTexts.en, deliveryNote: ' ', warehouse: [], udf_values: [filled, width] };

  it('is told, and asked of no credit note', async () => {
    heldDB().upsert('setting_table', { module: 'app_cart_udf', setting: 1, switch: JSON.stringify(groups) });
    flags.app_cart_req = ['delivery_note'];
    // With true as the second argument the answer comes without anyone pressing a button; without
    // it, the user is asked first and the answer depends on the button.
    expect(await documentFieldValidations(fields, true)).toMatchObject({ failed: true, showOptions: true });
    const checked = documentFieldValidations(fields);
    await shownDialog();
    // The first two lines of the message are its introduction. Driver is missing from the rest
    // because it is filled in.
    expect(currentDialog()?.message.split('\n').slice(2)).toEqual(['* DELIVERY NOTE', '* PROJECT', '* SIZE']);
    answer('Cancel');
    expect(await checked).toEqual({ failed: true, showOptions: false, goodToGo: false });
    const udf_values = [filled, { ...width, value: '5' }, { ...filled, code: 'P' }];
    const complete = { ...fields, deliveryNote: 'Back door', udf_values };
    expect(await documentFieldValidations(complete, true)).toMatchObject({ goodToGo: true });
    currentDocument._currentDoc('credit');
    expect(await documentFieldValidations(fields, true)).toMatchObject({ goodToGo: true });
  });

  // These helpers are functions because the body of a describe block runs before beforeEach: rows
  // or flags set directly here would come before the company is opened and the flags are cleared.
  const warehouse = () => {
    heldDB().upsert('client_warehouse', { wh_code: 'HQ', wh_name: 'Main' });
    return storePref('warehouseInventory', '["HQ"]');
  };
  const option = { name: 'Ali', value: 'a' };
  // A required field with an empty list of options can't be answered, so it must not block the
  // document; with one option it does.
  const ownField = (options: readonly object[]) =>
    heldDB().upsert('setting_table', {
      module: 'app_cart_udf',
      setting: 1,
      switch: JSON.stringify([{ ...group, name: 'Driver', code: 'D', options }]),
    });
  const without = () => {
    flags.app_restrictions = { cart: ['delivery_note'] };
  };
  // Each row names the required field, then how to offer it and how to withhold it. The delivery
  // note is offered unless restricted, so its offer does nothing; a warehouse and a shipment date
  // are absent until set up, so there the withholding does nothing. The row with the empty name is
  // for the company's own field.
  it.each([
    ['delivery_note', () => {}, without],
    ['warehouse', warehouse, () => {}],
    ['shipment', () => (flags.app_shipment_date = ['Monday']), () => {}],
    ['', () => ownField([option]), () => ownField([])],
  ])('is asked for only where the user can give it (%s)', async (field, offer, withhold) => {
    flags.app_cart_req = [field];
    const empty = { ...fields, udf_values: [], shipmentDate: '' };
    await withhold();
    expect(await documentFieldValidations(empty, true)).toMatchObject({ goodToGo: true });
    // Lifting the restriction is what offers the delivery note in the first row.
    flags.app_restrictions = undefined;
    await offer();
    expect(await documentFieldValidations(empty, true)).toMatchObject({ goodToGo: false });
    expect(offeredFields(heldDB())).toMatchObject({ isNone: false, asked: field ? [field] : [] });
  });
});

it('makes a document of the chosen type from a stock take, and nothing when the user cancels', async () => {
  flags.app_invoice = '1';
  const db = heldDB();
  const updated_at = new Date();
  db.upsert('product_table', { product_code: 'TEA', search_price: 2.5, search_uom: 'PCS', updated_at });
  db.upsert('saved_stock_take', { st_id: 5, salesperson_id: 7 });
  db.upsert('doc_id', { loginId: 7, doc_suffix: 'KL', server_device_id: '1', inv_prefix: 'INV-8' });
  const product = { product_name: 'Tea', product_remark: '', product_desc: '' };
  const lines = [
    { ...product, product_code: 'TEA', suggested_quantity: 4, foc_qty: 1 },
    { ...product, product_code: 'TEA', suggested_quantity: 0 },
  ];
  // The chooser's promise must not be awaited before the button is pressed, since it settles only
  // after the answer. Just one document type is switched on, so the dialog has one choice besides
  // CANCEL.
  const choose = async (label: string, st_items: typeof lines) => {
    const stockTake = { st_id: 5, cust_code: 'C1', created_date: new Date(), salesperson_id: 7, st_items };
    const chosen = stockTakeDocChooser(stockTake, UiTexts.en);
    await shownDialog();
    expect(currentDialog()?.buttons.map(({ text }) => text)).toEqual(['Invoice', 'CANCEL']);
    answer(label);
    return chosen;
  };
  expect(await choose('CANCEL', lines)).toBe('-1');
  // Only the line with quantity 0 is passed, which leaves nothing to put on an invoice.
  expect(await choose('Invoice', lines.slice(1))).toBe('0');
  const gone = { ...product, product_name: 'Old', product_code: 'GONE', suggested_quantity: 1 };
  expect(await choose('Invoice', [gone])).toBe('0');
  // A product that is no longer in the product table is reported by name. This message has to be
  // closed, or the next choose would find it instead of the list of types.
  await expect.poll(() => currentDialog()?.message).toContain('Old');
  answer('OK');
  expect(db.get('saved_stock_take', 5)?.deleted).toBe(false);
  // The counter stood at INV-8 and the refused tries used up no number, so this invoice gets 9.
  // Its total is 4 × 2.5 = 10: the free piece becomes a child with quantity 1 and adds nothing,
  // and the line with quantity 0 is dropped.
  expect(await choose('Invoice', lines)).toBe('1');
  expect(db.get('saved_stock_take', 5)).toMatchObject({ deleted: true, doc_ref_id: 'INV-KL-1-9' });
  const [document] = db.from('order_table').all();
  expect(document).toMatchObject({ order_id: 'INV-KL-1-9', doc_type: 'invoice', grand_total: 10 });
  expect(document?.items).toMatchObject([{ parent: 'FOC', sub_total: 10, children: [{ child_qty: 1 }] }]);
  expect(db.get('doc_id', 7)?.inv_prefix).toBe('INV-9');
});

// The order is settled on the first call and then kept. The first row shows it: turning the
// discount on afterwards doesn't add t_disc1.
it.each([
  ['0', '0', ['unitprice', 'quantity', 'deliverynote', 'add_return']],
  ['1', '0', ['unitprice', 'quantity', 'deliverynote', 'add_return', 't_disc1']],
  ['0', '1', ['unitprice', 'quantity', 'deliverynote', 'add_return', 't_disc1', 't_disc2', 't_disc3']],
])(
  'orders the entry fields by the kind of discount, the first time (%s, %s)',
  async (single, multi, keys) => {
    const keysNow = async () => (await getActionData()).map((entry) => entry.key);
    flags.discount = single;
    flags.app_multi_discount = multi;
    expect(await keysNow()).toEqual(keys);
    flags.discount = '1';
    expect(await keysNow()).toEqual(keys);
  },
);

// Percentages are joined with "+" and fill the fields in turn, and an amount gets two decimals. A
// mixed discount stays as text and leaves the three fields at 0. Without any discount the type is
// still "%".
it.each([
  [[], '', '%', [0, 0, 0]],
  [
    [
      { type: '%', value: 10 },
      { type: '%', value: 5 },
    ],
    '10%+5%',
    '%',
    [10, 5, 0],
  ],
  [[{ type: '$', value: 7 }], '7.00', '$', [7, 0, 0]],
  [[{ type: 'mix', value: '10%+2' }], '10%+2', 'mix', [0, 0, 0]],
])('shows the discount of an earlier sale %#', (discount, label, type, fill) => {
  const row = { doc_code: 12, unit_price: 5, quantity: 2, sub_total: 10, discount } as unknown;
  const [shown] = newPriceHistoryObjToOld([row as ServerPriceHistory]);
  expect(shown).toMatchObject({ lastSelling_discount: label, discount_type: type, lastSelling_id: '12' });
  expect([shown?.fill_discount1, shown?.fill_discount2, shown?.fill_discount3]).toEqual(fill);
});

it("takes the price of the first tag that is the customer's or his category's", () => {
  const tag = {
    cust_code: '',
    price_cat: '',
    product_price: 9,
    disc_1: 10,
    disc_2: 0,
    disc_3: 0,
    product_uom: 'PCS',
  };
  const tags = [
    tag,
    { ...tag, price_cat: 'B', product_price: 8 },
    { ...tag, cust_code: 'C1', product_price: 7 },
  ];
  // An empty customer code and category don't match the first tag, although its own are empty too.
  expect(filterPriceTags('', '', tags)).toBeUndefined();
  expect(filterPriceTags('C1', 'A', tags)).toMatchObject({ default_price: 7 });
  flags.app_special_calc_disc = '1';
  // The tag for category B comes before the one for C1, so it wins. With the flag on, its 10
  // percent is taken off: 8 − 0.80 = 7.20, as text.
  expect(filterPriceTags('C1', 'B', tags)).toMatchObject({ default_price: '7.20' });
});

it('finds a bundle by its own words, its segments or the products in them', () => {
  const db = heldDB();
  const updated_at = new Date();
  db.upsert('product_table', { product_code: 'TEA', product_name: 'Green leaves', updated_at });
  db.upsert('bundle_events', [
    {
      e_code: 'E1',
      e_name: 'Raya',
      active_status: 1,
      dtl: [
        { d_code: 'D1', d_name: 'drinks', subdtl: [{ s_code: 'S1', s_desc: 'cup', s_pr_code: 'TEA' }] },
        { d_code: 'D2', d_name: 'cups', active_status: 0 },
      ],
    },
    { e_code: 'E2', e_name: 'Cup final', active_status: 0 },
  ]);
  const events = db.from('bundle_events').all();
  const found = (query: string, inProducts = true) =>
    bundleEventSearch(events, query, inProducts ? db : undefined).map((row) => [
      row.redirect_name,
      row.third,
    ]);
  // The name has no bracket, yet it is found. Used as a regular expression, this query would
  // throw.
  expect(found('raya (')).toEqual([['parent', '']]);
  expect(found('DRINK ')).toEqual([['child', '']]);
  expect(found('leaves')).toEqual([['subchild', 'Green leaves']]);
  expect(found('leaves', false)).toEqual([]);
  // "cups" and "Cup final" match as well but are inactive; D1, which has no status, is still
  // searched.
  expect(found('cup')).toEqual([['subchild', 'Cup']]);
});

it('describes the rules of a segment', () => {
  heldDB().upsert('bundle_event_dtl', {
    d_code: 'D',
    d_condition: '2',
    d_price: 5,
    d_max_foc_item: 2,
    d_extra_condition: '[{"state_name":"Sabah","cost":3},{"state_name":"Johor"}]',
  });
  flags.app_event_names = [{ name: 'Gift', value: 2 }];
  const segment = heldDB().get('bundle_event_dtl', 'D');
  // The condition '2' is text and still finds the name with the number 2. Johor has no cost, so it
  // isn't highlighted.
  expect(segment && generateSegmentText(segment)).toEqual({
    note: 'Gift segment.It comes with a fixed price of 5.00.Max 2 items can be offered as FOC.',
    highlight: 'Sabah +3.00\u2757\uFE0F',
  });
});
