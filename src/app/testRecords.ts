/*
 * Simulates what users enter and send, and turns what the back office receives into texts that can
 * be compared. A `Kind` holds the steps for one sort of record: `enter` stores it through the
 * functions loaded by `openApp`, while `change` and `remove` act on the id that `enter` returned.
 * The size goes along as a quantity, an amount or a name, so `parts` can foretell the texts that
 * `textsOf` makes of the records received. `recordsIn` lists what is still stored. The kinds start
 * sending without awaiting it, so an id can be returned while its record is on the way.
 */
import { bundleKeysOf, documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_BUNDLE, ADD_ORDER, INVOICE, TAG_GROUP } from '@/foundation/constants/values';
import type { KindName } from '@/outbox/kinds';
import type { CompanyStore } from '@/storage/schema/tables';

/** The records that users enter and send, for tests that simulate their work. */

/** The functions behind the screens. Must be called again each time the app opens. */
export const openApp = async () => ({
  ...(await import('@/cart/askToDelete')),
  ...(await import('@/catalogue/bundles/bundleOrder')),
  ...(await import('@/collections/payments/savePayment')),
  ...(await import('@/documents/bundles/pickedBundles')),
  ...(await import('@/documents/changeCustomer')),
  ...(await import('@/documents/chosenCustomer')),
  ...(await import('@/documents/companions')),
  ...(await import('@/documents/draft')),
  ...(await import('@/documents/lines/emptyLines')),
  ...(await import('@/documents/newDocument')),
  ...(await import('@/documents/payments/documentPayment')),
  ...(await import('@/documents/payments/storePayment')),
  ...(await import('@/documents/savedDocument')),
  ...(await import('@/documents/selfOrder/customerOrder')),
  ...(await import('@/documents/testCompany')),
  ...(await import('@/fieldwork/bagCustomer')),
  ...(await import('@/fieldwork/changeVisit')),
  ...(await import('@/fieldwork/visit')),
  ...(await import('@/foundation/state/flags')),
  ...(await import('@/outbox/outboxTable')),
  ...(await import('@/outbox/keepSending')),
  ...(await import('@/outbox/kinds')),
  ...(await import('@/outbox/kinds/serviceRequest')),
  ...(await import('@/outbox/progress')),
  ...(await import('@/outbox/send')),
  ...(await import('@/platform/dialogs')),
  ...(await import('@/selforder/cart/placement')),
  ...(await import('@/server/rest/v3api_getStored')),
  ...(await import('@/stock/purchase/requestActions')),
  ...(await import('@/stock/purchase/requestData')),
  ...(await import('@/stock/transfer/deleteTransfer')),
  ...(await import('@/stock/transfer/transferData')),
  ...(await import('@/storage/files/companyDB')),
  ...(await import('@/storage/files/companyList')),
  ...(await import('@/storage/files/session')),
  ...(await import('@/visits/record/CheckIn')),
  ...(await import('@/visits/record/customerOfVisit')),
  textsOfVisit: (await import('@/visits/record/checkInRecord')).textsOf,
  workFor: (await import('@/server/testOffice')).workFor,
});

/**
 * Taken from the result of `openApp`, so the functions of an added module are typed without a
 * second list. The kinds get this object as an argument instead of importing the functions, so
 * that they use those of the current opening.
 */
export type App = Awaited<ReturnType<typeof openApp>>;

/** What the back office should receive of a record, by its parts, such as an invoice and its credit note. */
export type Parts = Readonly<Record<string, string>>;

/**
 * A script for one sort of record. Leaving out `change` or `remove` means that this step isn't
 * simulated, as with stock takes, which can be entered but neither changed nor removed here.
 */
