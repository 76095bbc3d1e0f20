import type { WorkingDocument } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { askForCustomer } from '@/navigation/askForCustomer';
import type { Fault } from './cartFault';

export const tellFault = ({ text, lacksCustomer }: Fault, document: WorkingDocument): Promise<void> =>
  lacksCustomer ? askForCustomer(text, document) : tell(text, 'danger');
