/*
 * Reads the stored document type, with sales as the fallback, and the saved documents of that type
 * for the active salesperson.
 */
import { SALES } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { type SavedDocument, savedDocuments } from './savedDocuments';

/**
 * One shared array, so that renders without a result get the same reference instead of a new `[]`.
 */
const NONE: readonly SavedDocument[] = [];

/** The salesperson's saved documents of the current type. */
export const useSavedDocuments = () => {
  const type = useStored(currentDocumentType) || SALES;
  const salesperson = activeSalesperson();
  const documents = useStored((db) => savedDocuments(db, salesperson, type), [salesperson, type]) ?? NONE;
  return { type, documents };
};
