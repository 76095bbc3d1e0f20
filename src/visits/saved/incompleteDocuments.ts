/*
 * Picks out the documents that fail the company's field validations. The checks share the app-wide
 * current document type, so they run one after another and the earlier type is put back at the
 * end.
 */
import { documentFieldValidations } from '@/documents/fields/documentFieldValidations';
import { savedDocument } from '@/documents/savedDocument';
import { currentDocument } from '@/foundation/state/currentDocument';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { CompanyStore } from '@/storage/schema/tables';

const isIncomplete = async (db: CompanyStore, documentId: string): Promise<boolean> => {
  const document = savedDocument(db, documentId);
  // A document that is no longer stored has nothing to complete, so it isn't reported.
  if (!document) return false;
  // Has to come before the validation, which depends on the current type.
  currentDocument._currentDoc(document.type);
  const { udf_fields, order_delivery_note, warehouse } = document.header();
  const fields = { udf_values: udf_fields ?? [], deliveryNote: order_delivery_note ?? '', warehouse };
  const { failed } = await documentFieldValidations(
    { ...fields, translated: currentLanguage.language() },
    true,
  );
  return failed;
};

/** Those that lack what the company asks for before a document is sent. What it asks for depends on the type. */
export const incompleteDocuments = async (
  db: CompanyStore,
  documentIds: readonly string[],
): Promise<string[]> => {
  const type = currentDocument.doc();
  const incomplete: string[] = [];
  try {
    for (const id of documentIds) if (await isIncomplete(db, id)) incomplete.push(id);
  } finally {
    // Also runs when a validation throws, so the type of the last checked document doesn't linger.
    currentDocument._currentDoc(type);
  }
  return incomplete;
};
