import { CREDIT, ORDER_FROM_CUSTOMER } from '@/foundation/constants/values';
import { roundFigure, sumAmounts, trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { excludeSst, sstCalcDef } from '@/foundation/helper/tax';
import { flags, isOn } from '@/foundation/state/flags';
import { type TaxRate, taxRates } from '@/storage/readers/taxRates';
import type { CompanyStore } from '@/storage/schema/tables';
import { hasMembers } from './lines/lineAmount';
import { storesAllPackages } from './lines/memberTotals';
import type { OrderItemObj, OrderListObj, UntaxedLine } from './records';

/** Totals of a document without and with tax. */
export interface DocumentTotals {
  readonly grand_total: number;
  readonly grand_total_tax: number;
}

type Line = UntaxedLine &
  Pick<OrderItemObj, 'product_code' | 'quantity' | 'sub_total' | 'parent' | 'children' | 'is_return'> & {
    /** Goods of saved documents keep their tax rates. */
    readonly order_id?: string;
  };

interface Part {
  readonly order_id?: string;
  readonly code: string | null;
  readonly amount: number;
}

/** Members of packages, groups and catalogue lines have their own tax rates. */
const partsOfLine = (line: Line): readonly Part[] => {
  const { order_id, product_code = null, quantity = 0, sub_total = 0, children = [] } = line;
  if (line.isUntaxed) return [{ code: null, amount: sub_total }];
  if (!hasMembers({ parent: line.parent ?? null }) || children.length === 0)
    return [{ order_id, code: product_code, amount: sub_total }];
  const packages = storesAllPackages({ quantity, sub_total, children }) ? 1 : quantity;
  return children.map((child) => ({
    order_id,
    code: child.child_code,
    amount: trimTrailingDecimal((child.child_total ?? 0) * packages),
  }));
};

const sum = (parts: readonly Part[], amountOf: (part: Part) => number): number =>
  sumAmounts(parts.map(amountOf));

const totalsOfParts = (parts: readonly Part[], rateOf: TaxRate): DocumentTotals => ({
  grand_total: sum(parts, (part) => part.amount),
  grand_total_tax: sum(parts, (part) => sstCalcDef(part.amount, rateOf(part))),
});

/** Returned goods are credited by a separate document. */
const countedParts = (documentType: string | null | undefined, lines: readonly Line[]): readonly Part[] =>
  lines.filter((line) => documentType === CREDIT || !line.is_return).flatMap(partsOfLine);

/** Totals for a document of this type. Pass only lines that aren't deleted. */
export const totalsOfLines = (
  db: CompanyStore,
  documentType: string | null | undefined,
  lines: readonly Line[],
): DocumentTotals => {
  const parts = countedParts(documentType, lines);
  return totalsOfParts(parts, taxRates(db, parts));
};

/** The amounts on a printed document: `net + tax + rounding` equals `due`. */
export interface AmountDue {
  readonly net: number;
  readonly tax: number;
  /** 0 unless the company rounds to five cents. */
  readonly rounding: number;
  readonly due: number;
}

/** Stored documents may lack totals. */
type StoredTotals = { readonly [Name in keyof DocumentTotals]?: number | null };

/** Includes tax if the company charges it. */
const totalOf = ({ grand_total, grand_total_tax }: StoredTotals): number =>
  (isOn(flags.apr_has_tax_incl) || isOn(flags.apr_has_tax) ? grand_total_tax : grand_total) ?? 0;

/**
 * The amount that the customer pays, rounded to five cents if the company does so. Cart, lists, receipts and
 * PDFs all show this amount.
 */
export const amountToPay = (totals: StoredTotals): number => {
  const total = totalOf(totals);
  return isOn(flags.app_bt_rounding) ? Number(roundFigure(total)) : total;
};

/** The amount of one line or member with tax, for sales and returns. */
export const taxedAmount = (db: CompanyStore, line: Line, loadedRates?: string | null): number => {
  const parts = partsOfLine(line);
  return totalOf(totalsOfParts(parts, taxRates(db, parts, loadedRates)));
};

/**
 * Tax is added to the prices, included in them or not shown, depending on the company. Documents from the back
 * office may have totals of their own.
 */
export const amountDue = (
  db: CompanyStore,
  documentType: string | null | undefined,
  lines: readonly Line[],
  { tax_rates, officeTotals }: Pick<OrderListObj, 'tax_rates' | 'officeTotals'> = {},
): AmountDue => {
  const parts = countedParts(documentType, lines);
  const rateOf = taxRates(db, parts, tax_rates);
  const totals = officeTotals ?? totalsOfParts(parts, rateOf);
  const isWithin = isOn(flags.apr_has_tax_incl);
  const total = totalOf(totals);
  const within = (part: Part): number =>
    Math.sign(part.amount) * excludeSst(Math.abs(part.amount), rateOf(part));
  const tax = isWithin ? sum(parts, within) : trimTrailingDecimal(total - totals.grand_total);
  const due = amountToPay(totals);
  return {
    net: trimTrailingDecimal(total - tax),
    tax,
    rounding: trimTrailingDecimal(due - total),
    due,
  };
};

/** Customers' own orders are priced without tax. */
export const asOrdered = <Ordered extends object>(
  lines: readonly Ordered[],
  order_from: string | null,
): readonly (Ordered & UntaxedLine)[] =>
  order_from === ORDER_FROM_CUSTOMER ? lines.map((line) => ({ ...line, isUntaxed: true })) : lines;
