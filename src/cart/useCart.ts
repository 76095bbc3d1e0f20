import { useCallback, useEffect, useRef, useState } from 'react';
import type { OrderListObj } from '@/documents/records';
import { EVENT_COMPANY, EVENT_SHOW_CUSTOMER_INFO } from '@/foundation/constants/events';
import { ADD_ORDER, EDIT_ORDER, NOT_EXIST } from '@/foundation/constants/flags';
import { EventBus } from '@/foundation/state/EventBus';
import { runtime } from '@/foundation/state/flags';
import { useOnFocus, useScreen } from '@/shell/navigation/useScreen';
import { heldDB } from '@/storage/files/heldStore';
import { find_fields_for_cart } from '@/storage/readers/productFields';
import { useEvent } from '@/widgets/useEvent';
import { type CartContent, readCart } from './cartContent';
import { noteLocation } from './noteLocation';

declare module '@/shell/navigation/params' {
  interface ScreenParams {
    Cart: {
      /** The saved document to edit. */
      order?: OrderListObj;
      /** `ADD_ORDER`: a new document, whatever else is given. */
      ordertype?: string;
      /** The document was found while a new one was begun for its customer. */
      loadingExisting?: boolean;
    };
  }
}

const UNTIL_SETTLED = 1000;

/** The document in the cart, read again whenever the cart comes into view or its lines change. */
export const useCart = () => {
  const screen = useScreen<'Cart'>();
  const order = screen.getParam('ordertype') === ADD_ORDER ? undefined : screen.getParam('order');
  const documentId = order?.order_id;
  const mode = documentId === undefined ? ADD_ORDER : EDIT_ORDER;

  const last = useRef<CartContent>(undefined);
  const [{ content, isRead }, setState] = useState<{ content?: CartContent; isRead: boolean }>({
    isRead: false,
  });
  const [fields, setFields] = useState<readonly string[]>(['product_name']);
  const isInView = useRef(false);

  const reload = useCallback(() => {
    last.current = readCart(heldDB(), documentId, last.current);
    setState({ content: last.current, isRead: true });
  }, [documentId]);

  /** After it was saved, what it came to then is what it came to. */
  const reopen = () => {
    last.current = undefined;
    reload();
  };

  const customerCode = content?.customer.cust_code;
  useOnFocus(() => {
    isInView.current = true;
    runtime.OrderType = mode;
    reload();
    find_fields_for_cart().then((chosen) =>
      setFields((before) => (chosen.join() === before.join() ? before : chosen)),
    );
    if (last.current) noteLocation(last.current.document);
    return () => {
      isInView.current = false;
    };
  });

  useEffect(() => {
    EventBus.emit(EVENT_SHOW_CUSTOMER_INFO, customerCode || NOT_EXIST);
    return () => EventBus.emit(EVENT_SHOW_CUSTOMER_INFO, NOT_EXIST);
  }, [customerCode]);

  useEvent(EVENT_COMPANY, reload);

  // Others write lines too; what lies behind another screen is read when that closes.
  const document = content?.document;
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = document?.onChange(() => {
      clearTimeout(timer);
      if (isInView.current) timer = setTimeout(reload, UNTIL_SETTLED);
    });
    return () => {
      clearTimeout(timer);
      stop?.();
    };
  }, [document, reload]);

  return { screen, order, mode, content, isRead, fields, reload, reopen };
};

export type Cart = ReturnType<typeof useCart>;
