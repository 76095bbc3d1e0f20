/*
 * Shows a customer's last documents in a modal and hands the chosen one to the caller. It keeps no
 * state: choosing a document doesn't close the modal here, so the caller must change
 * `willModalOpen`.
 */
import { LastDocuments } from '@/customers/last/LastDocuments';
import type { LastDocument } from '@/customers/last/lastDocuments';
import type { Texts } from '@/foundation/texts/UiTexts';
import { ScreenModal } from '@/widgets/ScreenModal';

interface CustDocTmplModalProps {
  willModalOpen: boolean;
  onBackClick: () => void;
  onDocument: (document: LastDocument) => void;
  lang: Texts;
  customer: { readonly cust_code: string };
}

/** Selects one of a customer's last documents. */
export const CustDocTmplModal = (props: CustDocTmplModalProps) => (
  <ScreenModal open={props.willModalOpen} title={props.lang.doc_tmpl} onClose={props.onBackClick}>
    <LastDocuments custCode={props.customer.cust_code} onChoose={props.onDocument} />
  </ScreenModal>
);
