import type { WorkingDocument } from '@/documents/workingDocument';
import type { CompanyStore } from '@/storage/schema/tables';
import { completeHeader } from './completeHeader';

/** Saves the document as it was entered; answers its number, or nothing when it could not be saved. */
export const saveCart = (db: CompanyStore, document: WorkingDocument): Promise<string | undefined> => {
  const entered = document.header();
  return document.save(completeHeader(db, entered), entered);
};
