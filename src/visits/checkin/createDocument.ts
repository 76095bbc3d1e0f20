import { documentKind } from '@/cart/documentKinds';
import { keepCustomerUnder } from '@/documents/chosenCustomer';
import { noteVisit } from '@/documents/draft';
import { newDocument } from '@/documents/newDocument';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_ORDER } from '@/foundation/constants/values';
import { customAlert } from '@/foundation/helper/alerts';
import { currentDocument } from '@/foundation/state/currentDocument';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { notify } from '@/foundation/state/notices';
import { restart } from '@/shell/navigation/go';
import { Heart } from '@/shell/settings/Heart';
import { countAt } from '@/stock/stocktake/bagCustomer';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { STOCK_TAKE } from '../session/roleRules';
import { visitText } from '../visitTexts';

/** Lines of another customer keep his prices: nobody gets them unasked. */
const mayTakeCart = async (db: CompanyStore, type: string, customer: ChosenCustomer): Promise<boolean> => {
  const cart = newDocument(db, type);
  const before = cart.customer();
  const count = cart.lines().length;
  if (count === 0 || !before.cust_code || before.cust_code === customer.cust_code) return true;
  const names = { count, before: before.cust_name, customer: customer.cust_name };
  return customAlert<boolean>(visitText('other_cart', names), [
    { text: currentLanguage.language().cancel_caps, answer: false, style: 'cancel' },
    { text: visitText('change'), answer: true },
  ]);
};

const openBag = (db: CompanyStore, customer: ChosenCustomer): void => {
  const saved = countAt(db, activeSalesperson(), customer);
  if (saved) notify({ tone: 'good', text: visitText('count_saved', { customer: saved }) });
  restart('StockTakeBag', 'StockTakeBag');
};

/**
 * Opens a new document for the customer who is visited; it goes to the office with the visit. `keepVisit` stores
 * the visit, if that has yet to be done, and answers its id. False: the user would rather not.
 */
export const createDocument = async (
  db: CompanyStore,
  type: string,
  customer: ChosenCustomer,
  keepVisit: () => string,
): Promise<boolean> => {
  if (type === STOCK_TAKE) {
    openBag(db, customer);
    return true;
  }
  if (!(await mayTakeCart(db, type, customer))) return false;
  const owner = activeSalesperson();
  const checkin = db.write(() => {
    const id = keepVisit();
    keepCustomerUnder(db, owner, documentKeysOf(type, ADD_ORDER), customer);
    noteVisit(db, type, owner, id);
    return id;
  });
  currentDocument._currentDoc(type);
  Heart.destroy();
  restart(documentKind(type).stacks.new, 'Cart', { checkin, ordertype: ADD_ORDER });
  return true;
};
