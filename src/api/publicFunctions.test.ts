/*
 * Runs the public API functions against a test office that plays the server and a company database
 * that the tests can inspect. Before each test the office is reset and a small set of linked
 * records is written. A large table then pairs calls with expected results, and many entries also
 * look at what is left in a table or what the office received. Two further tests follow a
 * customer's order until it is sent and check the events emitted for counts.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { HEADER } from '@/documents/testCompany';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { EventBus } from '@/foundation/state/EventBus';
import { openTestOffice, workFor } from '@/server/testOffice';
import { prefText } from '@/storage/access/preferenceRows';
import { companyDB } from '@/storage/files/companyDB';
import type { Draft, TableName } from '@/storage/schema/tables';

/**
 * Has to finish before the API modules load. Static imports would run ahead of this line, which is
 * why the modules below are imported with `await import`.
 */
const office = await openTestOffice();
/**
 * Merges the exports into one object, so a case needn't know which module a function comes from.
 * If two modules export the same name, the one spread later wins.
 */
const api = {
  ...(await import('./counts')),
  ...(await import('./customerOrders')),
  ...(await import('./customerRecords')),
  ...(await import('./customers')),
  ...(await import('./deletion')),
  ...(await import('./device')),
  ...(await import('./deviceRecords')),
  ...(await import('./documentBranches')),
  ...(await import('./downloads')),
  ...(await import('./fieldWork')),
  ...(await import('./invoices')),
  ...(await import('./pages')),
  ...(await import('./places')),
  ...(await import('./preferences')),
  ...(await import('./printing')),
  ...(await import('./requests')),
  ...(await import('./PrintLayout')),
  ...(await import('./PaymentLog')),
  ...(await import('./rest')),
  ...(await import('./savedDocuments')),
  ...(await import('./sendPayments')),
  ...(await import('./stockTakes')),
  ...(await import('./stockTransfers')),
  ...(await import('./transfers')),
  ...(await import('./v3db')),
  ...(await import('./visits')),
};
const { CreditNoteKnockOff } = await import('./CreditNoteKnockOff');
const { customerOrder } = await import('@/documents/selfOrder/customerOrder');
const { StartupSettings } = await import('@/startup/StartupSettings');
const { v3api_createPurchaseReq } = await import('@/server/rest/v3api_post');

// Hides the warnings about pictures, which can't be stored in tests.
vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

/**
 * Emptied before each test, because results such as the count of `order_table` depend on the exact
 * number of rows. Add a table here when new cases write to it and count its rows.
 */
const USED: readonly TableName[] = [
  ...(['order_table', 'order_item_table', 'order_cart_table', 'document_draft', 'outbox'] as const),
  ...([
    'salesperson_payment',
    'saved_stock_take',
    'check_in_table',
    'branch_order',
    'invoice_table',
  ] as const),
];
const SHOP = '300-A001';
/**
 * Stored as JSON text in the credit note's line, where it links the returned goods to an invoice.
 * The item code matches that of the line.
 */
const invoice = {
  invoice_code: 'I-1',
  invoice_details: [{ item_code: 'MEE02', quantity: 5, ref_no: 'R' }],
};
/**
 * The order id also serves as `random_id`, so two documents differ in both as soon as their ids
 * differ.
 */
const document = (order_id: string, doc_type: string): Draft<'order_table'> => ({
  order_id,
  doc_type,
  random_id: order_id,
  order_date: '2026-03-05 09:30',
  order_remark: '',
  order_status: 0,
  cust_code: SHOP,
  salesperson_id: 2,
});
/**
 * Two pieces at 5 give the `sub_total` of 10. Several expectations rest on this number, among them
 * the knock-off amount, the recalculated total and the printed receipts.
 */
const line = (order_item_id: number, order_id: string) => ({
  order_item_id,
  order_id,
  random: String(order_item_id),
  product_code: 'MEE02',
  product_name: 'Mee',
  quantity: 2,
  unit_price: 5,
  unit_uom: 'PCS',
  sub_total: 10,
  status: 0,
});

