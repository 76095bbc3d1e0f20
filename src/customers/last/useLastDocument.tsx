import { useState } from 'react';
import { openDocument } from '@/documents/openDocument';
import type { OrderListObj } from '@/documents/records';
import { EDIT_ORDER, SALES } from '@/foundation/constants/flags';
import { showAlert } from '@/foundation/helper/alerts';
import { currentDocument } from '@/foundation/state/currentDocument';
import { runtime } from '@/foundation/state/flags';
import { heldDB } from '@/storage/files/heldStore';
import { ScreenModal } from '@/widgets/ScreenModal';
import { useTexts } from '@/widgets/useTexts';
import type { ListedCustomer } from '../customerList';
import { copyLastDocument } from './copyLastDocument';
import { LastDocuments } from './LastDocuments';
import { type LastDocument, lastDocuments } from './lastDocuments';

interface LastDocumentOptions {
  /** The saved document that is being edited. */
  readonly order: OrderListObj | undefined;
  /** A new document without a customer gets that of the copied lines. */
  readonly pick: (customer: ListedCustomer) => void;
  readonly leave: () => void;
}

/** Puts what a customer bought last into the document for which the customer list was opened. */
export const useLastDocument = ({ order, pick, leave }: LastDocumentOptions) => {
  const texts = useTexts();
  const [customer, setCustomer] = useState<ListedCustomer>();

  const copy = (source: ListedCustomer, chosen?: LastDocument): void => {
    const db = heldDB();
    const last = chosen ?? lastDocuments(db, source.cust_code)[0];
    const isEdited = runtime.OrderType === EDIT_ORDER;
    const document = openDocument(db, currentDocument.doc() || SALES, isEdited ? order?.order_id : undefined);
    if (!last || !document) return;
    if (copyLastDocument(db, document, last) === 0) showAlert(texts.err_msg);
    else if (document.customer().cust_code) leave();
    else pick(source);
  };

  return {
    /** Takes the newest document. */
    copy: (source: ListedCustomer) => copy(source),
    /** Shows the last documents, to take one of them. */
    show: setCustomer,
    /** A full-screen window over the list. */
    shown: (
      <ScreenModal
        open={customer !== undefined}
        title={texts.doc_tmpl}
        onClose={() => setCustomer(undefined)}
      >
        {customer && (
          <LastDocuments
            custCode={customer.cust_code}
            onChoose={(document) => {
              setCustomer(undefined);
              copy(customer, document);
            }}
          />
        )}
      </ScreenModal>
    ),
  };
};
