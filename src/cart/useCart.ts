import { useEffect, useMemo } from 'react';
import { forgetVisit } from '@/documents/draft';
import { openDocument } from '@/documents/openDocument';
import type { OrderListObj } from '@/documents/records';
import { EVENT_SHOW_CUSTOMER_INFO } from '@/foundation/constants/events';
import { ADD_ORDER, EDIT_ORDER, NOT_EXIST, SALES } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { EventBus } from '@/foundation/state/EventBus';
import { runtime } from '@/foundation/state/flags';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { companyDBIfOpen } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { cartFields } from '@/storage/readers/productFields';
import { useStored } from '@/storage/useStored';
import { readCart } from './cartContent';
import { noteLocation } from './noteLocation';

declare module '@/navigation/params' {
  interface ScreenParams {
    Cart: {
      /** The saved document to edit. */
      order?: OrderListObj;
      /** `ADD_ORDER`: a new document, whatever else is given. */
      ordertype?: string;
      /** The visit during which the new document is made. */
      checkin?: string;
      /** The document was found while a new one was begun for its customer. */
      loadingExisting?: boolean;
    };
  }
}

const NO_FIELDS: readonly string[] = [];

/** The document in the cart, as it is stored. */
export const useCart = () => {
  const screen = useScreen<'Cart'>();
  const order = screen.getParam('ordertype') === ADD_ORDER ? undefined : screen.getParam('order');
  const documentId = order?.order_id;

  const current = useStored(currentDocumentType);
  const type = order?.doc_type || current || SALES;
  const db = companyDBIfOpen();
  const salesperson = activeSalesperson();
  // A saved document remembers what it came to when it was opened.
  const document = useMemo(
    () => db && openDocument(db, type, documentId, salesperson),
    [db, type, documentId, salesperson],
  );
  const content = useStored((stored) => document && readCart(stored, document), [document]);
  const fields = useStored(cartFields) ?? NO_FIELDS;

  const customerCode = content?.customer.cust_code;
  useOnFocus(() => {
    runtime.OrderType = documentId === undefined ? ADD_ORDER : EDIT_ORDER;
    if (document) noteLocation(document);
    return undefined;
  });

  // A cart that was left empty and is opened by itself is no longer for the visit.
  const isOfVisit = screen.getParam('checkin') !== undefined;
  const isLeft = !isOfVisit && !order && content?.lines.length === 0;
  useEffect(() => {
    if (isLeft && db) forgetVisit(db, type, salesperson);
  }, [isLeft, db, type, salesperson]);

  const hasNumber = content?.number !== '';
  useEffect(() => {
    if (!hasNumber) document?.number();
  }, [document, hasNumber]);

  useEffect(() => {
    EventBus.emit(EVENT_SHOW_CUSTOMER_INFO, customerCode || NOT_EXIST);
    return () => EventBus.emit(EVENT_SHOW_CUSTOMER_INFO, NOT_EXIST);
  }, [customerCode]);

  return { screen, type, order, content, fields };
};

export type Cart = ReturnType<typeof useCart>;
