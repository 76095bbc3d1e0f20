import { useEffect, useState } from 'react';
import { forgetChosenCustomer } from '@/documents/chosenCustomer';
import { doWeHaveOrderForThisCustomer } from '@/documents/documentCalls';
import type { OrderListObj } from '@/documents/records';
import { ADD_ORDER } from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { listOf } from '@/foundation/state/flags';
import { MessageBox } from '@/foundation/state/MessageBox';
import { activeSalesperson } from '@/storage/files/companyList';
import { heldDB } from '@/storage/files/heldStore';
import { EmptyState } from '@/widgets/EmptyState';
import { useTexts } from '@/widgets/useTexts';
import type { CartContent } from './cartContent';
import { cartText } from './cartTexts';
import { openSavedAnywhere } from './saved/openSaved';

/** The newest saved document for the customer who was just chosen: he may only want to add to it. */
const useEarlierDocument = ({ document, customer, restrictions }: CartContent, isNew: boolean) => {
  const custCode = isNew && !restrictions.includes('existing_order') ? customer.cust_code : '';
  const [found, setFound] = useState<OrderListObj>();
  useEffect(() => {
    setFound(undefined);
    if (!custCode) return;
    let isCurrent = true;
    doWeHaveOrderForThisCustomer().then((order) => {
      if (isCurrent) setFound(order);
    });
    return () => {
      isCurrent = false;
    };
  }, [custCode]);
  return { found, type: document.type };
};

/** In place of the lines while there are none. */
export const EmptyCart = ({ cart, isNew }: { cart: CartContent; isNew: boolean }) => {
  const texts = useTexts();
  const { found, type } = useEarlierDocument(cart, isNew);
  const hint = cartText(cart.customer.cust_code ? 'empty_cart' : 'no_customer');
  if (!found) return <EmptyState picture="empty" text={hint} />;

  const load = () => {
    if (listOf(currentDocument.restrictions('order_list', true)).includes('edit')) {
      return MessageBox.show(texts.not_allowed_edit, 'warning');
    }
    const db = heldDB();
    forgetChosenCustomer(db, type, ADD_ORDER, activeSalesperson());
    openSavedAnywhere(db, found.order_id);
  };
  return (
    <EmptyState
      icon="warning-amber"
      text={`${texts.existing_order}\n#${found.order_id}`}
      action={{ text: texts.load_order, onPress: load }}
    />
  );
};