// The order matters: `workFor` chooses the company and salesperson before `companyDB()` is asked
// for the database. The tables are then emptied before the records are written, so leftovers can't
// mix with them.
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  const db = companyDB();
  for (const table of USED) db.from(table).delete();
  db.upsert('customer_table', { cust_id: 7, cust_code: SHOP, cust_company_name: 'Ah Seng' });
  db.upsert('product_table', { product_id: 1, product_code: 'MEE02', updated_at: new Date() });
  // Two documents exist at the start. Cases that remove one therefore expect a count of 1, which
  // also shows that the other one was left alone.
  db.upsert('order_table', [document('SO-1', 'sales'), document('CN-1', 'credit')]);
  db.upsert('order_item_table', [
    line(1, 'SO-1'),
    { ...line(2, 'CN-1'), is_return: true, return_item: JSON.stringify(invoice) },
  ]);
  // Linked to SO-1 through `with_doc_id`, so the case that sends payments by document id can find
  // it.
  db.upsert('salesperson_payment', {
    payment_id: 'OR-1',
    with_doc_id: 'SO-1',
    cust_code: SHOP,
    salesperson_id: 2,
    cancel_status: 0,
  });
  db.upsert('saved_stock_take', { st_id: 5, doc_ref_id: 'SO-1', cust_code: SHOP, salesperson_id: 2 });
  // Lists SO-1 in `documents` but not CN-1, so deleting the orders of this visit must leave the
  // credit note.
  db.upsert('check_in_table', {
    random_id: '1',
    check_in_id: 'CI-1',
    cust_name: 'Ah Seng',
    branch_name: '',
    cust_id: 7,
    person_meet: 'Mei',
    salesperson_id: 2,
    status: 1,
    documents: ['SO-1'],
  });
  db.upsert('branch_order', { order_id: 'SO-1', order_type: 'sales', branch_id: 4, salesperson_id: 2 });
});

/**
 * Fills the long positional constructor from two tuples. `as const` fixes their length and types,
 * which lets the compiler check the spread arguments. The person is what usually varies, so the
 * stored name tells which call took effect last.
 */
const checkIn = (person: string, draft = false) => {
  const now = new Date();
  const places = [3.1, 101.6, 3.2, 101.7, 'Shop', 'Road'] as const;
  const visit = ['5', 'CI-2', now, now, now, 7, 'Ah Seng', person, '', '', ''] as const;
  return new api.CheckInObj(...visit, ...places, 2, '', '', '', SHOP, draft);
};

/**
 * Asks for the database at each call and so counts the rows at that moment.
 */
const left = (table: TableName): number => companyDB().from(table).count();
/**
 * The cast to `never` lets the stored row pass as an argument of any type, as the API functions
 * declare their own visit types.
 */
const visit = () => companyDB().from('check_in_table').all()[0] as never;
/**
 * Looks at what reached the office, as a result of "1" alone wouldn't show which records were
 * sent.
 */
const arrived = async (kind: string) => (await office.received(kind)).map(({ id }) => id);

