import { useEffect, useMemo } from 'react';
import { forgetVisit } from '@/documents/draft';
import { openDocument } from '@/documents/openDocument';
import type { SavedHeader } from '@/documents/records';
import { ADD_ORDER, EDIT_ORDER, SALES } from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { runtime } from '@/foundation/state/flags';
import { useCustomerShortcut } from '@/navigation/useCustomerShortcut';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { unlessFull } from '@/platform/unlessFull';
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
      order?: SavedHeader;
      /** `ADD_ORDER` starts a new document and ignores `order`. */
      ordertype?: string;
      /** The visit during which the new document is created. */
      checkin?: string;
      /** Whether the saved document was opened from outside the list of saved documents. */
      loadingExisting?: boolean;
    };
  }
}

const NO_FIELDS: readonly string[] = [];

/** The stored document in the cart, kept up to date. */
export const useCart = () => {
  const screen = useScreen<'Cart'>();
  const order = screen.getParam('ordertype') === ADD_ORDER ? undefined : screen.getParam('order');
  const documentId = order?.order_id;

  const current = useStored(currentDocumentType);
  const type = order?.doc_type || current || SALES;
  const db = companyDBIfOpen();
  const salesperson = activeSalesperson();
  // Memoized, because a saved document remembers its total from when it was opened.
  const document = useMemo(
    () => db && openDocument(db, type, documentId, salesperson),
    [db, type, documentId, salesperson],
  );
  const content = useStored((stored) => document && readCart(stored, document), [document]);
  const fields = useStored(cartFields) ?? NO_FIELDS;

  useCustomerShortcut(content?.customer.cust_code);
  useOnFocus(() => {
    runtime.OrderType = documentId === undefined ? ADD_ORDER : EDIT_ORDER;
    if (document) noteLocation(document);
    return undefined;
  });

  // An empty cart that is opened outside a visit no longer belongs to the earlier visit.
  const isOfVisit = screen.getParam('checkin') !== undefined;
  const isLeft = !isOfVisit && !order && content?.lines.length === 0;
  useEffect(() => {
    if (isLeft && db) forgetVisit(db, type, salesperson);
  }, [isLeft, db, type, salesperson]);

  // Tried again after each change, since a full device can't store a number.
  useEffect(() => {
    if (content?.number === '') unlessFull(content.document.number);
  }, [content]);

  return { screen, type, order, content, fields };
};

export type Cart = ReturnType<typeof useCart>;
