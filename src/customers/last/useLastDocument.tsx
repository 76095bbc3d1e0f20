import { type ReactNode, useRef, useState } from 'react';
import type { WorkingDocument } from '@/documents/workingDocument';
import { notify, tell } from '@/foundation/messages';
import { useOnFocus } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useTexts } from '@/widgets/useTexts';
import type { ListedCustomer } from '../customerList';
import { customerText } from '../customerTexts';
import { tellLinesToCheck } from '../linesToCheck';
import { copyLastDocument } from './copyLastDocument';
import { LastDocuments } from './LastDocuments';
import { type LastDocument, lastDocuments } from './lastDocuments';

interface LastDocumentOptions {
  /** The document that opened the list. */
  readonly openDocument: () => WorkingDocument | undefined;
  /** If the document has no customer yet, chooses that of the copied lines, then adds them. */
  readonly pick: (customer: ListedCustomer, addLines: () => boolean) => void;
  readonly leave: () => void;
}

/** Copies a customer's earlier purchases into the document that opened the customer list. */
export const useLastDocument = ({ openDocument, pick, leave }: LastDocumentOptions) => {
  const texts = useTexts();
  const [customer, setCustomer] = useState<ListedCustomer>();

  // Prevents a second tap from copying the lines again while the list closes.
  const isCopied = useRef(false);
  useOnFocus(() => {
    isCopied.current = false;
  });

  const copy = (source: ListedCustomer, chosen?: LastDocument): void => {
    if (isCopied.current) return;
    const db = companyDB();
    const last = chosen ?? lastDocuments(db, source.cust_code)[0];
    if (!last) {
      notify(customerText('nothing_bought'), { tone: 'info' });
      return;
    }
    const document = openDocument();
    if (!document) return;
    if (!document.customer().cust_code) {
      pick(source, () => copyLastDocument(db, document, last).added > 0);
      return;
    }
    const { added, returned } = copyLastDocument(db, document, last);
    isCopied.current = added > 0;
    if (added === 0) return void tell(returned > 0 ? customerText('all_returned') : texts.err_msg);
    leave();
    void tellLinesToCheck(db, document);
  };

  const close = () => setCustomer(undefined);
  return {
    /** Copies the newest document. */
    copy: (source: ListedCustomer) => copy(source),
    /** Shows the latest documents to choose one. */
    show: setCustomer,
    isOpen: customer !== undefined,
    close,
    /**
     * Stays open until the list closes. Phones can't open a modal while another one closes, so the branches
     * are shown in `over`.
     */
    window: (over: ReactNode) =>
      customer && (
        <ScreenModal open title={texts.doc_tmpl} onClose={close}>
          <LastDocuments custCode={customer.cust_code} onChoose={(document) => copy(customer, document)} />
          {over}
        </ScreenModal>
      ),
  };
};
