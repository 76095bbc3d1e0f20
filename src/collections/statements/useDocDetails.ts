/*
 * Loads one document on request and keeps it in `shown` until `close` clears it. A missing reply
 * offers a retry and a document without lines gives a notice; in both cases `shown` stays as it
 * was.
 */
import { useState } from 'react';
import { notify, offerToRetry } from '@/foundation/messages';
import type { AgeingDocument } from '@/server/pages/ageingDocument';
import { type DocumentLine, loadMultipleInvoiceDetails } from '@/server/pages/documents';
import { useTexts } from '@/widgets/useTexts';

export interface DocumentRef {
  readonly type: string;
  readonly code: string;
}

export interface ShownDocument {
  /** As requested. */
  readonly type: string;
  readonly code: string;
  /**
   * The headers from the reply, each with `doc_type` set to the requested type.
   */
  readonly docs: readonly Partial<AgeingDocument>[];
  readonly docDetails: readonly DocumentLine[];
}

/** Loads a document of the back office with its lines, to show it over a list. */
export const useDocDetails = () => {
  const texts = useTexts();
  const [shown, setShown] = useState<ShownDocument>();
  const [isAsking, setIsAsking] = useState(false);

  const getDocDetails = async (document: DocumentRef): Promise<void> => {
    // One request at a time: a call during another is dropped, not queued.
    if (isAsking) return;
    const { type, code } = document;
    setIsAsking(true);
    const reply = await loadMultipleInvoiceDetails([{ type, code }], true);
    setIsAsking(false);
    const { doc = [], details = [] } = reply?.[code] ?? {};
    // Must come before the check for lines, since a missing reply also leaves `details` empty and
    // would be reported as "no record".
    if (!reply) return offerToRetry(texts.internet_req, () => getDocDetails(document));
    if (details.length === 0) return notify(texts.no_record, { tone: 'info' });
    setShown({ type, code, docs: doc.map((header) => ({ ...header, doc_type: type })), docDetails: details });
  };

  return { shown, getDocDetails, close: () => setShown(undefined) };
};
