import { day, dayAfter } from './clock';
import { cents, sum } from './sources';
import { groupBy, type Row, Table } from './table';

/**
 * The customers' purchases, debts and payments. Statements, price histories and templates are derived from
 * them.
 */

export type LedgerLine = {
  item_code: string;
  item_name: string;
  item_price: number;
  quantity: number;
  uom: string;
  discount: string;
  total_price: number;
};

export type LedgerDocument = {
  /** Includes the type, because an invoice and a debit note can have the same number. */
  id: string;
  code: string;
  type: 'Invoice' | 'Debit' | 'Credit' | 'Receipt';
  cust_code: string;
  salesperson_id: number;
  /** "" if the document was entered without a date. */
  date: string;
  due: string;
  amount: number;
  /** The amount still to be paid or, for receipts and credits, still to be applied. */
  open: number;
  /** When the customer confirmed it, in UTC. */
  signed: string;
  /** The address of the signed statement that includes it. */
  statement?: string;
  lines: LedgerLine[];
};

export const documentId = (type: unknown, code: unknown) => `${type} ${code}`.toLowerCase();

export const owes = ({ type }: LedgerDocument) => type === 'Invoice' || type === 'Debit';

/** The amount still to be paid, minus payments and credits that have not been applied yet. */
export const outstandingOf = (documents: LedgerDocument[]) =>
  sum(documents, (document) => (owes(document) ? document.open : -document.open));

function invoiceLine(product: Row, step: number): LedgerLine {
  const discount = step % 3 === 0 ? 5 : 0;
  const quantity = 1 + ((step * 7) % 12);
  const price = Number(product.product_price);
  return {
    item_code: String(product.product_code),
    item_name: String(product.product_name),
    item_price: price,
    quantity,
    uom: String(product.uom_name),
    discount: discount ? `${discount}%` : '',
    total_price: cents(price * quantity * (1 - discount / 100)),
  };
}

type Entry = Omit<LedgerDocument, 'id'>;

const WEEKS = 120;

/** Weekly purchases of one product over years, all paid, for a price history of several pages. */
function weeklyInvoices(
  common: Pick<LedgerDocument, 'cust_code' | 'salesperson_id' | 'signed'>,
  product: Row,
) {
  return Array.from({ length: WEEKS }, (_, week): Entry => {
    const date = day(-200 - week * 7);
    const line = invoiceLine(product, week + 1);
    return {
      ...common,
      code: `IW-${String(WEEKS - week).padStart(5, '0')}`,
      type: 'Invoice',
      date,
      due: date,
      amount: line.total_price,
      open: 0,
      lines: [line],
    };
  });
}

/**
 * Irregularities found in real books: duplicate numbers, missing dates and lines, fractions and thousands of
 * a unit.
 */
function untidyDocuments(
  common: Pick<LedgerDocument, 'cust_code' | 'salesperson_id' | 'signed'>,
  products: Row[],
): Entry[] {
  const line = (place: number, quantity: number) => {
    const sold = invoiceLine(products[place] as Row, 1);
    return { ...sold, quantity, total_price: cents(sold.item_price * quantity) };
  };
  const lines = [line(0, 1500), line(1, 0.3)];
  const amount = sum(lines, ({ total_price }) => total_price);
  const date = day(-30);
  return [
    { ...common, code: '1001', type: 'Invoice', date, due: date, amount, open: amount, lines },
    { ...common, code: '1001', type: 'Debit', date, due: date, amount: 40, open: 40, lines: [] },
    {
      ...common,
      code: 'OLD BALANCE',
      type: 'Invoice',
      date: '',
      due: '',
      amount: 75.5,
      open: 75.5,
      lines: [],
    },
  ];
}

/** The index of the customer with irregular documents. */
const UNTIDY = 14;

