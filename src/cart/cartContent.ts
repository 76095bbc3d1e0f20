import { type Companion, companionsOf, isTied } from '@/documents/companions';
import { completeHeader } from '@/documents/completeHeader';
import { keptNumber } from '@/documents/draft';
import type { CartListObj } from '@/documents/records';
import { amountDue, type DocumentTotals, totalsOfLines } from '@/documents/totals';
import type { ChosenCustomer, DocumentHeader, WorkingDocument } from '@/documents/workingDocument';
import { ADD_ORDER, CREDIT } from '@/foundation/constants/values';
import { rulesFor } from '@/foundation/state/documentRules';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** The stored document, as the cart shows it. */
export interface CartContent {
  readonly document: WorkingDocument;
  /** "" until a new document gets one. */
  readonly number: string;
  readonly lines: readonly CartListObj[];
  readonly quantity: number;
  readonly totals: DocumentTotals;
  /** Includes the credit note that saving will create for returned lines. */
  readonly companions: readonly Companion[];
  readonly customer: ChosenCustomer;
  readonly header: DocumentHeader;
  readonly restrictions: readonly string[];
  /** Whether it is transferred with a visit. */
  readonly isOfVisit: boolean;
}

const whole = (quantity: number | null): number => Math.trunc(quantity ?? 0);

/** Whole pieces. A package or group counts its members; a line with free goods counts itself. */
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

/** Returned goods don't count towards a sale's total, but towards its credit note. */
const withReturns = (
  db: CompanyStore,
  { type }: WorkingDocument,
  lines: readonly CartListObj[],
  companions: readonly Companion[],
): readonly Companion[] => {
  const returned = type === CREDIT ? [] : lines.filter((line) => line.is_return);
  if (returned.length === 0) return companions;
  const note = companions.find((companion) => companion.role === 'credits' && isTied(companion));
  const amount = (note?.amount ?? 0) + amountDue(db, CREDIT, returned).due;
  const made = { kind: 'document', id: '', role: 'credits', state: 'here', isHere: false } as const;
  return [{ ...made, ...note, amount }, ...companions.filter((companion) => companion !== note)];
};

/** The document's number, or "" until a new one gets it. */
export const shownNumber = (db: CompanyStore, { mode, type, number }: WorkingDocument): string =>
  mode === ADD_ORDER ? (keptNumber(db, type, activeSalesperson()) ?? '') : number();

/** `null` when the saved document no longer exists. */
export const readCart = (db: CompanyStore, document: WorkingDocument): CartContent | null => {
  const isNew = document.mode === ADD_ORDER;
  const number = shownNumber(db, document);
  const [saved] = db.from('order_table').where({ order_id: number }).pick('checkin');
  if (!isNew && !saved) return null;
  const lines = document.lines();
  return {
    document,
    number,
    lines,
    quantity: lines.reduce((sum, line) => sum + piecesOf(line), 0),
    totals: totalsOfLines(db, document.type, lines),
    companions: withReturns(db, document, lines, companionsOf(db, number)),
    customer: document.customer(),
    header: completeHeader(db, document.type, document.header()),
    restrictions: rulesFor(document.type).restrictions('cart'),
    isOfVisit: !isNew && (saved?.checkin ?? []).length > 0,
  };
};

/** "" when no customer is chosen. */
export const customerText = ({ cust_name, branch_name }: ChosenCustomer): string =>
  [cust_name.trim(), branch_name.trim()].filter((name) => name !== '').join(' | ');
