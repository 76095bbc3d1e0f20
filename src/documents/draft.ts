import { parseJson } from '@/foundation/helper/parseJson';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import type { EnteredHeader } from './workingDocument';

/**
 * Number and header of a document before it is saved. Each salesperson on the device has one draft per type,
 * which survives restarts.
 */

const idOf = (type: string, salesperson: number): string => `${type}:${salesperson}`;

export const draftOf = (
  db: CompanyStore,
  type: string,
  salesperson: number,
): Row<'document_draft'> | undefined => db.get('document_draft', idOf(type, salesperson));

export const noteInDraft = (
  db: CompanyStore,
  doc_type: string,
  salesperson_id: number,
  fields: Draft<'document_draft'>,
): void =>
  db.upsert('document_draft', {
    draft_id: idOf(doc_type, salesperson_id),
    doc_type,
    salesperson_id,
    ...fields,
  });

/** `undefined` if no number has been assigned yet. */
export const keptNumber = (db: CompanyStore, type: string, salesperson: number): string | undefined =>
  draftOf(db, type, salesperson)?.order_id ?? undefined;

/** Assigned at the first call and kept until the draft is discarded. */
export const draftNumber = (db: CompanyStore, type: string, salesperson: number): string =>
  db.write(() => {
    const kept = keptNumber(db, type, salesperson);
    if (kept) return kept;
    const order_id = takeDocumentId(db, salesperson, type);
    noteInDraft(db, type, salesperson, { order_id, sent_apart: null });
    return order_id;
  });

export const draftHeader = (db: CompanyStore, type: string, salesperson: number): EnteredHeader =>
  (parseJson(draftOf(db, type, salesperson)?.header) || {}) as EnteredHeader;

export const changeDraftHeader = (
  db: CompanyStore,
  type: string,
  salesperson: number,
  entered: EnteredHeader,
): void => {
  const header = { ...draftHeader(db, type, salesperson), ...entered };
  noteInDraft(db, type, salesperson, { header: JSON.stringify(header) });
};

/** `keepsNumber` reuses the number for the next draft, if nothing else refers to it. */
export const forgetDraft = (db: CompanyStore, type: string, salesperson: number, keepsNumber = false): void =>
  noteInDraft(db, type, salesperson, {
    header: null,
    check_in_id: null,
    ...(!keepsNumber && { order_id: null }),
  });

export const forgetVisit = (db: CompanyStore, type: string, salesperson: number): void => {
  if (draftOf(db, type, salesperson)?.check_in_id) noteInDraft(db, type, salesperson, { check_in_id: null });
};
