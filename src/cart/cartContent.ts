import { openDocument } from '@/documents/openDocument';
import type { CartListObj } from '@/documents/records';
import type { DocumentTotals } from '@/documents/totals';
import type { ChosenCustomer, DocumentHeader, WorkingDocument } from '@/documents/workingDocument';
import { SALES } from '@/foundation/constants/flags';
import { keepSame } from '@/foundation/helper/keepSame';
import { roundFigure } from '@/foundation/helper/moneyTexts';
import { currentDocument } from '@/foundation/state/currentDocument';
import { flags, isOn } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { cartRestrictions } from './cartRestrictions';
import { completeHeader } from './completeHeader';

/** All that the cart shows of a document, as it is stored. */
export interface CartContent {
  readonly document: WorkingDocument;
  readonly number: string;
  readonly lines: readonly CartListObj[];
  readonly quantity: number;
  readonly totals: DocumentTotals;
  readonly customer: ChosenCustomer;
  readonly header: DocumentHeader;
  readonly restrictions: readonly string[];
}

const whole = (quantity: number | null): number => Math.trunc(quantity ?? 0);

/** Whole pieces. A package or group counts by what is in it, a line with free goods by itself. */
export const piecesOf = ({
  quantity,
  children,
  hasFoc,
}: Pick<CartListObj, 'quantity' | 'hasFoc'> & {
  readonly children: readonly Pick<CartListObj['children'][number], 'child_qty'>[];
}): number =>
  children.length > 0 && !hasFoc
    ? children.reduce((sum, child) => sum + whole(child.child_qty), 0)
    : whole(quantity);

/** Nothing when the saved document is no longer here. */
export const readCart = (
  db: CompanyStore,
  documentId: string | undefined,
  before?: CartContent,
): CartContent | undefined => {
  const opened = openDocument(db, currentDocument.doc() || SALES, documentId);
  if (!opened) return undefined;
  // It remembers what it came to before it was changed.
  const document = before?.document.type === opened.type ? before.document : opened;
  const lines = keepSame(document.lines(), before?.lines, (line) => line.cart_id);
  const restrictions = cartRestrictions();
  return {
    document,
    number: document.number(),
    lines,
    quantity: lines.reduce((sum, line) => sum + piecesOf(line), 0),
    totals: document.totals(),
    customer: document.customer(),
    header: completeHeader(db, document.header()),
    restrictions: before?.restrictions.join() === restrictions.join() ? before.restrictions : restrictions,
  };
};

/** What the customer pays: with tax where the company has any, and perhaps to the nearest five cents. */
export const amountToPay = ({ grand_total, grand_total_tax }: DocumentTotals): number => {
  if (!isOn(flags.apr_has_tax)) return grand_total;
  return isOn(flags.app_bt_rounding) ? Number(roundFigure(grand_total_tax)) : grand_total_tax;
};

/** "" when nobody is chosen. */
export const customerText = ({ cust_name, branch_name }: ChosenCustomer): string =>
  [cust_name.trim(), branch_name.trim()].filter((name) => name !== '').join(' | ');
