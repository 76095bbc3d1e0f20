import type { ListedCustomer } from '@/customers/customerList';
import type { Branch } from '@/customers/customerPick';
import { linesToCheckText, type Named } from '@/customers/linesToCheck';
import { itemsAtOtherPrices } from '@/documents/bundles/bundlePrices';
import { copyDocument } from '@/documents/copyDocument';
import { savedDocument } from '@/documents/savedDocument';
import { tell, tellMissing } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { linesAtOtherPrices } from '@/products/entry/otherPrices';
import type { CompanyStore } from '@/storage/schema/tables';
import { openSaved } from './openSaved';
import { savedText } from './savedTexts';

const atOtherPrices = (db: CompanyStore, documentId: string): readonly Named[] => {
  const { has_event_items, event_items = [], cust_code } = db.get('order_table', documentId) ?? {};
  if (has_event_items) return itemsAtOtherPrices(db, cust_code ?? '', event_items);
  const document = savedDocument(db, documentId);
  return document ? linesAtOtherPrices(db, document) : [];
};

/** Copies a saved document for another customer, and tells the user the new number. */
export const copyFor = async (
  db: CompanyStore,
  source: string,
  { customer, branch }: { readonly customer: ListedCustomer; readonly branch: Branch | false },
): Promise<void> => {
  const { cust_code, cust_company_name } = customer;
  const id = await copyDocument(db, source, { cust_code, branchId: branch ? branch.branch_id : 0 });
  if (id) {
    const name = cust_company_name || cust_code;
    const copied = savedText('copied', { id, source, customer: name });
    const otherPrices = linesToCheckText({ price: atOtherPrices(db, id) }, name);
    if (otherPrices) void tellMissing(`${copied}\n\n${otherPrices}`, () => openSaved(db, id));
    else notifySaved(copied);
  } else tell(savedText('not_copied', { source }), 'danger');
};