export interface Kind {
  readonly kind: KindName;
  /**
   * Foretells the texts of `textsOf`, without the client in front, from the size alone. For a sale
   * of 12 these are `invoice 12`, `credit 12`, `payment 12` and `photo 12`. The keys don't appear
   * in the results; they are the names that `changing` refers to.
   */
  readonly parts: (size: number) => Parts;
  /**
   * Stores a record and returns its id. Its size identifies it in the results. Continues if the app was closed
   * on the way.
   */
  readonly enter: (app: App, db: CompanyStore, owner: number, size: number) => string | Promise<string>;
  /**
   * Gives the record with this id a new size. No owner is passed, so kinds that need one ask for
   * `activeSalesperson`.
   */
  readonly change?: (app: App, db: CompanyStore, id: string, size: number) => unknown;
  /** The parts that a change affects; all by default. */
  readonly changing?: readonly string[];
  /**
   * Withdraws a record, by cancelling or deleting it. May return before the office has been told.
   */
  readonly remove?: (app: App, db: CompanyStore, id: string) => unknown;
}

/**
 * Shared by the kinds that need a customer, so that their records belong to the same one. `CASH`
 * and `VISITED` take the code from here.
 */
export const CUSTOMER = {
  ...{ cust_id: '2', cust_code: '300-A002', cust_name: 'Ah Seng' },
  ...{ branch_id: '', branch_code: '', branch_name: '' },
};
export const HERE = { latitude: 3.1, longitude: 101.6, name: '' };
export const JOB = 3007;
export const VISITED = { customer: CUSTOMER, job: { id: JOB, cust_code: CUSTOMER.cust_code } };

/**
 * The product fields without quantity or price, which the callers supply. The code doubles as the
 * name.
 */
const named = (product_code: string) => ({
  ...{ product_code, product_name: product_code, product_desc: '', product_remark: '', search_uom: 'PCS' },
});

/**
 * What cash payments have in common. Callers spread it first and then add the amount, the owner
 * and, where there is one, the payment's id.
 */
const CASH = { cust_code: CUSTOMER.cust_code, line: { payment_method: 'Cash' } };

/**
 * Makes a `remove` for kinds that are cancelled without asking the user first. The send isn't
 * awaited, so the app can be closed while it runs.
 */
const cancel = (kind: KindName) => (app: App, db: CompanyStore, id: string) => {
  void app.send(db, kind, id, 'cancelled');
};

/**
 * The goods of a sale: tea, often rice, and a set of up to three members. Their quantities add up to its size.
 * The next sizes mostly have fewer members, so that changes take some away.
 */
const goodsOf = (size: number) => {
  // A set counts once for itself and once for each member, hence `members + 1`, and not at all
  // without members. Size 9 gives 1 rice, 2 members and 9 - 1 - 3 = 5 tea; size 10 gives no rice,
  // 1 member and 8 tea. Below 5 the tea can drop to zero or less, as with size 4: 4 - 0 - 4 = 0.
  const [rice, members] = [size % 2, 3 - (size % 4)];
  return { rice, members, tea: size - rice - (members && members + 1) };
};

/**
 * Takes the members from the front of the list, so 2 gives CUP and POT. The last argument of
 * `soldLine` equals the sum of `child_total`, which is 1 for each child.
 */
const setOf = (app: App, members: number) => ({
  ...app.soldLine('SET', 1, members),
  parent: TAG_GROUP,
  children: ['CUP', 'POT', 'TRAY'].slice(0, members).map((child_code) => ({
    ...{ child_code, child_name: child_code, child_desc: '', child_parent: 'SET', child_uom: 'PCS' },
    ...{ child_qty: 1, child_unit_price: 1, child_total: 1, child_salesperson_remark: '' },
  })),
});

/**
 * Stores a photo that is bound to a record by id and type. The callers pass the expected text,
 * such as `photo 12`, as the file name, because `TEXTS` describes an uploaded image by its file
 * name.
 */
