import { SALES } from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { type SavedDocument, savedDocuments } from './savedDocuments';

const NONE: readonly SavedDocument[] = [];

/** The salesperson's saved documents of the current type. */
export const useSavedDocuments = () => {
  const type = useStored(() => currentDocument.doc()) || SALES;
  const salesperson = activeSalesperson();
  const documents = useStored((db) => savedDocuments(db, salesperson, type), [salesperson, type]) ?? NONE;
  return { type, documents };
};
