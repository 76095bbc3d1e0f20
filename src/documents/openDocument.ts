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
