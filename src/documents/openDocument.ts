import { SALES } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { newDocument } from './newDocument';
import { savedDocument } from './savedDocument';
import type { WorkingDocument } from './workingDocument';

/** The saved document of this number; without a number, the one that is being entered. */
export const openDocument = (
  db: CompanyStore,
  type: string,
  documentId?: string | null,
  salesperson = activeSalesperson(),
): WorkingDocument | undefined =>
  documentId ? savedDocument(db, documentId) : newDocument(db, type, salesperson);

/** The same for screens that open without a document: a new one is of the current type. */
export const openCurrentDocument = (documentId?: string | null): WorkingDocument | undefined =>
  openDocument(companyDB(), currentDocumentType() || SALES, documentId);
