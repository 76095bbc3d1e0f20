import { type ReactNode, useRef, useState } from 'react';
import { openCurrentDocument } from '@/documents/openDocument';
import type { OrderListObj } from '@/documents/records';
import { EDIT_ORDER } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { runtime } from '@/foundation/state/flags';
import { useOnFocus } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useTexts } from '@/widgets/useTexts';
import type { ListedCustomer } from '../customerList';
import { copyLastDocument } from './copyLastDocument';
import { LastDocuments } from './LastDocuments';
import { type LastDocument, lastDocuments } from './lastDocuments';

interface LastDocumentOptions {
  /** The saved document that is being edited. */
  readonly order: OrderListObj | undefined;
  /** A new document without a customer gets that of the copied lines, and the lines with him. */
  readonly pick: (customer: ListedCustomer, addLines: () => boolean) => void;
  readonly leave: () => void;
}

/** Puts what a customer bought last into the document for which the customer list was opened. */
export const useLastDocument = ({ order, pick, leave }: LastDocumentOptions) => {
  const texts = useTexts();
  const [customer, setCustomer] = useState<ListedCustomer>();

  // A second tap while the list closes must not bring the lines twice.
  const isCopied = useRef(false);
  useOnFocus(() => {
    isCopied.current = false;
  });

  const copy = (source: ListedCustomer, chosen?: LastDocument): void => {
    if (isCopied.current) return;
    const db = companyDB();
    const last = chosen ?? lastDocuments(db, source.cust_code)[0];
    const isEdited = runtime.OrderType === EDIT_ORDER;
    const document = openCurrentDocument(isEdited ? order?.order_id : undefined);
    if (!last || !document) return;
    const addLines = () => copyLastDocument(db, document, last) > 0;
    if (!document.customer().cust_code) {
      pick(source, addLines);
      return;
    }
    isCopied.current = addLines();
    if (isCopied.current) leave();
    else tell(texts.err_msg);
  };

  const close = () => setCustomer(undefined);
  return {
    /** Takes the newest document. */
    copy: (source: ListedCustomer) => copy(source),
    /** Shows the last documents, to take one of them. */
    show: setCustomer,
    isOpen: customer !== undefined,
    close,
    /** Stays open until the list closes: a phone opens no window, such as the branches `over` it, while another closes. */
    window: (over: ReactNode) =>
      customer && (
        <ScreenModal open title={texts.doc_tmpl} onClose={close}>
          <LastDocuments custCode={customer.cust_code} onChoose={(document) => copy(customer, document)} />
          {over}
        </ScreenModal>
      ),
  };
};