const takePhoto = (
  db: CompanyStore,
  upload_filename: string,
  upload_bind_id: string,
  upload_bind_type: string,
  upload_salesperson_id: number,
): void => {
  // The picture is an empty data URL, as the results go by the file name alone.
  const picture = {
    upload_filename,
    upload_image: 'data:,',
    upload_type_name: 'Shop',
    taken_date: new Date(),
  };
  db.upsert('salesperson_upload_v2', { ...picture, upload_bind_id, upload_bind_type, upload_salesperson_id });
};

/** Depending on the size, a sale has returns, a payment, a delivery order or a photo. */
const partsOfSale = (size: number): Parts => ({
  invoice: `invoice ${size}`,
  ...(size % 2 === 0 && { credits: `credit ${size}` }),
  ...(size % 3 === 0 && { pays: `payment ${size}` }),
  ...(size % 5 < 2 && { delivers: `deliveryorder ${size}` }),
  ...(size % 4 === 0 && { photo: `photo ${size}` }),
});

/**
 * One size can bring returns, a payment, a delivery order and a photo together. With 60, which
 * divides by 2, 3, 4 and 5, all of these occur; with 7 there is just the invoice.
 */
export const sale: Kind = {
  kind: 'document',
  parts: partsOfSale,
  // Fills the draft and then saves it. Repeating this after an interruption has to lead to the
  // same sale, so a line is added just when its product isn't there yet. The returned number is
  // also the id for `change` and `remove`.
  enter: async (app, db, owner, size) => {
    // A condition that fails spreads nothing into the parts, so its name is undefined here and the
    // step is skipped.
    const { credits, pays, delivers, photo } = partsOfSale(size);
    app.keepCustomerUnder(db, owner, documentKeysOf(INVOICE, ADD_ORDER), CUSTOMER);
    // During a visit, the sale is tied to it by a `check_in_id`, noted in the draft before
    // `newDocument` is called.
    const isOnVisit = app.readVisit(db, owner).startedAt;
    if (isOnVisit) app.noteInDraft(db, INVOICE, owner, { check_in_id: app.keepDraftVisit(db, HERE) });
    const cart = app.newDocument(db, INVOICE);
    // Known before saving, so that the payment and the photo can refer to the document while it is
    // still a draft.
    const number = cart.number();
    // Guards the lines below against doubles when a half-finished draft is continued. True for an
    // empty cart.
    const isMissing = (code: string) => cart.lines().every(({ product_code }) => product_code !== code);
    const { tea, rice, members } = goodsOf(size);
    if (isMissing('TEA')) cart.put(app.soldLine('TEA', tea, 1));
    if (rice && isMissing('RICE')) cart.put(app.soldLine('RICE', rice, 1));
    if (members && isMissing('SET')) cart.put(setOf(app, members));
    // The return has the full size as its quantity, apart from the goods, so for 12 both the
    // invoice and the credit note come to 12.
    if (credits && isMissing('MILK')) cart.put({ ...app.soldLine('MILK', size, 1), is_return: true });
    if (pays) {
      const payment_id = app.paymentNumber(db, number, INVOICE);
      // `with_doc_id` links the payment to the sale, and the amount equals the size, by which it
      // is recognised later.
      const payment = { payment_id, with_doc_id: number, payment_amount: size };
      app.storePayment(db, { ...CASH, ...payment, salesperson_id: owner });
    }
    if (photo) takePhoto(db, photo, number, 'INV', owner);
    // Awaited, because the sending below needs the stored document.
    await cart.save(app.HEADER, { makeDeliveryOrder: delivers !== undefined });
    // Not awaited: the number is returned while sending goes on, which lets a test close the app
    // in between.
    void app.sendAndTell(db, { kind: 'document', id: number, as: 'draft' });
    return number;
  },
  // Moves the stored sale to a new size, line by line. From 9 to 10 the tea goes from 5 to 8, the
  // set from two members to one and the rice from 1 to 0. Does nothing if the document isn't
  // found.
  change: async (app, db, id, size) => {
    const document = app.savedDocument(db, id);
    if (!document) return;
    // Lines are found by product, since just the new size is known here and not their ids.
    // Undefined if the product isn't in the document.
    const idOf = (code: string) =>
      document.lines().find(({ product_code }) => product_code === code)?.cart_id;
    const { tea, rice, members } = goodsOf(size);
    document.setQuantity(idOf('TEA') ?? 0, tea);
    // The id of the present line goes along, so that the set is replaced with its members instead
    // of being added a second time.
    if (members) document.put(setOf(app, members), idOf('SET'));
    else document.remove(idOf('SET') ?? 0);
    // For an even size this leaves a rice line with quantity 0, which gives the offer below
    // something to remove.
    document.put(app.soldLine('RICE', rice, 1), idOf('RICE'));
    // Switched on before the offer is made, and still on for later steps.
    app.flags.app_del_zero_items = '1';
    await app.offerToRemoveEmptyLines(db, id);
  },
  changing: ['invoice', 'delivers'],
  // The answer to the question decides here, unlike in `cancel`: nothing is sent if the user
  // declines. Bundle orders share this function.
  remove: async (app, db, id) => {
    if (await app.askToDelete(db, id)) void app.send(db, 'document', id, 'cancelled');
  },
};

