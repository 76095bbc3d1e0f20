import type { Unfit } from '@/documents/changeCustomer';
import type { WorkingDocument } from '@/documents/workingDocument';
import { tell, tellMissing } from '@/foundation/messages';
import { chooseInvoices } from '@/navigation/cartRoutes';
import { sendAndTell } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { documentToCheckText } from './linesToCheckText';

/** Tells the user what to check, then leads to the new customer's invoices if returns need one. */
export const tellLinesToCheck = (
  db: CompanyStore,
  document: WorkingDocument,
  unfit?: Unfit,
): Promise<void> | undefined => {
  const message = documentToCheckText(db, document, unfit);
  if (!message) return undefined;
  const returned = unfit?.invoice ?? [];
  return returned.length > 0
    ? tellMissing(message, () => chooseInvoices(returned))
    : tell(message, 'warning');
};

/** For a document that got another customer. Also tells the office what became of its payments. */
export const tellCustomerChange = (db: CompanyStore, document: WorkingDocument, unfit: Unfit): void => {
  const payments = [...unfit.moved, ...unfit.paid].filter(({ isHere }) => isHere);
  for (const id of [...payments.map((payment) => payment.id), ...unfit.linked]) {
    void sendAndTell(db, { kind: 'payment', id, as: 'draft' });
  }
  void tellLinesToCheck(db, document, unfit);
};
