/*
 * Gives a screen the purchase request it edits, together with the actions on it. The id is that of
 * the reopened draft or else the number in hand, and the request and its lines are read from the
 * store under that id. Actions write to the store rather than to React state; only a cleared
 * location lives in the component. While there is no number yet, the screen works on a blank
 * request with an empty id, and the first change reserves one.
 */
import { useEffect, useState } from 'react';
import { KEY_PURCHASE_REQ_ID } from '@/foundation/constants/keys';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { askToRemove } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { useScreen } from '@/navigation/useScreen';
import { useProgress } from '@/outbox/progress';
import { unlessFull } from '@/platform/unlessFull';
import { prefText } from '@/storage/access/preferenceRows';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { clearRequest, keepAsDraft } from './requestActions';
import {
  changeRequest,
  createOrGetDocument,
  createOrGetDocumentItem,
  createRandomId,
  deleteRequestLine,
  getDocumentItems,
  NO_PLACE,
  type PurchaseRequest,
  requestInHand,
} from './requestData';
import { transferRequest } from './sendRequest';

type RequestDate = 'doc_date' | 'delivery_date';

/** The purchase request being entered, or a reopened draft. */
export const usePurchaseRequest = (editedId: string | undefined) => {
  const texts = useTexts();
  const { goBack } = useScreen();
  const owner = activeSalesperson();
  const inHand = useStored((db) => prefText(db, owner, KEY_PURCHASE_REQ_ID) ?? '');
  const id = editedId ?? inHand;
  const isEditing = editedId !== undefined;
  useEffect(() => {
    // Reserving a number writes to the store, so it happens in an effect and not while rendering.
    // It runs again when the number in hand is gone, which prepares the next request.
    if (id === '') unlessFull(() => requestInHand(companyDB(), owner));
  }, [id, owner]);

  const stored = useStored(
    (db) => {
      // An undefined id gives no request at all, while an empty one gives a blank request.
      if (id === undefined) return undefined;
      const request = createOrGetDocument(db, owner, id);
      return { request, shown: getDocumentItems(db, request.items) };
    },
    [id, owner],
  );
  const request = stored?.request;
  // Clearing the location isn't stored. The next change of the request restores it.
  const [withoutPlace, setWithoutPlace] = useState<PurchaseRequest>();
  // Compares object identity, not content. Once the store read returns another request object, the
  // remembered one no longer matches and the stored location shows again, without the state being
  // reset.
  const location = withoutPlace && withoutPlace === request ? NO_PLACE : (request?.location ?? NO_PLACE);
  const isSending = useProgress('purchaseRequest', id ?? '') !== undefined;

  /** Reserves the number now if the device was full when the screen opened. */
  const numbered = () => request && { ...request, doc_id: id || requestInHand(companyDB(), owner) };
  const change = (changed: Parameters<typeof changeRequest>[2]) => {
    const changing = numbered();
    if (changing) changeRequest(companyDB(), changing, changed);
  };

  // `isComplete` needs a real location and at least one shown line. Lines whose product the phone
  // doesn't know don't count towards it, although they are sent.
  return {
    request,
    shown: stored?.shown,
    location,
    isEditing,
    isSending,
    isComplete: location.trim() !== '' && location.trim() !== NO_PLACE && Boolean(stored?.shown.length),
    setLocation: (code: string) => change({ location: code }),
    resetLocation: () => setWithoutPlace(request),
    setDate: (field: RequestDate, day: Date) => change({ [field]: getFormattedDate(day) }),
    setRemark: (doc_remark: string) => change({ doc_remark }),
    setQuantity: useLatest((product: Product, quantity: number) => {
      const changing = numbered();
      if (changing) createOrGetDocumentItem(companyDB(), changing, product, quantity);
    }),
    deleteItem: useLatest(({ product_code }: Product) => {
      // Unlike a change, a deletion reserves no number: without an id there is no line to delete.
      if (id) deleteRequestLine(companyDB(), createRandomId(id, product_code));
    }),
    transfer: async () => {
      // A reopened draft stays on the phone after it was sent; a newly entered request doesn't.
      if (request) await transferRequest(companyDB(), request.doc_id, isEditing);
    },
    draft: async () => {
      if (!request) return;
      // The draft is stored at once and sent in the background, so the notice and the way back
      // don't wait for the office.
      keepAsDraft(companyDB(), request);
      notifySaved(texts.order_saved);
      if (isEditing) goBack();
    },
    // The question names the request. If it is declined, or there is no request yet, nothing
    // changes.
    clear: async () => {
      const isMeant =
        request &&
        (await askToRemove(`${request.doc_id}\n${texts.clear_doc}`, {
          yes: texts.yes_caps,
          no: texts.cancel_caps,
        }));
      if (isMeant) clearRequest(companyDB(), request.doc_id);
    },
  };
};
