import { EMPTY } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartListObj } from '../records';
import type { WorkingDocument } from '../workingDocument';
import { recordOf } from './lineRecords';
import { ofCustomer } from './projects';

/** Lines that lost a detail, because it belonged to the document's former customer. */
export interface Emptied {
  readonly invoice: readonly CartListObj[];
  readonly project: readonly CartListObj[];
}

/** Projects belong to a customer only if the company says so. */
const isForeignProject = (line: CartListObj, custCode: string): boolean => {
  const project = { project_details: null, ...recordOf(line, 'project_no') };
  const isChosen = project.project_desc !== undefined;
  return isChosen && isOn(flags.app_item_project_bycust) && ofCustomer([project], custCode).length === 0;
};

/**
 * Fits the lines to the document's customer, after another one was chosen. All lines stay; only invoices of
 * returned goods and projects that belong to the former customer are removed from them.
 */
export const fitToCustomer = (db: CompanyStore, document: WorkingDocument, formerCode: string): Emptied => {
  const { cust_code } = document.customer();
  const lines = cust_code === formerCode ? [] : document.lines();
  const emptied = {
    invoice: formerCode === EMPTY ? [] : lines.filter((line) => recordOf(line, 'return_item').invoice_code),
    project: lines.filter((line) => isForeignProject(line, cust_code)),
  };
  db.write(() => {
    for (const { cart_id } of emptied.invoice) document.put({ return_item: EMPTY }, cart_id);
    for (const { cart_id } of emptied.project) document.put({ project_no: EMPTY }, cart_id);
  });
  return emptied;
};
