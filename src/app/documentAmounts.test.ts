/*
 * Drives documents through random steps and compares the amounts that separate modules derive from
 * the same stored document. Each test seeds its own generator, picks one entry from each list of
 * settings, fills and saves an invoice, and then checks it together with its companions. It
 * repeats the check after further changes, and again for a copy before and after that is converted
 * to another type. The database is shared by the tests, while flags are cleared before each one.
 */
import { beforeAll, beforeEach, expect, it } from 'vitest';
import { lineOfOffer, offerOfLine, packageOffer } from '@/catalogue/packages/packageOffer';
import { companionsOf } from '@/documents/companions';
import { copyDocument } from '@/documents/copyDocument';
import { convertDocumentToType } from '@/documents/documentCalls';
import { hasMembers } from '@/documents/lines/lineAmount';
import { from_store } from '@/documents/loadDocument';
import { newDocument } from '@/documents/newDocument';
import type { LineFields } from '@/documents/records';
import { savedDocument } from '@/documents/savedDocument';
import { HEADER, openTestCompany, product, soldLine } from '@/documents/testCompany';
import { outgoingDocument } from '@/documents/transfer/outgoingDocument';
import type { WorkingDocument } from '@/documents/workingDocument';
import { API_DiscountMoneyType, API_DiscountPercentType, TAG_FOC } from '@/foundation/constants/values';
import { shownAmount, sumAmounts } from '@/foundation/helper/moneyTexts';
import { inPieces } from '@/foundation/length/unitLength';
import { clearFlags, type FeatureFlags, flags, runtime } from '@/foundation/state/flags';
import { documentPdf } from '@/output/pdf/documentPdf';
import { printedDocument } from '@/output/printedDocument';
import { documentReceipt } from '@/output/printer/documentReceipt';
import { receiptContext } from '@/output/printer/receiptContext';
import { openLine } from '@/products/entry/openLine';
import { priced } from '@/products/entry/pricedEntry';
import { pricedFields } from '@/products/pricing/calculators';
import type { CompanyStore } from '@/storage/schema/tables';
import { randomFrom } from './testLives';

/**
 * Enters random documents and changes them as users and the back office would. Lines, total, receipt, PDF and
 * the sent record must always agree to the cent, and a delivery order must have what its invoice sells.
 */

/** More runs find rarer faults: `RUNS=1000 npx vitest run documentAmounts`. */
const RUNS = Number(process.env.RUNS ?? 25);
/** Part of each test's name: `SEED=123 RUNS=1` repeats document 123. */
const SEED = Number(process.env.SEED ?? Date.now() % 1e6);

const GOODS = ['TEA', 'MILK', 'RICE'] as const;
/**
 * Each test merges one entry of this list, of TAXES and of ROUNDING into the flags, so the kinds
 * of discount, tax and rounding meet in varying combinations.
 */
const DISCOUNTS: readonly FeatureFlags[] = [
  { discount: '1' },
  { app_multi_discount: '1' },
  { app_mix_discount: '1' },
  { app_mix_discount: '1', apr_discount_per_unit: '1' },
];
const TAXES: readonly FeatureFlags[] = [{}, { apr_has_tax: '1' }, { apr_has_tax_incl: '1' }];
const ROUNDING: readonly FeatureFlags[] = [
  {},
  { app_bt_rounding: '1' },
  { apr_round_subtotal: '1', app_sst_percent: '6' },
];

let db: CompanyStore;
/**
 * Set at the start of each test. The helpers below draw from it, so none of them may run in
 * `beforeAll`.
 */
let random: () => number;
/**
 * Includes both ends: `upTo(12)` gives 1 to 12.
 */
const upTo = (most: number): number => 1 + Math.floor(random() * most);
/**
 * The list must not be empty: the cast would hide an undefined result.
 */
const pick = <Item>(items: readonly Item[]): Item => items[upTo(items.length) - 1] as Item;
/**
 * From 0.01 to 99.99, in whole cents.
 */
const price = (): number => upTo(9999) / 100;

/**
 * Also called after documents were saved, so that anything still calculating with the product's
 * current rate gives a different amount.
 */
const changeRates = (): void =>
  db.upsert(
    'product_table',
    GOODS.map((code) => ({ ...product(code), product_status: 1, sst_amount: pick([0, 5, 6, 8, 10]) })),
  );

beforeAll(async () => {
  db = await openTestCompany();
  db.upsert('customer_table', { cust_code: 'C1', cust_id: 1, cust_company_name: 'Ah Seng' });
});

beforeEach(() => {
  // Needed because the tests only add flags, and those of the previous document would otherwise
  // remain.
  clearFlags();
  runtime.currency = 'RM';
});

