/*
 * Selects outstanding sales order lines and arranges them for display. linesIn decides whose lines
 * are visible, undelivered narrows them by period, quantity and customer, and grouped nests them
 * as customer, document and item. outstandingQuantities takes a shorter way and sums quantities
 * per product across salespeople. Where copies of a line are merged by eachOnce, this happens
 * before inactive lines are removed, and that order matters.
 */
import { strcmp } from '@/foundation/helper/sort';
import { readPreference } from '../access/userPreferences';
import { among, type Condition, gte, lte } from '../engine/conditions';
import type { Query } from '../engine/Query';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Row, Tables } from '../schema/tables';
import { customerNames } from './customerNames';

/** Sales order lines that are not fully delivered. */

type Line = Row<'outstanding_so'>;

export interface DateRange {
  readonly start?: Date;
  readonly end?: Date;
}

/** Defaults to the last month unless both ends are given. */
export const rangeOf = ({ start, end }: DateRange): readonly [start: Date, end: Date] => {
  // A single end is ignored: with only start given, the range is still the last month.
  if (start && end) return [start, end];
  const monthAgo = new Date();
  // In January the month becomes -1, which Date turns into December of the year before.
  monthAgo.setMonth(monthAgo.getMonth() - 1);
  return [monthAgo, new Date()];
};

/**
 * Several salespeople on one device have their own, possibly older copies of the same lines. The current
 * user's copy wins.
 */
const eachOnce = (lines: Query<Tables, 'outstanding_so'>): Line[] => {
  const own = lines.where({ so_salesperson_id: activeSalesperson() }).all();
  // A Map keeps the last value for a key but the place of the first, so the user's own copy, added
  // at the end, replaces another one without moving it.
  return [...new Map([...lines.all(), ...own].map((line) => [line.so_docno, line])).values()];
};

/** The salesperson's own lines; group leaders see everyone's. */
export const linesIn = (db: CompanyStore, ...period: readonly Condition<'so_doc_date'>[]): Line[] => {
  const so_salesperson_id = activeSalesperson();
  const leads = readPreference('isGroupLeader', db, so_salesperson_id);
  const lines = db.from('outstanding_so').where(...period);
  const known = leads ? eachOnce(lines) : lines.where({ so_salesperson_id }).all();
  // Filtered only now: if the user's copy is inactive and a colleague's older one is still active,
  // the line has to disappear. Filtering before eachOnce would let the older copy through.
  return known.filter(({ active_status }) => active_status === 1);
};

/** Lines with an undelivered quantity, of one customer or, without a code, of all. */
export const undelivered = (db: CompanyStore, range: DateRange, custCode?: string | null): Line[] => {
  const [start, end] = rangeOf(range);
  return linesIn(db, gte('so_doc_date', start), lte('so_doc_date', end)).filter(
    ({ so_out_qty, so_cust_code }) => so_out_qty > 0 && (!custCode || so_cust_code === custCode),
  );
};

/** Undelivered quantities by product for a customer, whoever sold them. */
export const outstandingQuantities = (
  db: CompanyStore,
  so_cust_code: string,
  productCodes: readonly string[],
): Readonly<Record<string, number>> => {
  const lines = eachOnce(
    db.from('outstanding_so').where({ so_cust_code }).where(among('so_product_code', productCodes)),
  );
  // Two active lines of 3 and 2 for one code give 5. Codes without an active line get no entry, so
  // callers must expect undefined.
  const sums: Record<string, number> = {};
  for (const { so_product_code: code, so_out_qty, active_status } of lines) {
    if (active_status === 1) sums[code] = (sums[code] ?? 0) + so_out_qty;
  }
  return sums;
};

const branchNames = (db: CompanyStore, lines: readonly Line[]): Map<string, string> => {
  // Lines without a branch code are looked up under '', the same key that grouped uses.
  const codes = [...new Set(lines.map((line) => line.so_branch_code ?? ''))];
  const rows = db
    .from('customer_salesperson_branch')
    .where(among('branch_code', codes))
    .pick('branch_code', 'branch_name');
  return new Map(rows.map((row) => [row.branch_code, row.branch_name]));
};

export const productTexts = (db: CompanyStore, lines: readonly Line[]) => {
  const codes = [...new Set(lines.map((line) => line.so_product_code))];
  const rows = db
    .from('product_table')
    .where(among('product_code', codes))
    .pick('product_code', 'product_name', 'product_desc');
  return new Map(rows.map((row) => [row.product_code, row]));
};

interface OutstandingItem {
  readonly product: string;
  readonly product_code: string;
  readonly ori_qty: number;
  readonly out_qty: number;
  readonly trans_qty: number;
}

interface OutstandingDocument {
  readonly doc_no: string;
  readonly doc_date: Date;
  readonly branch: string;
  readonly itemList: OutstandingItem[];
}

export interface OutstandingGroup {
  /** Customers with the same name share a group. */
  readonly customer: string;
  /**
   * The code from the group's first line, even if several customers share the name.
   */
  readonly cust_code: string;
  readonly doc: OutstandingDocument[];
}

/** Groups lines by customer and document, keeping their order. Codes replace names that aren't stored. */
export const grouped = (db: CompanyStore, lines: readonly Line[]): OutstandingGroup[] => {
  const customers = customerNames(
    db,
    lines.map((line) => line.so_cust_code),
  );
  const branches = branchNames(db, lines);
  const products = productTexts(db, lines);
  const groups = new Map<string, OutstandingGroup>();
  // Holds the same objects as the groups' doc lists, so that later lines reach their document
  // without a search.
  const documents = new Map<string, OutstandingDocument>();
  for (const line of lines) {
    const customer = customers.get(line.so_cust_code) ?? line.so_cust_code;
    const group = groups.get(customer) ?? { customer, cust_code: line.so_cust_code, doc: [] };
    groups.set(customer, group);
    // The customer is part of the key, so one so_dockey under two names gives two documents. JSON
    // keeps the parts apart: "a" with "bc" differs from "ab" with "c".
    const key = JSON.stringify([customer, line.so_dockey]);
    let document = documents.get(key);
    if (!document) {
      const code = line.so_branch_code ?? '';
      const branch = (branches.get(code) ?? code).trim();
      // Date and branch come from the first line of the document; later lines only add items.
      document = { doc_no: line.so_dockey, doc_date: line.so_doc_date, branch, itemList: [] };
      documents.set(key, document);
      group.doc.push(document);
    }
    document.itemList.push({
      product: products.get(line.so_product_code)?.product_name ?? line.so_product_code,
      product_code: line.so_product_code,
      ori_qty: line.so_ori_qty,
      out_qty: line.so_out_qty,
      trans_qty: line.so_trans_qty,
    });
  }
  return [...groups.values()];
};

/** Undelivered lines, sorted by customer name. */
export const outstandingByCustomer = (
  db: CompanyStore,
  range: DateRange,
  custCode?: string,
): OutstandingGroup[] =>
  grouped(db, undelivered(db, range, custCode)).sort((one, other) => strcmp(one.customer, other.customer));