/**
 * A price of 1 makes the subtotal equal to the quantity. The outer `random_id` belongs to the
 * picked bundle and the inner one to its item: `bundleOf(7, '4')` is bundle 4 with item 7. If the
 * id is left out or undefined, both are the quantity.
 */
const bundleOf = (quantity: number, random_id = String(quantity)) => {
  const item = { random_id: String(quantity), s_pr_code: 'TEA', unit_price: 1 };
  const subdtl = [{ ...item, quantity, sub_total: quantity }];
  return { random_id, e_name: 'Raya', dtl: [{ random_id, subdtl }] };
};

/** A sales order of one promotional bundle. */
const bundleOrder: Kind = {
  kind: 'document',
  parts: (size) => ({ order: `sales ${size}` }),
  // The bundle is kept before the order has an id, read back as a cart and then saved, which
  // yields the id. Without a cart nothing is saved.
  enter: async (app, db, owner, quantity) => {
    app.keepCustomerUnder(db, owner, bundleKeysOf(ADD_BUNDLE), CUSTOMER);
    app.keepBundle(db, '', bundleOf(quantity));
    const cart = app.readBundleCart(db, app.bundleOrderOf());
    const id = (cart && (await app.saveBundleOrder(db, cart))) ?? '';
    void app.sendAndTell(db, { kind: 'document', id, as: 'draft' });
    return id;
  },
  // Puts the new quantity under the id of the bundle already picked, so that it replaces that
  // bundle instead of joining it. With none picked, `bundleOf` falls back to the quantity.
  change: (app, db, id, quantity) =>
    app.keepBundle(db, id, bundleOf(quantity, app.pickedBundles(db, id)[0]?.random_id)),
  remove: sale.remove,
};

export const payment: Kind = {
  kind: 'payment',
  parts: (size) => ({ payment: `payment ${size}` }),
  // The amount is the size, so 12 is expected back as `payment 12`.
  enter: async (app, db, salesperson_id, payment_amount) => {
    const id = (await app.savePayment(db, { ...CASH, salesperson_id, payment_amount })) ?? '';
    void app.sendAndTell(db, { kind: 'payment', id, as: 'draft' });
    return id;
  },
  // The same call as in `enter`, but with a `payment_id`, which makes it a change to that payment
  // instead of a new one.
  change: (app, db, payment_id, payment_amount) =>
    app.savePayment(db, { ...CASH, salesperson_id: app.activeSalesperson(), payment_id, payment_amount }),
  remove: cancel('payment'),
};

/** Every other visit has a photo. */
const partsOfVisit = (size: number): Parts => ({
  visit: `visit ${size}`,
  ...(size % 2 === 0 && { photo: `photo ${size}` }),
});

