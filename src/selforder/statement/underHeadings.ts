/** A row of a list with a heading for each document type. */
type HeadedRow<Document> =
  | { readonly type: string; readonly document?: undefined }
  | { readonly type: string; readonly document: Document; readonly counter: number };

/** The documents of each type, numbered from 1, after a heading. */
export const underHeadings = <Document>(
  types: Readonly<Record<string, readonly Document[]>>,
): HeadedRow<Document>[] =>
  Object.entries(types).flatMap(([type, documents]) =>
    documents.length === 0
      ? []
      : [{ type }, ...documents.map((document, place) => ({ type, document, counter: place + 1 }))],
  );
