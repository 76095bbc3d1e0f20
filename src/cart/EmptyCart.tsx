/*
 * Fills the cart while it has no lines, either with a hint or with an offer to open an earlier
 * document. The offer needs a new document whose customer already has a saved one of the same type
 * by the active salesperson. Accepting it checks the edit restriction, lets go of the new
 * document's customer where possible, and then opens the saved document.
 */
import { abandonedSale } from '@/customers/abandonedSale';
import { forgetChosenCustomer } from '@/documents/chosenCustomer';
import { ADD_ORDER } from '@/foundation/constants/values';
import { notify } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { lastDocumentFor } from '@/storage/readers/documents';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { useTexts } from '@/widgets/useTexts';
import type { CartContent } from './cartContent';
import { cartText } from './cartTexts';
import { openSavedAnywhere } from './saved/openSaved';

/** The number of the customer's newest saved document, which the user may want to extend instead. */
const useEarlierDocument = ({ document, customer, restrictions }: CartContent, isNew: boolean) => {
  // An empty code turns the lookup off. The condition sits in this value because useStored is a
  // hook and must run on every render.
  const cust_code = isNew && !restrictions.includes('existing_order') ? customer.cust_code : '';
  const doc_type = document.type;
  const salesperson_id = activeSalesperson();
  return useStored(
    (db) => (cust_code ? lastDocumentFor(db, { salesperson_id, cust_code, doc_type })?.order_id : undefined),
    [salesperson_id, cust_code, doc_type],
  );
};

/** Shown in place of the lines while there are none. */
export const EmptyCart = ({ cart, isNew }: { cart: CartContent; isNew: boolean }) => {
  const texts = useTexts();
  const earlier = useEarlierDocument(cart, isNew);
  // A customer with code "C7" gets the hint to search for a product; an empty code gets the one to
  // choose a customer first.
  const hint = cartText(cart.customer.cust_code ? 'empty_cart' : 'no_customer');
  if (!earlier) return <EmptyState picture="empty" text={hint} />;

  const load = async () => {
    // Checked before anything is changed, so a refused press leaves the new document's customer as
    // it was.
    if (rulesFor(cart.document.type).restrictions('order_list').includes('edit')) {
      return notify(texts.not_allowed_edit, { tone: 'info' });
    }
    const db = companyDB();
    const { type } = cart.document;
    // Money that was taken keeps its customer.
    if (!(await abandonedSale(db, type))) forgetChosenCustomer(db, type, ADD_ORDER, activeSalesperson());
    openSavedAnywhere(db, earlier);
  };
  return (
    <EmptyState
      icon="warning-amber"
      text={`${texts.existing_order}\n#${earlier}`}
      action={{ text: texts.load_order, onPress: load }}
    />
  );
};