const visit: Kind = {
  kind: 'visit',
  parts: partsOfVisit,
  // Starts a visit just when none is under way for the owner, so a repeated call continues the
  // earlier one.
  enter: async (app, db, owner, size) => {
    if (!app.readVisit(db, owner).startedAt) app.startVisitFor(db, VISITED, HERE);
    // The size is written as the person met, which `TEXTS` reads back from `person_meet`.
    app.writeTexts(db, { person: String(size) });
    const { photo } = partsOfVisit(size);
    // The visit's id is returned by `insertCheckIn` afterwards, so the photo is stored with
    // `notavailable` in its place.
    if (photo) takePhoto(db, photo, 'notavailable', 'CI', owner);
    return (await app.insertCheckIn(db, HERE)) ?? '';
  },
  // Takes over the stored texts and then overwrites the person, so the other texts survive. If no
  // visit is stored under the id, nothing is updated.
  change: (app, db, id, size) => {
    const stored = db.get('check_in_table', id);
    const choice = stored && { customer: app.customerOfVisit(db, stored) };
    return choice && app.updateCheckIn(db, id, choice, { ...app.textsOfVisit(stored), person: String(size) });
  },
  changing: ['visit'],
  remove: cancel('visit'),
};

const stockTake: Kind = {
  kind: 'stockTake',
  parts: (size) => ({ count: `count ${size}` }),
  // Fills the stock take cart with one product on one shelf, from which `saveBag` makes the
  // record. The quantity sits inside `uom_list`, which is why `TEXTS` adds it up there.
  enter: (app, db, salesperson_id, current_quantity) => {
    const shelf = { own_key: 'TEA', random_id: 'TEAPCS', shelf_location: '', current_quantity };
    db.upsert('stock_take_cart', { product_code: 'TEA', salesperson_id, uom_list: [shelf] });
    return String(app.saveBag(db, salesperson_id, CUSTOMER));
  },
};

const stockTransfer: Kind = {
  kind: 'stockTransfer',
  parts: (size) => ({ transfer: `transfer ${size}` }),
  // Lines in the cart are addressed by owner alone, those of a stored transfer by owner and
  // `st_id`, as in `change`.
  enter: (app, db, owner, quantity) => {
    app.addLines(db, { owner }, [{ product_code: 'TEA', unit_uom: 'CTN', unit_price: 1, quantity }]);
    const id = app.draftStockTransfer(db, owner, { from: 'HQ', to: 'VAN' });
    // Must follow the making of the draft, which uses these lines. Left in the cart, they would
    // join the owner's next transfer.
    app.clearStockTransferCart(db, owner);
    return id;
  },
  // Takes the first line, as `enter` adds just one.
  change: (app, db, st_id, quantity) => {
    const which = { owner: app.activeSalesperson(), st_id };
    const [line] = app.readTransferLines(db, which);
    app.changeLine(db, which, line?.random_id ?? '', { quantity });
  },
  // Goes through the transfers' own function for deleting, where other kinds send `cancelled`. It
  // isn't awaited either.
  remove: (app, db, id) => {
    void app.deleteStockTransfer(db, id);
  },
};

const purchaseRequest: Kind = {
  kind: 'purchaseRequest',
  parts: (size) => ({ request: `request ${size}` }),
  // The steps find or create what they need by id, so repeating them doesn't lead to a second
  // request or item. The document is asked for again after the item has been added, and then kept
  // as a draft.
  enter: (app, db, owner, size) => {
    const id = app.requestInHand(db, owner);
    app.createOrGetDocumentItem(db, app.createOrGetDocument(db, owner, id), named('TEA'), size);
    app.keepAsDraft(db, app.createOrGetDocument(db, owner, id));
    return id;
  },
  // The call that creates the item on entry also finds it again here and gives it the new size.
  change: (app, db, id, size) => {
    const request = app.createOrGetDocument(db, app.activeSalesperson(), id);
    app.createOrGetDocumentItem(db, request, named('TEA'), size);
  },
  remove: cancel('purchaseRequest'),
};