const sellPackage = (document: WorkingDocument): void => {
  // Each call overwrites the same package with new quantities and prices, while lines sold earlier
  // stay in the document.
  db.upsert('product_package', {
    ...{ pkg_id: 1, pkg_code: 'SET', pkg_name: 'Breakfast', pkg_status: 1, pkg_uom: 'SET' },
    pkg_dtl: GOODS.map((dtl_code, dtl_id) => ({
      ...{ dtl_id, dtl_code, dtl_name: dtl_code, dtl_parent: 'SET', dtl_uom: 'PCS', dtl_status: 1 },
      ...{ dtl_qty: upTo(5), dtl_unit_price: price(), dtl_total: price() },
    })),
  });
  const offer = packageOffer(db, 'SET');
  if (offer) document.put(lineOfOffer(offer, upTo(7)));
};

/**
 * Its 99 pieces are more than the 5 that `takeBack` returns at most.
 */
const invoice = (item_code: string) =>
  JSON.stringify({ invoice_code: 'I-1', invoice_details: [{ item_code, quantity: 99, uom: 'PCS' }] });

/** Free pieces of the same goods. */
const free = (code: string): LineFields => ({
  ...{ hasFoc: true, isPackage: true, parent: TAG_FOC },
  children: [
    {
      ...{ child_code: code, child_name: code, child_desc: 'FOC', child_parent: code, child_uom: 'PCS' },
      ...{ child_qty: upTo(3), child_unit_price: 0, child_total: 0, child_salesperson_remark: 'FOC' },
    },
  ],
});

const cut = (pieces: number): LineFields => ({
  unit_length: JSON.stringify(inPieces({ formatted: pick(["2'", '6740mm']) }, pieces)),
});

/**
 * A step is drawn by its key, so adding, removing or moving one changes what a given seed
 * produces.
 */
const steps: Readonly<Record<string, (document: WorkingDocument) => void>> = {
  sell: (document) => {
    const discount_1 = pick([0, 3.33, 10]);
    const [code, pieces] = [pick(GOODS), upTo(12)];
    // All three variants are built before one is picked, so the number of random draws doesn't
    // depend on the choice.
    const line = { ...soldLine(code, pieces, price()), discount_1, ...pick([{}, free(code), cut(pieces)]) };
    // A discount of 3.33 becomes "3.33%+0.5", and 0 becomes an empty text.
    document.put({ ...line, mix_discount: discount_1 ? `${discount_1}%+0.5` : '' });
  },
  deliverForOthers: (document) => void document.put({ ...soldLine(pick(GOODS), upTo(5), 0), is_dob: true }),
  sellPackage,
  takeBack: (document) => {
    const code = pick(GOODS);
    document.put({ ...soldLine(code, upTo(5), price()), is_return: true, return_item: invoice(code) });
  },
  exchange: (document) => void document.put({ ...soldLine(pick(GOODS), 1, 0), is_exchange: true }),
  count: (document) => {
    const lines = document.lines();
    // The check keeps `pick` from getting an empty list.
    if (lines.length > 0) document.setQuantity(pick(lines).cart_id, upTo(9));
  },
  remove: (document) => {
    const [first, ...others] = document.lines().filter((line) => !line.is_return);
    // Removes a sold line only if another one remains, so the document doesn't end up with returns
    // alone.
    if (first && others.length > 0) document.remove(first.cart_id);
  },
  discountAll: (document) => {
    const [discount, type] = pick([
      [3.33, API_DiscountPercentType],
      [0.99, API_DiscountMoneyType],
    ] as const);
    document.discountAll({ discount, type });
  },
  /** Opens each line and presses EDIT without a change. */
  openLines: (document) => {
    const before = document.totals();
    for (const line of document.lines()) {
      const { context, entry } = openLine(db, document, { ...line, product_code: line.product_code ?? '' });
      // A package is rebuilt from its own line and not from the stored package, whose prices may
      // have changed since. Other goods pass through the entry's pricing.
      const same = hasMembers(line)
        ? lineOfOffer(offerOfLine(line), line.quantity)
        : pricedFields(priced(entry, context));
      // The id makes this replace the line; without it the goods would be added again.
      document.put(same, line.cart_id);
    }
    expect(document.totals()).toEqual(before);
  },
  changeSetting: () => {
    flags.app_item_package_qty_multi = pick(['0', '1']);
  },
  changeRates,
};

const change = (document: WorkingDocument, times: number): void => {
  for (let at = 0; at < times; at += 1) steps[pick(Object.keys(steps))]?.(document);
};

const open = (id: string): WorkingDocument => {
  const document = savedDocument(db, id);
  // Fails with the id at once, so the callers needn't handle an absent document.
  if (!document) throw new Error(`${id} is not stored`);
  return document;
};