// Each entry holds a name, a call and its expected result. The calls are functions so that they
// run inside their test, after the records have been written, and not while this table is being
// built.
it.each<[name: string, call: () => Promise<unknown>, result: unknown]>([
  ['getCurrentDB', async () => (await api.getCurrentDB('serimaju.realm')) === companyDB(), true],
  ['getSalespersonIds', api.getSalespersonIds, expect.any(Array)],
  ['getEventCartCount', api.getEventCartCount, 0],
  [
    'getPermissionSubscriptionState',
    api.getPermissionSubscriptionState,
    { userId: expect.stringMatching(/./) },
  ],
  ['getBranchOrder', () => api.getBranchOrder('sales'), [expect.objectContaining({ branch_id: 4 })]],

  [
    'getDataOfCustomerAndProduct',
    async () => [
      await api.getDataOfCustomerAndProduct({ order_id: 'SO-1', order_status: 0 }),
      left('order_table'),
    ],
    ['SO-1', 2],
  ],
  [
    'transferOrderAndRelatedDocumentsAsync',
    async () => [await api.transferOrderAndRelatedDocumentsAsync('SO-1'), left('order_table')],
    [undefined, 1],
  ],
  [
    'transferOrderAndRelatedDocumentsAsync of an unknown document',
    () => api.transferOrderAndRelatedDocumentsAsync('?').catch(() => 'failed'),
    'failed',
  ],
  [
    'from_document',
    async () => ['CN-1', 'SO-1'].map((id) => CreditNoteKnockOff.from_document(companyDB(), id, 1, 0)),
    [[expect.objectContaining({ cn_code: 'CN-1', cn_ko_status: 1, cn_ko_amount: 10 })], []],
  ],
  [
    'insertOrder',
    async () => {
      const onNew = vi.fn();
      const header = { ...HEADER, random: '9', order_id: 'SO-9', order_status: 0, sales_person_id: 2 };
      // The rest parameter passes on just the optional arguments, so both saves use an identical
      // header and line.
      const save = (...more: [(() => void)?, boolean?]) =>
        api.insertOrder(header as never, [{ ...line(9, 'SO-9'), random: '9' }], ...more);
      // Array elements are evaluated in order, so the number of calls is read after both saves.
      // The second save, of the same document and with `true`, must not call `onNew`.
      const saved = [await save(onNew), await save(onNew, true), onNew.mock.calls.length];
      // One entry in `ref_docs` after two saves shows that saving again doesn't double it.
      return [...saved, companyDB().get('order_table', 'SO-9')?.ref_docs.length];
    },
    ['1', '1', 1, 1],
  ],
  [
    'recalculateDocumentTotal',
    async () => {
      // Starts with a total of 1, which no sum of the lines gives, so the expected 10 must have
      // been calculated.
      const header = { order_id: 'SO-9', grand_total: 1 };
      // The second line has status 1 and must not count; otherwise the total would be 20.
      const lines = [line(1, 'SO-9'), { ...line(2, 'SO-9'), status: 1 }];
      // Checks identity as well as content: the function has to change the given header and return
      // that same object.
      return [api.recalculateDocumentTotal(companyDB(), header, lines) === header, header];
    },
    [true, { order_id: 'SO-9', grand_total: 10, grand_total_tax: 10 }],
  ],
  [
    'transferPayment',
    async () => [
      await api.transferPayment({ payment_id: 'OR-1', status: 1 }),
      await api.transferPayment({ payment_id: 'OR-1', status: 1 }),
      left('salesperson_payment'),
    ],
    ['OR-1', '0', 0],
  ],
  [
    'transferPaymentToAPI',
    async () => {
      // These fields are JSON text inside an object that is turned into JSON text again. The
      // request must contain them fully parsed, so both levels have to be undone.
      const document = { cn_ko_location: '{}', cn_ko_items: '[1]', cn_ko_udf: '[]' };
      const cn_ko_doc = JSON.stringify({ amount: 5, document });
      // Objects stand where the server gets lists. The empty `payment_dtl` must arrive as an empty
      // array, and `payment_doc` as an array of its values without the key `a`.
      const payment = { payment_id: 'OR-2', payment_dtl: {}, payment_doc: { a: { cn_ko_doc } } };
      await api.transferPaymentToAPI(payment);
      return (await office.received('transfer_payment'))[0]?.object;
    },
    expect.objectContaining({
      payment_dtl: [],
      payment_doc: [
        { cn_ko_doc: { amount: 5, document: { cn_ko_location: {}, cn_ko_items: [1], cn_ko_udf: [] } } },
      ],
    }),
  ],
  [
    'convertPaymentDetails of incomplete payments',
    async () => [undefined, { payment_id: '1' }, { payment_dtl: [] }].map(api.convertPaymentDetails),
    [undefined, { payment_id: '1' }, { payment_dtl: [], payment_doc: [] }],
  ],
  [
    'PaymentLog',
    async () => {
      // Without a first argument the log makes its own id, which is expected to consist of digits.
      // The amount is given as text and has to come out as the number 5.5.
      const log = new api.PaymentLog(undefined, 'OR-1', 'A', 'B', '5.50');
      log._new_amount = '7';
      // The time of day is dropped: the expected value is midnight UTC of the same day.
      log._new_cheque_date = '2026-03-05 09:30:00';
      return log;
    },
    expect.objectContaining({
      ...{ random_id: expect.stringMatching(/^\d+$/), payment_id: 'OR-1', prev_cust: 'A', new_cust: 'B' },
      ...{ prev_amount: 5.5, new_amount: 7, new_cheque_date: new Date('2026-03-05T00:00:00Z') },
    }),
  ],
  [
    'getPaymentAndTransfer',
    async () => [await api.getPaymentAndTransfer('SO-1'), await arrived('transfer_payment')],
    ['1', ['OR-1']],
  ],
  [
    'transferStockDataByDocumentId',
    async () => [await api.transferStockDataByDocumentId('SO-1'), await arrived('transferStockTake')],
    ['1', ['5']],
  ],
  [
    'insertCheckIn and updateCheckIn',
    async () => {
      // The calls depend on each other and run in order: a draft is stored, linked to SO-1 and
      // updated twice. The last one uses an unknown id, and its "0" shows that an update doesn't
      // create a visit.
      const saved = [
        await api.insertCheckIn({ checkinItem: checkIn('Mei', true) }),
        await api.bindCheckinAndOrder({ order_id: 'SO-1' }, { check_in_id: 'CI-2' }),
        await api.updateCheckIn({ checkinItem: checkIn('Lim'), isEditing: false }),
        await api.updateCheckIn({ checkinItem: checkIn('Tan') }),
        await api.updateCheckIn({ checkinItem: { ...checkIn('Tan'), check_in_id: '?' }, isEditing: true }),
      ];
      // The empty object keeps the destructuring from throwing if the visit is missing; the
      // comparison then fails and shows the values.
      const { person_meet, status, documents } = companyDB().get('check_in_table', 'CI-2') ?? {};
      // The link has to be visible from both sides, in the visit's `documents` and in the order's
      // `checkin`, and must survive the updates that followed it.
      return [...saved, person_meet, status, documents, companyDB().get('order_table', 'SO-1')?.checkin];
    },
    ['1', undefined, '1', '1', '0', 'Tan', 1, ['SO-1'], ['CI-2']],
  ],
  [
    'SaveCustomerForCheckin',
    async () => {
      const job = { id: 3, cust_code: SHOP };
      await api.SaveCustomerForCheckin(
        { cust_id: 7, cust_code: SHOP, cust_company_name: 'Ah Seng' },
        job,
        null,
      );
      // The job is kept as JSON text in a preference of salesperson 2. If it is missing, the empty
      // string makes `JSON.parse` throw and the case fails.
      return JSON.parse(prefText(companyDB(), 2, 'checkinselectedsched') ?? '');
    },
    { id: 3, cust_code: SHOP },
  ],
  [
    'saveStockTakeData',
    async () => {
      const entry = {
        ...{ random_id: 'MEE02PCS', shelf_location: 'A', unit_uom: 'PCS' },
        current_quantity: 4,
      };
      const counted = { product_code: 'MEE02', salesperson_id: 2, cust_code: SHOP, uom_list: [entry] };
      const context = { cust_code: SHOP, cust_name: 'Ah Seng', salespersonId: '2' };
      const stockItems = [counted] as never;
      // `editStock` names the stock take written before the test, which has no items yet. Finding
      // the quantity 4 there shows that the existing record was updated.
      const result = await api.saveStockTakeData({ ...context, stockItems, editStock: { st_id: 5 } });
      return [result, companyDB().get('saved_stock_take', 5)?.st_items[0]?.uom_list[0]?.current_quantity];
    },
    [{ clear: true, redirect: true }, 4],
  ],
  [
    'stock transfers',
    async () => {
      const goods = { random_id: '1', product_code: 'MEE02', quantity: 3, unit_uom: 'PCS', note: 'TOP' };
      const header = { st_id: 'ST-1', from_location: 'HQ', to_location: 'VAN', salesperson_id: 2 };
      // Months count from 0 in `Date`, so 2 is March. The record for the server is expected to
      // show this as "2026-03-05 0:0:0", without padding in the time.
      const saved = await api.draftStockTransfer({
        ...header,
        st_date: new Date(2026, 2, 5),
        details: [goods],
      });
      const [stored] = await api.getDraftedStockTransfer();
      // Read before the deletion, so the same call shows the full record here and "0" for the same
      // id at the end.
      const record = await api.getStockTransferDataForAPI('ST-1');
      await api.deleteStockTransfer('ST-1');
      await api.clearStockTransferCart();
      return [saved, stored, record, await api.getStockTransferDataForAPI('ST-1')];
    },
    [
      '1',
      expect.objectContaining({ st_id: 'ST-1', details: [expect.objectContaining({ quantity: 3 })] }),
      expect.objectContaining({
        ...{ st_code: 'ST-1', st_date: '2026-03-05 0:0:0', total: 0, st_status: 1 },
        details: [expect.objectContaining({ st_code: 'ST-1', salesperson_remark: 'TOP', quantity: 3 })],
      }),
      '0',
    ],
  ],
  [
    'insertLastCheckin',
    async () => {
      await api.insertLastCheckin(visit());
      // The row is found by the customer's code and not by the id of the visit.
      return companyDB().get('lastcheckin', SHOP)?.meeting_person;
    },
    'Mei',
  ],
  [
    'deleteCheckinRelatedOrders',
    async () => [await api.deleteCheckinRelatedOrders(visit()), left('order_table')],
    ['1', 1],
  ],
  [
    'deleteCheckInByCheckInId',
    async () => [await api.deleteCheckInByCheckInId('CI-1'), await api.deleteCheckInByCheckInId('CI-1')],
    ['1', '0'],
  ],
  [
    'generateThermalPrinterData',
    async () => {
      // The discount of 5 has to appear in the price text as "(5.00%)", while the total stays at
      // the line's `sub_total` of 10.00. A receipt shows stored amounts and doesn't deduct the
      // discount again.
      const goods = { ...line(1, ''), discount_method: 'PercentDiscountType', discount_1: 5 };
      // Expected as "Lorry: WXY 1", made from the name inside `item` and the value, not from the
      // code.
      const field = { code: 'LORRY', item: { name: 'Lorry' }, value: 'WXY 1', type: 'input' };
      // The type isn't among the arguments of the call below but comes from shared state, so it
      // must be set first. It decides both `doc_type` and the heading "INVOICE".
      setDocumentType('invoice');
      return api.generateThermalPrinterData('IV-1', SHOP, [goods], 2, '2026-03-05', 'Ring', [field]);
    },
    expect.objectContaining({
      ...{ print_count: '-1', doc_id: 'IV-1', doc_type: 'invoice', doc: 'INVOICE', date: '2026-03-05' },
      ...{ company: `(${SHOP}) Ah Seng@n`, doc_udf: 'Lorry: WXY 1', doc_top_udf: '', total_unit: '2' },
      ...{ total: '10.00', rounded_total: '10.00', total_tax: '10.00', round_adj: 'RM0.00' },
      ...{ custObj: { cust_name: 'Ah Seng', cust_code: `(${SHOP})`, billing: '' }, zebra_template: '' },
      items: [
        expect.objectContaining({
          ...{
            item: '1. Mee ',
            price: '5.00(5.00%) x 2PCS',
            unit_price: '5.00(5.00%)',
            quantity: '2PCS',
          },
          ...{ total: '10.00', sub_total: '10.00', print_line: '' },
        }),
      ],
    }),
  ],
  [
    'generateiOSprint',
    async () => {
      const data = await api.generateThermalPrinterData('SO-1', SHOP, [line(1, 'SO-1')], 2);
      // The text ends with a line break, so the last of the five parts is empty. The others are
      // the rule under the heading, the item, its price line and the closing rule, each rule with
      // 31 dashes.
      return data && api.generateiOSprint(data, '58mm').split('\n').slice(-5);
    },
    [expect.stringMatching(/^ {4}-{31}$/), '1. Mee ', '5.00 x 2PCS               10.00', '-'.repeat(31), ''],
  ],
  [
    'PrintLayout',
    async () => {
      // A width of 10 keeps the expected text short enough to compare as a whole.
      const layout = new api.PrintLayout(10).createLine('A', 'center').createLineDash().newLine().build();
      const data = await api.generateThermalPrinterData('SO-1', SHOP, [line(1, 'SO-1')], 2);
      // `?? undefined` is needed because the data can be null, whereas `printData` is given either
      // data or `undefined`.
      const receipt = new api.PrintLayout(42).printData(data ?? undefined).getDocument();
      return [layout.toStr(), layout.toArray().length, layout.length(), receipt.split('\n')];
    },
    ['    A    \n----------\n\n\n', 3, 3, expect.arrayContaining([`Amount Due:${' '.repeat(24)}10.00`])],
  ],

  [
    'downloadInvoiceList',
    async () => [await api.downloadInvoiceList(), await api.getCustomerInvoiceDataByCustCode(SHOP)],
    ['1', expect.arrayContaining([expect.objectContaining({ invoice_code: 'IV-00013', cancelled: 'F' })])],
  ],
  [
    'downloadWarehouseStock',
    async () => [await api.downloadWarehouseStock(), left('warehouse_stock') > 0],
    ['1', true],
  ],
  [
    'downloadSalepersonLogin with document numbers',
    async () => {
      // Emptied first, so the 0 after a plain login and the rows after the login with `true` can
      // be traced to that argument.
      companyDB().from('doc_id').delete();
      const before = [await api.downloadSalepersonLogin(), left('doc_id')];
      return [...before, await api.downloadSalepersonLogin(true), left('doc_id') > 0];
    },
    ['1', 0, '1', true],
  ],
  [
    'downloadCustomerList of a team member',
    async () => [await api.downloadCustomerList(3, true), await api.downloadCustomerList(3)],
    ['1', '1'],
  ],
  [
    'downloadMobileSetting without storing it',
    async () => {
      // Emptied first, so the count of 0 afterwards shows that the call returned the settings
      // without storing them.
      companyDB().from('setting_table').delete();
      return [await api.downloadMobileSetting(true), left('setting_table')];
    },
    [expect.objectContaining({ result: { moduleList: expect.any(Array) } }), 0],
  ],
  [
    'insertLog',
    async () => {
      await api.insertLog('product_table');
      return companyDB().get('updateLog', 'product_table');
    },
    expect.objectContaining({ date: expect.stringMatching(/^\d{4}-/), salesperson_id: 2 }),
  ],
  [
    'insertLocation',
    async () => {
      // The negative longitude is deliberate: coordinates are joined with a hyphen, so the
      // expected text has two in a row, "3.1--101.5".
      await api.insertLocation(undefined, 2, { latitude: 3.1, longitude: -101.5 });
      return api.getLastLocation();
    },
    expect.objectContaining({ location: '3.1--101.5', salesperson_id: 2 }),
  ],
  ['searchProductOnline', () => api.searchProductOnline('no such product'), []],
  [
    'searchProductOnline in a category',
    async () => (await api.searchProductOnline('', 999999, '', SHOP, undefined, 'HQ', true))?.length,
    0,
  ],
  ['downloadOutstandingSO', () => api.downloadOutstandingSO(), '1'],
  ['downloadSalespersonCustomerBranch', () => api.downloadSalespersonCustomerBranch(), '1'],
  ['downloadProducts', () => api.downloadProducts(), '1'],
  ['downloadProductUOMpriceList', () => api.downloadProductUOMpriceList(), '1'],
  ['downloadEssentialsMinimal', () => api.downloadEssentialsMinimal(), '1'],

  ['checkPendingInvoices', () => api.checkPendingInvoices(SHOP), expect.arrayContaining([expect.anything()])],
  ['getStatementContentById', () => api.getStatementContentById('1'), []],
  [
    'searchItemsInInvoiceDetails',
    () => api.searchItemsInInvoiceDetails(SHOP, 0),
    expect.arrayContaining([expect.objectContaining({ item_code: 'MEE02' })]),
  ],
  [
    'retriveProductGroupAndItems',
    async () => [await api.retriveProductGroupAndItems(0), left('product_group_table_v2') > 0],
    [expect.arrayContaining([expect.anything()]), true],
  ],
  [
    'v3db_getStockTemplate',
    () =>
      new Promise((resolve) => {
        // Two results are checked: the stored list, returned at once, and the downloaded one,
        // given to the callback. The callback reads `stored`, so it must not run before the
        // function has returned, or that constant would still be uninitialised.
        const stored = api.v3db_getStockTemplate(true, '', (downloaded) => resolve([stored, downloaded]));
      }),
    [[], expect.any(Array)],
  ],
  [
    'v3db_insertMobileModule',
    async () => {
      await api.v3db_insertMobileModule([{ module: 'app_photos_count', status: '7' }]);
      // The value arrives as `status` but is stored under `switch`.
      return companyDB().get('setting_table', 'app_photos_count')?.switch;
    },
    '7',
  ],
  ['getStockTemplate', () => api.getStockTemplate(SHOP), expect.any(Array)],
  ['getVisitSchedActivity', () => api.getVisitSchedActivity(1), expect.anything()],
  ['getServiceRequests', () => api.getServiceRequests(), undefined],
  ['getServiceReqLog', () => api.getServiceReqLog(1), []],
  ['v3api_getStockTransferHistory', () => api.v3api_getStockTransferHistory('A', 'B'), []],
  [
    'v3api_putPurchaseReqStatus',
    async () => {
      // The request has to exist at the office before its status can change. The new status is
      // sent as a number and expected back as text.
      await v3api_createPurchaseReq({ doc_id: 'PR-1', doc_status: 1 } as never);
      return api.v3api_putPurchaseReqStatus({ doc_id: 'PR-1', doc_status: 2 });
    },
    expect.objectContaining({ doc_status: '2' }),
  ],
  [
    'getCustLongLat',
    () => api.getCustLongLat('Jalan 1, Seremban'),
    [expect.closeTo(101.9, 1), expect.closeTo(2.7, 1)],
  ],
  [
    'getLongLat',
    () => api.getLongLat('Jalan 1, Seremban'),
    [expect.closeTo(101.9, 1), expect.closeTo(2.7, 1)],
  ],
  ['getLongLatAsync of no address', () => api.getLongLatAsync('N/A'), '0'],
])('%s', async (_name, call, result) => {
  // `toEqual` accepts the `expect` patterns in the table and ignores properties that are
  // `undefined`.
  expect(await call()).toEqual(result);
});

