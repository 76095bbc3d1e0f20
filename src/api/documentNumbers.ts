import { SALES } from '@/foundation/constants/values';
import { clockNumber, counterOf, nextDocumentId } from '@/storage/access/documentNumbers';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';

/** Numbers of new documents, made without asking the server. */

type Id = string | number;

/** Counts a document that took the next number. */
const countDocument = (db: CompanyStore, loginId: Id, documentType: string): void => {
  const counter = counterOf(db, loginId, documentType);
  counter?.moveTo(counter.last + 1);
};

/** `nextDocumentId` in the active company's database; it never fails. */
export const getDocumentId = async (loginId: Id, documentType: string = SALES): Promise<string> =>
  (await withCompanyDB<string | null>((db) => nextDocumentId(db, loginId, documentType), null)) ??
  clockNumber(loginId, documentType);

export const getDocumentIdAsync = getDocumentId;

export const updateDocumentId = (loginId: Id, documentType: string = SALES): Promise<void> =>
  withCompanyDB((db) => countDocument(db, loginId, documentType), undefined);
