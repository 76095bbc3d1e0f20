import type { DetailedDocument } from '@/collections/statements/DocDetails';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import { loadMultipleInvoiceDetails } from '@/server/pages/documents';

/** The back office returns lines by code only, so documents with the same code need separate requests. */
const withoutTwins = (documents: readonly AgeingDocument[]): AgeingDocument[][] => {
  const requests: AgeingDocument[][] = [];
  for (const document of documents) {
    const request = requests.find((others) => others.every(({ code }) => code !== document.code));
    if (request) request.push(document);
    else requests.push([document]);
  }
  return requests;
};

/**
 * Loads the lines of the documents, and omits those without any. Returns `undefined` if none have lines or a
 * request fails.
 */
export const withLines = async (
  documents: readonly AgeingDocument[],
  ask: typeof loadMultipleInvoiceDetails = loadMultipleInvoiceDetails,
): Promise<DetailedDocument[] | undefined> => {
  const lines = new Map<AgeingDocument, DetailedDocument['details']>();
  for (const request of withoutTwins(documents)) {
    const reply = await ask(request.map(({ code, type }) => ({ code, type: type.toLowerCase() })));
    if (!reply) return undefined;
    for (const document of request) lines.set(document, reply[document.code]);
  }
  const known = documents.flatMap((document) => {
    const details = lines.get(document);
    return details ? [{ ...document, details }] : [];
  });
  return known.length > 0 ? known : undefined;
};