export const serviceRequest: Kind = {
  kind: 'serviceRequest',
  parts: (size) => ({ job: `job ${size}` }),
  // The id contains the size, such as `SREQ-12`, so entering the same size again uses the same
  // request. The note carries the text that `parts` expects.
  enter: (app, db, owner, size) => {
    const { cust_code } = CUSTOMER;
    const form = {
      cust_code,
      created_by: owner,
      salesperson_id: owner,
      sched_datetime: '2026-03-05 09:30:00',
    };
    app.keepServiceRequest(db, `SREQ-${size}`, owner, { ...form, sched_note: `job ${size}` });
    void app.send(db, 'serviceRequest', `SREQ-${size}`);
    return `SREQ-${size}`;
  },
};

/** The kinds that staff enter. */
export const KINDS = [sale, bundleOrder, payment, visit, stockTake, stockTransfer, purchaseRequest];

const ORDER = { deliveryCharge: 0, onPhoto: () => {} };

/** An order that a customer places. Items that were not accepted stay in the cart, for the next order. */
export const ownOrder: Kind = {
  kind: 'document',
  parts: (size) => ({ ordered: `ordered ${size}` }),
  // The product code contains the size, so sizes get lines of their own, such as P12. `TEXTS`
  // describes a customer's order line by line, which keeps an item recognisable even if it goes
  // out with a later order.
  enter: (app, db, _owner, quantity) => {
    const cart = app.customerOrder(db);
    cart.put({ ...named(`P${quantity}`), quantity, unit_price: 1, unit_uom: 'PCS', salesperson_remark: '' });
    const id = cart.number();
    // While the order with this number is under way, the item just waits in the cart, and
    // `placeWhatIsLeft` can place it later.
    if (!app.isUnderWay('document', id)) void app.placeOrder(db, ORDER);
    return id;
  },
};

/**
 * Awaited, unlike the order in `ownOrder`, so the caller knows when the attempt is over. An empty
 * cart isn't placed.
 */
export const placeWhatIsLeft = async (app: App, db: CompanyStore): Promise<void> => {
  if (app.customerOrder(db).count() > 0) await app.placeOrder(db, ORDER);
};

type Received = Readonly<Record<string, unknown>>;

/** Where records are stored until they are transferred. Of visits, only those in the list. */
const TABLES = [
  // First, because a visit sends or deletes its documents.
  ['visit', 'check_in_table', 'check_in_id'],
  ['document', 'order_table', 'order_id'],
  ['payment', 'salesperson_payment', 'payment_id'],
  ['stockTake', 'saved_stock_take', 'st_id'],
  ['stockTransfer', 'stock_transfer', 'st_id'],
  ['purchaseRequest', 'purchase_request_coll', 'doc_id'],
] as const;

/**
 * Follows the order of `TABLES`, so visits come before documents. Ids become texts, whatever their
 * type in the table. Service requests are taken from the outbox instead, where entries without a
 * `record` are skipped.
 */
export const recordsIn = (db: CompanyStore): { readonly kind: KindName; readonly id: string }[] => [
  ...TABLES.flatMap(([kind, table, key]) =>
    (db.from(table).all() as Received[])
      .filter(({ status }) => kind !== 'visit' || status === 1)
      .map((row) => ({ kind, id: String(row[key]) })),
  ),
  ...db
    .from('outbox')
    .where({ kind: 'serviceRequest' })
    .all()
    .filter(({ record }) => record)
    .map(({ record_id: id }) => ({ kind: 'serviceRequest' as const, id })),
];

/**
 * Accepts a list or its JSON text; null and undefined count as empty. Rows with a `cancel_status`
 * other than 0 are left out, whether it is a number or a text, and a row without the field stays.
 */
const rowsOf = (list: unknown): readonly Received[] =>
  (typeof list === 'string' ? JSON.parse(list) : (list ?? [])).filter(
    ({ cancel_status }: Received) => Number(cancel_status ?? 0) === 0,
  );