it("sends a customer's order and creates a document from it without storing it", async () => {
  // The third argument signs in a customer, whose cart `customerOrder` then fills below.
  await workFor('serimaju', '902', '300-L001');
  const goods = { product_code: 'MEE02', product_name: 'Mee', product_desc: '', product_remark: '' };
  customerOrder(companyDB()).put({
    ...goods,
    salesperson_remark: '',
    unit_uom: 'PCS',
    unit_price: 10,
    quantity: 3,
  });
  // Creates the document with the id and note that are sent later. Three pieces at 10 give the
  // total of 30.
  const pdf = await api.generateOrderPdfObj_SelfOrder('SO-9', 'Ring twice');
  expect(pdf).toMatchObject({ order_id: 'SO-9', order_delivery_note: 'Ring twice', grand_total: 30 });
  // Creating the document must leave no order behind in the table.
  expect(companyDB().get('order_table', 'SO-9')).toBeUndefined();

  // The final `true` keeps the cart, so its line is still there afterwards. The second call omits
  // it and has to empty the cart.
  expect(await api.transferOrderForCustomer_SelfOrder('SO-9', 'Ring twice', null, 5, true)).toBe('SO-9');
  expect(customerOrder(companyDB()).count()).toBe(1);
  expect(await api.transferOrderForCustomer_SelfOrder('SO-9', 'Ring twice', null, 5)).toBe('SO-9');
  expect(customerOrder(companyDB()).count()).toBe(0);
  // Both transfers use the same id, so the office is expected to hold one order that was received
  // twice.
  expect(await office.received('transfer_order')).toMatchObject([
    { id: 'SO-9', times: 2, object: { order_status: '1', shippingfee: 5 } },
  ]);
});

