/**
 * The document type that the user works with. Only screens without a document should use it; otherwise use
 * the document's own type.
 */

/** Stores the type in the active company's preferences. Its functions must not throw. */
interface DocTypeRow {
  /** `undefined` if the database is closed or the row is missing. */
  read: () => string | undefined;
  /** Returns whether it was stored; false if the database is closed. */
  write: (documentType: string) => boolean;
}

let storedType: DocTypeRow = { read: () => undefined, write: () => false };
let documentType: string | undefined;
let isStored = true;

/** Called by `storage` when it loads, since this folder can't import the database. */
export const keepDocTypeIn = (row: DocTypeRow): void => {
  storedType = row;
};

export const currentDocumentType = (): string | undefined => {
  // If the type was chosen while the database was still opening, store it instead of reading the old one
  if (!isStored) isStored = storedType.write(documentType ?? '');
  else documentType = storedType.read() || documentType;
  return documentType;
};

export const setDocumentType = (type = ''): void => {
  documentType = type;
  isStored = storedType.write(type);
};
