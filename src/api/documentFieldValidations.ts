import { checkFields, type DocumentFields, type FieldValidation } from '@/documents/fields/checkFields';
import { currentDocument } from '@/foundation/state/currentDocument';

export const documentFieldValidations = (fields: DocumentFields, silent = false): Promise<FieldValidation> =>
  checkFields(currentDocument.doc() ?? '', fields, silent);