const cartLine = { random_id: 1, salesperson_id: 2, quantity: 1, unit_price: 5, sub_total: 5 };
/**
 * The lines differ in type and salesperson. Just the first one belongs to both the 'sales' type
 * and salesperson 2, so it alone is expected after a change.
 */
const CARTS = [
  { ...cartLine, cart_id: 1, doc_type: 'sales' },
  { ...cartLine, cart_id: 2, doc_type: 'cash' },
  { ...cartLine, cart_id: 3, doc_type: 'sales', salesperson_id: 8 },
];
/**
 * Matches the two documents written before each test, SO-1 as `order` and CN-1 as `credit`.
 */
const COUNTS = { order: 1, invoice: 0, credit: 1, cash: 0, consignment: 0, quotation: 0, delivery: 0 };

// `change` writes to a table and `ask` calls the counting function, and each has to cause one
// event. `asked` is given where the second payload differs: for the cart, the change reports one
// line and the request all three.
it.each<[event: string, change: () => void, ask: () => Promise<void>, payload: unknown, asked?: unknown]>([
  [
    'cartCount',
    () => companyDB().upsert('order_cart_table', CARTS),
    api.countActiveCart,
    [expect.objectContaining({ cart_id: 1 })],
    CARTS.map(({ cart_id }) => expect.objectContaining({ cart_id })),
  ],
  [
    'savedorder',
    () => companyDB().upsert('order_table', document('IV-1', 'invoice')),
    api.countNumberOfOrders,
    { ...COUNTS, invoice: 1, checkin: 1, stocktransfer: 0 },
  ],
  [
    'savedPayment',
    () => companyDB().upsert('salesperson_payment', { payment_id: 'OR-1', cancel_status: 1 }),
    api.countNumberOfPayment,
    { payment: 0 },
  ],
  [
    'savedstocktake',
    () => companyDB().upsert('saved_stock_take', { st_id: 5, deleted: true }),
    api.countNumberOfStockTake,
    { stock: 0 },
  ],
])('emits "%s" after a change and on request', async (event, change, ask, payload, asked = payload) => {
  setDocumentType('sales');
  // Runs before the listener is added, so events emitted up to this point aren't among the
  // recorded calls.
  await StartupSettings.run();
  const listener = vi.fn();
  const id = EventBus.addEventListener(event, listener);
  change();
  await ask();
  // Removed before the comparison, because a failing `expect` would throw and leave the listener
  // on the shared bus for the next case.
  EventBus.removeEventListener(id);
  // Compares the full list of calls, so a missing, additional or swapped event fails as well.
  expect(listener.mock.calls).toEqual([[payload], [asked]]);
});
