import { SALES } from '@/foundation/constants/values';
import { clockNumber, counterOf, nextDocumentId } from '@/storage/access/documentNumbers';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';

/** Numbers for new documents, created without a request. */

type Id = string | number;

/** Records that the next number was used. */
const countDocument = (db: CompanyStore, loginId: Id, documentType: string): void => {
  const counter = counterOf(db, loginId, documentType);
  counter?.moveTo(counter.last + 1);
};

/** Returns the next number in the active company's database, or a time-based one if it can't be opened. */
export const getDocumentId = async (loginId: Id, documentType: string = SALES): Promise<string> =>
  (await withCompanyDB<string | null>((db) => nextDocumentId(db, loginId, documentType), null)) ??
  clockNumber(loginId, documentType);

export const getDocumentIdAsync = getDocumentId;

export const updateDocumentId = (loginId: Id, documentType: string = SALES): Promise<void> =>
  withCompanyDB((db) => countDocument(db, loginId, documentType), undefined);
