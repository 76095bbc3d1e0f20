/*
 * Starts a document from a visit, after settling what happens to a cart that belongs to another
 * customer. The questions come first and can each end the process before anything is written for
 * the new document. Then one database write keeps the visit, changes the document's customer and
 * links the two by the visit's id. Only after that does the navigation restart in the cart. Stock
 * takes skip all this and open their own screen.
 */
import { readCart } from '@/cart/cartContent';
import { documentKind } from '@/cart/documentKinds';
import { saveCart } from '@/cart/saveCart';
import { abandonedSale } from '@/customers/abandonedSale';
import { tellCustomerChange } from '@/customers/linesToCheck';
import { prepareCustomerChange } from '@/documents/changeCustomer';
import { noteInDraft } from '@/documents/draft';
import { newDocument } from '@/documents/newDocument';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { countAt } from '@/fieldwork/bagCustomer';
import { STOCK_TAKE } from '@/fieldwork/roleRules';
import { visitText } from '@/fieldwork/visitTexts';
import { ADD_ORDER } from '@/foundation/constants/values';
import { askWhich } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { askWhoseItIs } from '@/navigation/askWhoseItIs';
import { restart } from '@/navigation/go';
import { sendAndTell } from '@/outbox/send';
import { Heart } from '@/startup/Heart';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** The name of the customer whose lines are in the cart, if it isn't this one. */
const otherOwner = (db: CompanyStore, type: string, customer: ChosenCustomer): string | undefined => {
  const cart = newDocument(db, type);
  const { cust_code, cust_name } = cart.customer();
  // A cart with a customer but no lines doesn't count, as nothing would be lost. With three lines
  // for customer A and a visit to B, the name of A is returned.
  const isOther = cust_code !== '' && cust_code !== customer.cust_code && cart.lines().length > 0;
  return isOther ? cust_name : undefined;
};

/** Asks what to do with cart lines that were entered for another customer. */
const askForCart = async (
  db: CompanyStore,
  type: string,
  before: string,
  { cust_name: customer }: ChosenCustomer,
): Promise<'stay' | 'change' | 'save'> => {
  const cart = readCart(db, newDocument(db, type));
  const answer = await askWhich<'stay' | 'change' | 'save'>(
    visitText('other_cart', { count: cart?.lines.length ?? 0, before, customer }),
    [
      { text: currentLanguage.language().cancel_caps, answer: 'stay', style: 'cancel' },
      { text: visitText('change'), answer: 'change' },
      { text: visitText('save_first', { before }), answer: 'save' },
    ],
  );
  // Only 'save' needs more work. If there is no cart or saving it yields no id, the answer turns
  // into 'stay', so the lines aren't given to the new customer unsaved.
  if (answer !== 'save') return answer;
  const saved = cart && (await saveCart(db, cart));
  if (saved) void sendAndTell(db, { kind: 'document', id: saved, as: 'draft' });
  return saved ? answer : 'stay';
};

/**
 * The count is kept under its own customer. If countAt returns a name, the user is told that this
 * customer's count was saved.
 */
const openBag = (db: CompanyStore, customer: ChosenCustomer): void => {
  const saved = countAt(db, activeSalesperson(), customer);
  if (saved) notifySaved(visitText('count_saved', { customer: saved }));
  restart('StockTakeBag', 'StockTakeBag');
};

/**
 * Opens a new document for the visited customer, to be transferred with the visit. `keepVisit` stores the
 * visit if needed and returns its id. Returns false if the user cancels.
 */
export const createDocument = async (
  db: CompanyStore,
  type: string,
  customer: ChosenCustomer,
  keepVisit: () => string,
): Promise<boolean> => {
  // The visit isn't kept on this path, as keepVisit is never called. The result is still true, so
  // a caller goes on as after any other document.
  if (type === STOCK_TAKE) {
    openBag(db, customer);
    return true;
  }
  const before = otherOwner(db, type, customer);
  // Compares with undefined because a customer's name may be empty, and the question is still
  // needed then.
  const answer = before === undefined ? undefined : await askForCart(db, type, before, customer);
  // After 'stay' the second question is never asked. 'change' and 'save' both go on from here, the
  // latter with the old cart already saved.
  if (answer === 'stay' || !(await askWhoseItIs(await abandonedSale(db, type), customer))) return false;
  const owner = activeSalesperson();
  const document = newDocument(db, type);
  const changeCustomer = await prepareCustomerChange(db, document);
  // The callback is synchronous, so everything that must be awaited is prepared above. keepVisit
  // runs first because the draft needs its id.
  const { checkin, unfit } = db.write(() => {
    const id = keepVisit();
    const unfit = changeCustomer(customer);
    noteInDraft(db, type, owner, { check_in_id: id });
    return { checkin: id, unfit };
  });
  setDocumentType(type);
  Heart.destroy();
  restart(documentKind(type).stacks.new, 'Cart', { checkin, ordertype: ADD_ORDER });
  if (unfit) tellCustomerChange(db, document, unfit);
  return true;
};
