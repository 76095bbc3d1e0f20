/*
 * Fetches the ageing report on request and provides the viewer that shows it. The caller must
 * render the returned element, or the report stays invisible.
 */
import { useState } from 'react';
import { notify, offerToRetry } from '@/foundation/messages';
import { officeText } from '@/output/officeText';
import { PDFViewerModal } from '@/output/pdf/PDFViewerModal';
import { v3api_getCustomerAgeingReport } from '@/server/rest/v3api_get';
import { useTexts } from '@/widgets/useTexts';

/**
 * A report of all debts of the salesperson's customers, which some companies use instead of the insight
 * screen.
 */
export const useAgeingReport = () => {
  const texts = useTexts();
  const [isAsking, setIsAsking] = useState(false);
  // Also decides whether the viewer is open, so dismissing it means emptying this text.
  const [html, setHtml] = useState('');

  const ask = async (): Promise<void> => {
    if (isAsking) return;
    setIsAsking(true);
    const answer = await v3api_getCustomerAgeingReport();
    setIsAsking(false);
    // An answer without a usable page means that there is no data, while no answer at all leads to
    // the offer to retry.
    const page = answer && typeof answer.data === 'string' && officeText(answer.data);
    if (page) setHtml(page);
    else if (answer) notify(texts.no_data, { tone: 'info' });
    else await offerToRetry(texts.internet_req, ask);
  };

  return {
    isAsking,
    ask,
    report: <PDFViewerModal open={html !== ''} html={html} onDismiss={() => setHtml('')} />,
  };
};
