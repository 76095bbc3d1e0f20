import type { DetailedDocument } from '@/collections/statements/DocDetails';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import { loadMultipleInvoiceDetails } from '@/server/pages/documents';

/** The office answers by code alone: an invoice and a receipt of one code are asked for one after the other. */
const withoutTwins = (documents: readonly AgeingDocument[]): AgeingDocument[][] => {
  const requests: AgeingDocument[][] = [];
  for (const document of documents) {
    const request = requests.find((others) => others.every(({ code }) => code !== document.code));
    if (request) request.push(document);
    else requests.push([document]);
  }
  return requests;
};

/** The documents with their lines; nothing when the office doesn't tell those of all. */
export const withLines = async (
  documents: readonly AgeingDocument[],
  ask: typeof loadMultipleInvoiceDetails = loadMultipleInvoiceDetails,
): Promise<DetailedDocument[] | undefined> => {
  const lines = new Map<AgeingDocument, DetailedDocument['details']>();
  for (const request of withoutTwins(documents)) {
    const reply = await ask(request.map(({ code, type = '' }) => ({ code, type: type.toLowerCase() })));
    for (const document of request) {
      const details = reply?.[document.code];
      if (!details) return undefined;
      lines.set(document, details);
    }
  }
  return documents.map((document) => ({ ...document, details: lines.get(document) }));
};