/** The documents of the last six months. The customers' balances are derived from them. */
export function ledgerTable(customers: Row[], products: Row[]): Table<LedgerDocument> {
  const documents: Entry[] = [];
  const number = (prefix: string) => `${prefix}-${String(documents.length + 1).padStart(5, '0')}`;
  customers.forEach((customer, place) => {
    const terms = Number.parseInt(String(customer.termcode), 10) || 0;
    const common = {
      cust_code: String(customer.cust_code),
      salesperson_id: Number((customer.agents as string[]).find((staff) => staff !== '1')),
      signed: '',
    };
    for (let step = 0; step < 8; step++) {
      const date = day(-8 - step * 23 - (place % 7));
      const lines = [0, 1, 2, 3]
        .slice(0, 2 + ((place + step) % 3))
        .map((line) =>
          invoiceLine(
            products[(place * 5 + step * 3 + line * 11) % products.length] as Row,
            place + step + line,
          ),
        );
      const amount = sum(lines, (line) => line.total_price);
      const open = step < 2 ? amount : step === 2 && place % 3 === 0 ? cents(amount / 2) : 0;
      const due = dayAfter(date, terms);
      documents.push({ ...common, code: number('IV'), type: 'Invoice', date, due, amount, open, lines });
      if (open < amount) {
        const paid = cents(amount - open);
        const receipt = {
          ...common,
          code: number('RC'),
          type: 'Receipt' as const,
          date: due,
          due,
          amount: paid,
        };
        documents.push({ ...receipt, open: 0, lines: [] });
      }
    }
    if (place % 4 === 0) {
      const line = invoiceLine(products[(place * 3) % products.length] as Row, place + 1);
      const credit = { ...common, code: number('CR'), type: 'Credit' as const, date: day(-12), due: '' };
      documents.push({ ...credit, amount: line.total_price, open: line.total_price, lines: [line] });
    }
    if (place % 5 === 1) {
      const debit = { ...common, code: number('DN'), type: 'Debit' as const, date: day(-20), due: day(-6) };
      documents.push({ ...debit, amount: 35, open: 35, lines: [] });
    }
    if (place === 0) documents.push(...weeklyInvoices(common, products[0] as Row));
    if (place === UNTIDY) documents.push(...untidyDocuments(common, products));
    if (place % 6 === 2) {
      // A post-dated cheque.
      const cheque = { ...common, code: number('PD'), type: 'Receipt' as const, date: day(15), due: day(15) };
      documents.push({ ...cheque, amount: 250, open: 250, lines: [] });
    }
  });
  const ledger = documents.map((entry) => ({ id: documentId(entry.type, entry.code), ...entry }));
  const byCustomer = groupBy(ledger, 'cust_code');
  for (const customer of customers) {
    customer.current_balance = outstandingOf(byCustomer.get(String(customer.cust_code)) ?? []);
  }
  return new Table('id', ledger);
}

/** Open lines of sales orders that have not been delivered yet. */
export function outstandingTable(customers: Row[], products: Row[]) {
  const rows = customers.flatMap((customer, place) =>
    place % 2
      ? []
      : [0, 1].map((line) => {
          const ordered = 12 + ((place * 5 + line) % 24);
          const delivered = line * 6;
          return {
            so_docno: `SO-MG-${900 + place}/${line + 1}`,
            so_dockey: `SO-MG-${900 + place}`,
            so_product_code: products[(place * 7 + line * 3) % products.length]?.product_code,
            so_cust_code: customer.cust_code,
            so_branch_code: '',
            so_ori_qty: ordered,
            so_out_qty: ordered - delivered,
            so_trans_qty: delivered,
            so_doc_date: day(-5 - place),
            active_status: 1,
          };
        }),
  );
  return new Table('so_docno', rows as Row[]);
}

/** The latest price of each product for each customer. */
export function lastSellingPrices(ledger: LedgerDocument[], customers: Table, products: Table): Row[] {
  const latest = new Map<string, Row>();
  // The ledger is sorted with each customer's newest invoices first.
  for (const invoice of ledger.filter((document) => document.type === 'Invoice')) {
    for (const line of invoice.lines) {
      const key = `${invoice.cust_code}|${line.item_code}`;
      if (latest.has(key)) continue;
      latest.set(key, {
        last_selling_id: 90_001 + latest.size,
        salesperson_id: invoice.salesperson_id,
        product_id: products.get(line.item_code)?.product_id,
        uom_id: '0',
        cust_id: customers.get(invoice.cust_code)?.cust_id,
        product_code: line.item_code,
        unit_uom: line.uom,
        cust_code: invoice.cust_code,
        discount_method: line.discount ? 'PercentDiscountType' : '',
        product_unit_price: line.item_price,
        quantity: line.quantity,
        date: invoice.date,
        product_disc_1: Number.parseFloat(line.discount) || 0,
        product_disc_2: 0,
        product_disc_3: 0,
        doc_type: 'invoice',
        remark: '',
      });
    }
  }
  return [...latest.values()];
}
