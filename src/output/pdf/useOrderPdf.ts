import { useEffect, useRef, useState } from 'react';
import { notify, tell } from '@/foundation/messages';
import { isOffline } from '@/server/reachability';
import { companyDB } from '@/storage/files/companyDB';
import { LoadingView } from '@/widgets/LoadingView';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { documentPdf, type PdfRequest } from './documentPdf';
import { sendOrderPdf, signingLink } from './sendOrderPdf';
import { usePdf } from './usePdf';

interface OrderPdfOptions {
  /** Runs when the first PDF is there. */
  onFirst: (path: string) => void;
}

/** A document's PDF on the screen: made anew when its content or signature changes, and sent to the office. */
export const useOrderPdf = (request: PdfRequest, { onFirst }: OrderPdfOptions) => {
  const texts = useTexts();
  const pdf = usePdf();
  const html = useRef('');
  const [signature, setSignature] = useState('');
  const [sentSignature, setSentSignature] = useState('');
  const [link, setLink] = useState<string>();
  const { document, isSelfOrder = false } = request;

  /** Resolves with the path, unless it failed or a newer run began. */
  const make = async (signed: string): Promise<string | undefined> => {
    setSignature(signed);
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

  const send = async (path: string, message: string): Promise<boolean> => {
    LoadingView.show({ title: texts.processing, message, button: texts.ok });
    const hasArrived = await sendOrderPdf(document, { path, html: html.current }, isSelfOrder);
    LoadingView.dismiss();
    if (!hasArrived) {
      const why = (await isOffline()) ? [texts.internet_req] : [];
      await tell([texts.doc_upload_fail, ...why].join('\n'), 'danger');
    }
    return hasArrived;
  };

  /** The customer signs on his own phone: the office needs the document before he can. */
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
    /** The customer has signed, and only this screen knows. */
    isUnsent: signature !== sentSignature && signature !== '',
    upload: async (): Promise<boolean> => {
      if (!pdf.path || !(await send(pdf.path, texts.upload_order))) return false;
      setSentSignature(signature);
      notify(texts.doc_uploaded);
      return true;
    },
  };
};
