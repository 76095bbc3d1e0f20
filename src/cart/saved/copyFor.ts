/*
 * Copies a document to a customer and branch, then either notifies the user or, if something needs
 * checking, shows a message that leads on to the copy. Lines that don't suit the new customer are
 * worked out from the original before copying, and found again in the copy afterwards.
 */
import type { ListedCustomer } from '@/customers/customerList';
import type { Branch } from '@/customers/customerPick';
import { bundlesToCheckText, documentToCheckText } from '@/customers/linesToCheckText';
import { copyDocument } from '@/documents/copyDocument';
import { unfitLines } from '@/documents/lines/fitToCustomer';
import { savedDocument } from '@/documents/savedDocument';
import { tell, tellMissing } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { chooseInvoices } from '@/navigation/cartRoutes';
import type { CompanyStore } from '@/storage/schema/tables';
import { openSaved } from './openSaved';
import { savedText } from './savedTexts';

/** Copies a saved document for another customer, and tells the user the new number and what to check. */
export const copyFor = async (
  db: CompanyStore,
  source: string,
  { customer, branch }: { readonly customer: ListedCustomer; readonly branch: Branch | false },
): Promise<void> => {
  const { cust_code, cust_company_name } = customer;
  const original = savedDocument(db, source);
  const unfit = original && unfitLines(original, cust_code, original.customer().cust_code);
  // A branch id of 0 stands for a copy without a branch.
  const id = await copyDocument(db, source, { cust_code, branchId: branch ? branch.branch_id : 0 });
  const copy = id && savedDocument(db, id);
  // Covers both a copy that returned no number and one that can't be read back.
  if (!copy) return void tell(savedText('not_copied', { source }), 'danger');

  const name = cust_company_name || cust_code;
  const copied = savedText('copied', { id, source, customer: name });
  const { has_event_items, event_items = [] } = db.get('order_table', id) ?? {};
  const toCheck = has_event_items
    ? bundlesToCheckText(db, copy.customer(), event_items)
    : documentToCheckText(db, copy, unfit);
  // An empty text means nothing to check, so a short notice is enough.
  if (!toCheck) return notifySaved(copied);
  await tellMissing(`${copied}\n\n${toCheck}`, () => {
    openSaved(db, id);
    // These lines come from the original, so their counterparts in the copy are found by
    // `random_id`, which has to be the same in both.
    const returned = unfit?.invoice.map(({ line }) => line.random_id) ?? [];
    const lines = copy.lines().filter(({ random_id }) => returned.includes(random_id));
    chooseInvoices(lines.map((line) => ({ document: copy, line })));
  });
};
