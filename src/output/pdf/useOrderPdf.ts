import { useEffect, useRef, useState } from 'react';
import { notify, offerToRetry } from '@/foundation/messages';
import { isOffline } from '@/server/reachability';
import { companyDB } from '@/storage/files/companyDB';
import { LoadingView } from '@/widgets/LoadingView';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { documentPdf, type PdfRequest } from './documentPdf';
import { sendOrderPdf, signingLink } from './sendOrderPdf';
import { usePdf } from './usePdf';

interface OrderPdfOptions {
  /** Called once, when the first PDF is ready. */
  onFirst: (path: string) => void;
}

/**
 * The PDF of the document on the screen: made again when its content or signature changes, and uploaded on
 * request.
 */
export const useOrderPdf = (request: PdfRequest, { onFirst }: OrderPdfOptions) => {
  const texts = useTexts();
  const pdf = usePdf();
  const html = useRef('');
  const [signature, setSignature] = useState('');
  const [sentSignature, setSentSignature] = useState('');
  const [link, setLink] = useState<string>();
  const { document, isSelfOrder = false } = request;

  const newest = useRef<Promise<string | undefined>>(undefined);

  const makeSigned = async (signed: string): Promise<string | undefined> => {
    let content = '';
    const path = await pdf.make(async () => {
      const source = await documentPdf(companyDB(), { ...request, signature: signed });
      content = source.html;
      return source;
    });
    if (path === undefined || path === 'failed') return undefined;
    html.current = content;
    return path;
  };

  /** Resolves with the path; `undefined` if it failed or a newer run started. */
  const make = (signed: string): Promise<string | undefined> => {
    setSignature(signed);
    newest.current = makeSigned(signed);
    return newest.current;
  };

  const send = async (path: string, message: string): Promise<boolean> => {
    LoadingView.show({ title: texts.processing, message, button: texts.ok });
    const hasArrived = await sendOrderPdf(document, { path, html: html.current }, isSelfOrder);
    LoadingView.dismiss();
    if (hasArrived) return true;
    const why = (await isOffline()) ? [texts.internet_req] : [];
    const failure = [texts.doc_upload_fail, ...why].join('\n');
    return (await offerToRetry(failure, () => send(path, message))) ?? false;
  };

  /** The customer signs on their own phone, so the document must be uploaded first. */
  const requestSignature = async (): Promise<void> => {
    const path = await make('');
    if (path && (await send(path, texts.generating_link))) setLink(signingLink(document, isSelfOrder));
  };

  const start = useLatest(async () => {
    const path = await make('');
    if (path) onFirst(path);
  });
  useEffect(() => {
    start();
  }, [start]);

  return {
    ...pdf,
    signature,
    link,
    closeLink: () => setLink(undefined),
    make: () => make(signature),
    sign: make,
    requestSignature,
    /** The document was signed, but the signature wasn't uploaded yet. */
    isUnsent: signature !== sentSignature && signature !== '',
    upload: async (): Promise<boolean> => {
      // The user may leave before the signature is on the PDF.
      const path = await newest.current;
      if (!path || !(await send(path, texts.upload_order))) return false;
      setSentSignature(signature);
      notify(texts.doc_uploaded);
      return true;
    },
  };
};
