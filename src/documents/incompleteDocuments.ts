/*
 * Checks documents one after another and returns the ids that fail, in the order given; an id
 * without a saved document is skipped, not reported.
 */
import type { CompanyStore } from '@/storage/schema/tables';
import { checkDocument } from './fields/checkFields';
import { savedDocument } from './savedDocument';

/** Documents that lack required fields. */
export const incompleteDocuments = async (
  db: CompanyStore,
  documentIds: readonly string[],
): Promise<string[]> => {
  const incomplete: string[] = [];
  for (const id of documentIds) {
    const document = savedDocument(db, id);
    if (document && (await checkDocument(document, true)).failed) incomplete.push(id);
  }
  return incomplete;
};
