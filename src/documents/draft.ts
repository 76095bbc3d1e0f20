import { isJSONparsable } from '@/foundation/helper/values';
import { takeDocumentId } from '@/server/writers/documentNumbers';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import type { DocumentHeader } from './workingDocument';

/**
 * What is known of a document before it is saved, besides its lines: its number and header. Each
 * salesperson of the device has a draft of each type, which outlives the app.
 */

const idOf = (type: string, salesperson: number): string => `${type}:${salesperson}`;

const read = (db: CompanyStore, type: string, salesperson: number): Row<'document_draft'> | undefined =>
  db.get('document_draft', idOf(type, salesperson));

const change = (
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

/** Nothing when none was taken. */
export const keptNumber = (db: CompanyStore, type: string, salesperson: number): string | undefined =>
  read(db, type, salesperson)?.order_id ?? undefined;

/** Taken at the first call; the same one until the draft is forgotten. */
export const draftNumber = (db: CompanyStore, type: string, salesperson: number): string =>
  db.write(() => {
    const kept = keptNumber(db, type, salesperson);
    if (kept) return kept;
    const order_id = takeDocumentId(db, salesperson, type);
    change(db, type, salesperson, { order_id });
    return order_id;
  });

export const draftHeader = (db: CompanyStore, type: string, salesperson: number): Partial<DocumentHeader> =>
  (isJSONparsable(read(db, type, salesperson)?.header) || {}) as Partial<DocumentHeader>;

export const changeDraftHeader = (
  db: CompanyStore,
  type: string,
  salesperson: number,
  entered: Partial<DocumentHeader>,
): void => {
  const header = { ...draftHeader(db, type, salesperson), ...entered };
  change(db, type, salesperson, { header: JSON.stringify(header) });
};

/** With `keepsNumber` the next draft bears the same: nobody else has seen it. */
export const forgetDraft = (db: CompanyStore, type: string, salesperson: number, keepsNumber = false): void =>
  change(db, type, salesperson, {
    header: null,
    check_in_id: null,
    ...(!keepsNumber && { order_id: null }),
  });

/** The visit during which it is made; nothing for most. */
export const visitOfDraft = (db: CompanyStore, type: string, salesperson: number): string | undefined =>
  read(db, type, salesperson)?.check_in_id ?? undefined;

export const noteVisit = (db: CompanyStore, type: string, salesperson: number, check_in_id: string): void =>
  change(db, type, salesperson, { check_in_id });

export const forgetVisit = (db: CompanyStore, type: string, salesperson: number): void => {
  if (visitOfDraft(db, type, salesperson)) change(db, type, salesperson, { check_in_id: null });
};

/** The saved document of this type for which the salesperson chose another customer, but didn't save it yet. */
export const editedDocument = (db: CompanyStore, type: string, salesperson: number): string | undefined =>
  read(db, type, salesperson)?.edited_id ?? undefined;

export const noteEdited = (db: CompanyStore, type: string, salesperson: number, edited_id: string): void =>
  change(db, type, salesperson, { edited_id });
