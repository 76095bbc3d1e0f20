import type { App } from './app';
import { textOf } from './screen';

/** The forms that a salesperson fills in, as read on the screen: for a customer or between two warehouses. */

/** What is typed in one go. */
export interface Typed {
  readonly text: string;
  readonly quantity: number;
}

/** Called at each field for a figure, where the user may scan a barcode by mistake. */
type AtFigure = (field: string) => Promise<void>;

export interface Form {
  /** The menu's section. */
  readonly name: string;
  /** Opens the customer list while no customer is chosen. */
  readonly chooses: string;
  /** The warehouses, for goods that go to no customer. */
  readonly routes?: {
    readonly names: readonly string[];
    readonly shown: (texts: readonly string[]) => string;
    readonly choose: (app: App, name: string) => Promise<void>;
  };
  /** Seen while nothing is entered. */
  readonly empty: string;
  /** Seen once it is saved. */
  readonly saved: RegExp;
  /** Sends a saved one. */
  readonly transfer: string;
  /** `before` is what the form holds already. */
  readonly write: (app: App, typed: Typed, before: readonly Typed[], atFigure: AtFigure) => Promise<void>;
  /** Takes money with the document. The text is the payment's reference. */
  readonly takeMoney?: (app: App, typed: Typed) => Promise<void>;
  /** Removes the goods, since the customer doesn't want them. */
  readonly giveUp?: (app: App) => Promise<void>;
  /** Opens the first saved one and removes its first goods, unless it has no others. Returns their remark. */
  readonly takeOff?: (app: App) => Promise<string | undefined>;
  /** Saves the form. */
  readonly finish: (app: App) => Promise<void>;
}

/** Enough for a day: a product that is counted again replaces its former count. */
const GOODS = 'KOPI01 KOPI02 MEE02 TEH01 COKLAT1 BISK02 KACA01 REMP01 GULA01 TISU01'.split(' ');
const nextOf = (before: readonly Typed[]): string => GOODS[before.length % GOODS.length] ?? '';
const together = (texts: readonly Typed[]): string => texts.map(({ text }) => text).join(' ');

const takeMoney: Form['takeMoney'] = async (app, { text, quantity }) => {
  await app.press('Payment');
  await app.press('WIRE PAYMENT');
  await app.write('Reference or cheque number', text);
  await app.write('Amount', `${quantity}.00`);
  await app.press('SAVE');
};

const NO_ITEMS = '0 Items, 0 QTY, Total:';

const takeOff: Form['takeOff'] = async (app) => {
  await app.press(/^(SO|INV|IV|CS)-/, 0);
  await app.see(/^1 \. /);
  if (app.find(/^2 \. /).length === 0) return undefined;
  const [remark] = app.find(/^N\d+\.$/);
  await app.press(/^1 \. /);
  await app.press('DELETE');
  await app.settled();
  return remark && textOf(remark);
};

const sale = (name: string, isPaid = false): Form => ({
  name,
  chooses: 'SELECT CUSTOMER',
  empty: NO_ITEMS,
  saved: /is saved/,
  transfer: 'TRANSFER',
  write: async (app, { text, quantity }, before, atFigure) => {
    await app.press('LUMOSEARCH');
    await app.write(/^Search product/, nextOf(before));
    await app.press(nextOf(before));
    await atFigure('Price');
    await app.write('QTY', String(quantity));
    await atFigure('QTY');
    await app.write('Write remark', text);
    await app.press('ADD & GO CART');
  },
  ...(isPaid && { takeMoney }),
  giveUp: async (app) => {
    while (app.find(NO_ITEMS).length === 0) {
      await app.press(/^1 \. /);
      await app.press('DELETE');
      await app.settled();
    }
  },
  takeOff,
  finish: (app) => app.press('SAVE'),
});

const payment: Form = {
  name: 'Payment',
  chooses: 'Select Customer',
  empty: 'Select Customer',
  saved: /is saved/,
  transfer: 'TRANSFER',
  write: async (app, typed, before, atFigure) => {
    await app.write('Amount', `${typed.quantity}.00`);
    await atFigure('Amount');
    await app.write('Remark', together([...before, typed]));
    await app.press(/^Payment Method/);
    await app.press('CASH');
  },
  finish: (app) => app.press('SAVE'),
};

const visit: Form = {
  name: 'Check In',
  chooses: 'Select Customer',
  empty: 'Select Customer',
  saved: /^CREATE A NEW DOCUMENT/,
  transfer: 'TRANSFER',
  write: async (app, typed, before) => {
    await app.press(/^Person to meet/);
    await app.write('Person to meet', together([...before, typed]));
    await app.press('Done');
  },
  finish: async (app) => {
    await app.press('IN');
    await app.settled();
    if (app.find('Okay').length > 0) await app.press('Okay');
    await app.press('Order taken');
    await app.press('OUT');
    await app.press('SAVE');
  },
};

const count: Form = {
  name: 'Stock Take',
  chooses: 'SELECT CUSTOMER',
  empty: '0 ITEMS',
  saved: /^Drafts$/,
  transfer: 'Transfer',
  write: async (app, { text, quantity }, before, atFigure) => {
    await app.press('SEARCH');
    await app.write(/^Search/, nextOf(before));
    await app.press('PKT');
    await app.write('# SHELF', text);
    await app.write('CURRENT', String(quantity));
    await atFigure('CURRENT');
    await app.press('SAVE');
    await app.press('Stock Take, back');
  },
  finish: (app) => app.press('DRAFT'),
};

const transfer: Form = {
  name: 'Stock Transfer',
  chooses: '-',
  empty: 'No products yet. Add some, scan them, or load a template.',
  saved: /is saved|saved as a draft/,
  transfer: 'TRANSFER',
  routes: {
    names: ['HQ → NORTH', 'VAN1 → NORTH'],
    shown: (texts) => ['From LOC', 'To LOC'].map((label) => texts[texts.indexOf(label) + 1]).join(' → '),
    choose: async (app, name) => {
      const [from = '', to = ''] = name.split(' → ');
      await app.press(/^From LOC/);
      await app.press('YES');
      await app.press(from);
      await app.settled();
      await app.press(/^To LOC/);
      await app.press(to);
      // The app offers to load the van's stock a moment later.
      await app.press('NO');
    },
  },
  write: async (app, { text, quantity }, before, atFigure) => {
    await app.press('Add products');
    await app.write(/^Search/, nextOf(before));
    await app.press(nextOf(before));
    await app.write('Quantity PKT', String(quantity));
    await atFigure('Quantity PKT');
    await app.write('Note', text);
    await app.press('SAVE');
    await app.press('Stock Transfer, back');
  },
  finish: (app) => app.press('DRAFT'),
};

export const FORMS: readonly Form[] = [
  sale('Sales Order'),
  sale('Invoice', true),
  sale('Cash Sales', true),
  payment,
  visit,
  count,
  transfer,
];
