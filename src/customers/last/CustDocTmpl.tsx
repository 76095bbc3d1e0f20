/*
 * Takes the customer from the screen's parameters and lists the latest documents without a way to
 * copy them.
 */
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { useTexts } from '@/widgets/useTexts';
import { LastDocuments } from './LastDocuments';

declare module '@/navigation/params' {
  interface ScreenParams {
    CustDocTmpl: { customer: { readonly cust_code: string } };
  }
}

/** A customer's latest documents, read-only. */
export const CustDocTmpl = () => {
  const { getParam } = useScreen<'CustDocTmpl'>();
  const custCode = getParam('customer')?.cust_code ?? '';
  useHeader({ title: useTexts().doc_tmpl });
  // The key remounts the list for another customer, which forgets the documents that were closed.
  return <LastDocuments key={custCode} custCode={custCode} />;
};
