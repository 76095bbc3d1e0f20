import { SALES } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { newDocument } from './newDocument';
import { savedDocument } from './savedDocument';
import type { WorkingDocument } from './workingDocument';

/** The saved document with this number, or the one being entered if no number is given. */
export const openDocument = (
  db: CompanyStore,
  type: string,
  documentId?: string | null,
  salesperson = activeSalesperson(),
): WorkingDocument | undefined =>
  documentId ? savedDocument(db, documentId) : newDocument(db, type, salesperson);

/** For screens that are opened without a document; new documents have the current type. */
export const openCurrentDocument = (documentId?: string | null): WorkingDocument | undefined =>
  openDocument(companyDB(), currentDocumentType() || SALES, documentId);
