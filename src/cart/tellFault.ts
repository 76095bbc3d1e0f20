import type { WorkingDocument } from '@/documents/workingDocument';
import { tell, tellMissing } from '@/foundation/messages';
import { askForCustomer } from '@/navigation/askForCustomer';
import { editLine, orderOf } from '@/navigation/cartRoutes';
import type { Fault } from './cartFault';

/** Tells the user why the document can't be saved, then opens what they must add or correct. */
export const tellFault = ({ text, lacksCustomer, line }: Fault, document: WorkingDocument): Promise<void> => {
  if (lacksCustomer) return askForCustomer(text, document);
  return line ? tellMissing(text, () => editLine(orderOf(document), line)) : tell(text, 'danger');
};
