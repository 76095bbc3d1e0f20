/*
 * Decides which invoice and project references of lines still suit a document after its customer
 * changed, and clears the rest. The same decision serves the list of affected lines and the change
 * itself, so both agree. The document must already have its new customer, while the caller passes
 * the former code.
 */
import { EMPTY } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import type { CartListObj } from '../records';
import type { WorkingDocument } from '../workingDocument';
import { LOST_INVOICE, recordOf } from './lineRecords';
import { projectsOf } from './projects';

type Details = Pick<CartListObj, 'return_item' | 'project_no'>;

/**
 * The marker counts as well, so a line that lost its invoice earlier is still found at the next
 * change of customer.
 */
const hadInvoice = (line: Pick<CartListObj, 'return_item'>): boolean =>
  line.return_item === LOST_INVOICE || Boolean(recordOf(line, 'return_item').invoice_code);

/** Projects belong to a customer only if the company says so. */
const isForeignProject = (line: Details, custCode: string): boolean => {
  // The null stands in when the record has no details; a stored value overrides it.
  const project = { project_details: null, ...recordOf(line, 'project_no') };
  const isChosen = project.project_desc !== undefined;
  return isChosen && isOn(flags.app_item_project_bycust) && projectsOf([project], custCode).length === 0;
};

/** The invoice of returned goods and the project, unless they belong to a former customer. */
export const detailsFor = (
  line: Details & Pick<CartListObj, 'is_return'>,
  custCode: string,
  formerCode: string,
): Details => {
  const isSame = custCode === formerCode;
  // Returned goods keep a marker that there was an invoice; other lines are simply emptied.
  const noInvoice = line.is_return && hadInvoice(line) ? LOST_INVOICE : EMPTY;
  // With no former customer the invoice stays, but a project of C1 is still dropped when C2 is
  // chosen and projects are bound to customers.
  return {
    return_item: isSame || formerCode === EMPTY ? line.return_item : noInvoice,
    project_no: isSame || !isForeignProject(line, custCode) ? line.project_no : EMPTY,
  };
};

interface UnfitLine {
  readonly document: WorkingDocument;
  readonly line: CartListObj;
}

/** Lines with an invoice or a project of a former customer. */
export interface UnfitLines {
  readonly invoice: readonly UnfitLine[];
  readonly project: readonly UnfitLine[];
}

export const unfitLines = (document: WorkingDocument, custCode: string, formerCode: string): UnfitLines => {
  const lines = document.lines().map((line) => ({ document, line }));
  const isOther = custCode !== formerCode && formerCode !== EMPTY;
  return {
    invoice: isOther ? lines.filter(({ line }) => hadInvoice(line)) : [],
    project: lines.filter(
      ({ line }) => line.project_no && !detailsFor(line, custCode, formerCode).project_no,
    ),
  };
};

/** Empties what belongs to the former customer. All lines stay. */
export const fitToCustomer = (document: WorkingDocument, formerCode: string): UnfitLines => {
  const { cust_code } = document.customer();
  // Listed before any change. A line in both lists is put twice with the same values, as both are
  // worked out from this reading.
  const unfit = unfitLines(document, cust_code, formerCode);
  for (const { line } of [...unfit.invoice, ...unfit.project]) {
    const isFitted = document.put(detailsFor(line, cust_code, formerCode), line.cart_id);
    // A refused change stops the loop, so the caller never gets a list that claims more than was
    // done.
    if (!isFitted) throw new Error(`Line ${line.cart_id} wasn't changed`);
  }
  return unfit;
};
