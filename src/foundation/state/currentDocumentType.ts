/**
 * The type of document that the user works on. Only screens that open without a document ask for it: what is
 * done to a document goes by its own type.
 */

/** The row of the active company's preferences that remembers the type; neither function throws. */
interface DocTypeRow {
  /** Nothing while the database is closed or the row is missing. */
  read: () => string | undefined;
  /** Whether it was stored; not while the database is closed. */
  write: (documentType: string) => boolean;
}

let storedType: DocTypeRow = { read: () => undefined, write: () => false };
let documentType: string | undefined;
let isStored = true;

/** Storage calls this when it loads: the foundation itself knows no database. */
export const keepDocTypeIn = (row: DocTypeRow): void => {
  storedType = row;
};

export const currentDocumentType = (): string | undefined => {
  // A type chosen while the database was still opening must not give way to the one stored before
  if (!isStored) isStored = storedType.write(documentType ?? '');
  else documentType = storedType.read() || documentType;
  return documentType;
};

export const setDocumentType = (type = ''): void => {
  documentType = type;
  isStored = storedType.write(type);
};