/**
 * Converts before adding, so '3' and 2 make 5 instead of a joined text. An empty list gives 0, and
 * a row without the field makes the sum NaN.
 */
const total = (list: unknown, field: string): number =>
  rowsOf(list).reduce((sum, row) => sum + Number(row[field]), 0);
/**
 * Marks what isn't final, so that `draft invoice 12` doesn't pass for the expected `invoice 12`.
 */
const draft = (isFinal: boolean): string => (isFinal ? '' : 'draft ');

/** Describes received records in the same format as `parts` above. */
const TEXTS: Readonly<Record<string, (record: Received) => string | readonly string[]>> = {
  // Staff documents give one text with their type and total, such as `invoice 12` for lines of 8
  // and 4. Orders marked C give a text for each item that isn't cancelled, and so none for an
  // order without items. Just status 1 counts as final.
  transfer_order: ({ doc_type, order_from, order_status, OrderitemList }) => {
    const start = draft(Number(order_status) === 1);
    if (order_from === 'C') return rowsOf(OrderitemList).map(({ quantity }) => `${start}ordered ${quantity}`);
    return `${start}${doc_type} ${total(OrderitemList, 'quantity')}`;
  },
  // Statuses differ by endpoint: 0 is a draft here, while a visit is final with 2 and given up
  // with 0.
  transfer_payment: ({ status, payment_amount }) => `${draft(status !== 0)}payment ${payment_amount}`,
  transfer_check_in: ({ status, person_meet }) => `${draft(status === 2)}visit ${person_meet}`,
  // The units of a product are added up, and each product gives a text of its own.
  transferStockTake: ({ st_items }) =>
    rowsOf(st_items).map(({ uom_list }) => `count ${total(uom_list, 'current_quantity')}`),
  // Has no draft form, so a transfer counts as final as soon as it arrives.
  transferStockTransfer: ({ details }) => `transfer ${total(details, 'quantity')}`,
  'mobile/purchasereq': ({ doc_status, items }) =>
    `${draft(doc_status === '1')}request ${total(items, 'quantity')}`,
  uploadSalespersonImage: ({ filename }) => String(filename),
};

/** The endpoints that receive records. */
export const RECORDS = Object.keys(TEXTS);

/**
 * A record as the office received it. `kind` is the endpoint, such as `transfer_order`, and not a
 * `KindName`. An id identifies a record just together with its `client`.
 */
interface Arrived {
  readonly kind: string;
  readonly client: string;
  readonly id: string;
  readonly object: Received;
}

/**
 * A withdrawn record has `cancel_status` 1 or, for a visit, status 0. Where `cancel_status` is
 * undefined, the conversion gives NaN, which doesn't equal 1, so the record stays.
 */
const isGivenUp = ({ kind, object: { cancel_status, status } }: Arrived): boolean =>
  Number(cancel_status) === 1 || (kind === 'transfer_check_in' && status === 0);

/**
 * Photos that arrived before their document was cancelled don't count, also if its payment stays: both can have
 * the same number.
 */
export const textsOf = (received: readonly Arrived[]): string[] => {
  const kept = received.filter((record) => !isGivenUp(record));
  const owners = kept.filter(({ kind }) => kind !== 'transfer_payment');
  // Records without a `bind_id` pass. A bound one needs an owner with that id among the kept
  // records of the same client.
  const isBound = ({ client, object }: Arrived): boolean =>
    !object.bind_id || owners.some((other) => other.client === client && other.id === object.bind_id);
  // Endpoints without an entry in `TEXTS` give nothing. Wrapping in a list and flattening treats
  // one text and several alike, and the client goes in front, as in `phone: invoice 12`.
  return kept
    .filter(isBound)
    .flatMap(({ kind, client, object }) =>
      [TEXTS[kind]?.(object) ?? []].flat().map((text) => `${client}: ${text}`),
    );
};
