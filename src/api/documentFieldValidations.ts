/*
 * Passes document fields to the shared check with the current document type, or '' if none is set.
 */
import { checkFields, type DocumentFields, type FieldValidation } from '@/documents/fields/checkFields';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';

export const documentFieldValidations = (fields: DocumentFields, silent = false): Promise<FieldValidation> =>
  checkFields(currentDocumentType() ?? '', fields, silent);
