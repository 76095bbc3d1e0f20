import { useEffect } from 'react';
import type { WorkingDocument } from '@/documents/workingDocument';
import { flags, isOn } from '@/foundation/state/flags';
import { askForCustomer } from '@/navigation/askForCustomer';
import { useScreen } from '@/navigation/useScreen';
import { useTexts } from '@/widgets/useTexts';

/** Asks for a customer first if the company requires one before products are entered. */
export const useNeededCustomer = (document: WorkingDocument | undefined): void => {
  const texts = useTexts();
  const { goBack } = useScreen();
  useEffect(() => {
    if (!document || !isOn(flags.apr_cust_needed) || document.customer().cust_code) return;
    void askForCustomer(texts.must_cust, document, goBack);
  }, [document, texts, goBack]);
};