/** The last cell of each row with goods. */
const amountsInPdf = (html: string): number[] =>
  html
    .split('<tr>')
    .filter((row) => !row.includes('colspan') && !row.includes('<th'))
    .map((row) => row.split('<td').at(-1) ?? '')
    .flatMap((cell) => /RM([\d,.]+)/.exec(cell)?.[1]?.replaceAll(',', '') ?? [])
    .map(Number);

/**
 * Reads one document by several routes: as stored, as a working document, as printed and as sent.
 * The sum of its line amounts is the measure for all of them.
 */
const expectToAgree = async (id: string): Promise<void> => {
  const document = from_store(db, id);
  const printed = printedDocument(db, id);
  const sent = outgoingDocument(db, id, 'final', new Date());
  if (!document || !printed || !sent) throw new Error(`${id} is not stored`);
  const lines = open(id).lines();
  const total = sumAmounts(lines.map((line) => line.sub_total));
  const { grand_total, grand_total_tax } = document;
  const order = sent.order as
    | { grand_total: number; gst_amount: number; OrderitemList: object[] }
    | undefined;
  // Records with `isParent` '0' and cancelled ones are left out, so that only lines which make up
  // the total are summed.
  const sentLines = (order?.OrderitemList ?? []).map(Object).filter((line) => line.isParent !== '0');
  const goods = sentLines.filter((line) => line.cancel_status === 0).map((line) => line.sub_total);
  // Compared as one object, so that a failure shows all the differing amounts together.
  expect({
    totals: open(id).totals(),
    sent: { grand_total: order?.grand_total, grand_total_tax: order?.gst_amount },
    ofSentLines: sumAmounts(goods),
    stored: grand_total,
  }).toEqual({
    totals: { grand_total, grand_total_tax },
    sent: { grand_total, grand_total_tax },
    ofSentLines: total,
    stored: total,
  });
  const due = shownAmount(printed.totals.due);
  expect(documentReceipt(printed, receiptContext(db, printed))).toContain(
    `<b>AMOUNT DUE</b>[R]<b>${due}</b>`,
  );
  const { html } = await documentPdf(db, { document, type: document.doc_type });
  // Looks only behind the last `colspan`, so that a goods line with the same amount can't satisfy
  // the check.
  expect(html.slice(html.lastIndexOf('colspan'))).toContain(due);
  // Rows with a `colspan` or a heading are skipped, and "RM1,234.50" in a last cell is read as
  // 1234.5.
  expect(sumAmounts(amountsInPdf(html))).toBe(total);
  for (const { cn_ko_amount } of sent.knockOff) expect(cn_ko_amount).toBe(total);
};

/**
 * What an invoice and its delivery order must have in common: code, quantity, amount and number of
 * members of each line, in the same order.
 */
const soldIn = (id: string): unknown[] =>
  open(id)
    .lines()
    .map((line) => [line.product_code, line.quantity, line.sub_total, line.children.length]);

// With SEED=500 and RUNS=3, the tests are documents 500, 501 and 502.
it.each(Array.from({ length: RUNS }, (_, run) => SEED + run))('document %i', async (seed) => {
  random = randomFrom(seed);
  Object.assign(flags, pick(DISCOUNTS), pick(TAXES), pick(ROUNDING), {
    app_item_package_qty_multi: pick(['0', '1']),
  });
  changeRates();
  const cart = newDocument(db, 'invoice', 7);
  // Selling first gives the later steps a line to work on.
  steps.sell?.(cart);
  change(cart, 8);
  const before = cart.totals();
  const id = String(await cart.save(HEADER, { makeDeliveryOrder: true }));
  // The totals shown before saving must come back unchanged from the store.
  expect(open(id).totals()).toEqual(before);

  const expectAllToAgree = async () => {
    await expectToAgree(id);
    // Looked up at each check, because changes to the invoice may also change which documents
    // belong to it.
    for (const made of companionsOf(db, id)) {
      await expectToAgree(made.id);
      if (made.role === 'delivers') expect(soldIn(made.id)).toEqual(soldIn(id));
    }
  };
  await expectAllToAgree();
  const delivery = companionsOf(db, id).find(({ role }) => role === 'delivers');
  // Changes the delivery order on its own first. It must still match the goods of the invoice
  // after the invoice is changed and saved.
  if (delivery) open(delivery.id).changeHeader({ order_delivery_note: 'GATE 3' });
  change(open(id), 4);
  await open(id).save();
  await expectAllToAgree();

  const copy = await copyDocument(db, id, { cust_code: 'C1', branchId: 0 });
  await expectToAgree(String(copy));
  await convertDocumentToType([String(copy)], pick(['sales', 'credit', 'quotation']));
  // New rates after the conversion reveal a part that recalculates while the others use stored
  // amounts.
  changeRates();
  await expectToAgree(String(copy));
});
