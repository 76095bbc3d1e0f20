import { enteredNewPayment } from '@/collections/payments/paymentDraft';
import { openCurrentDocument } from '@/documents/openDocument';
import type { SavedHeader } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { askForTask } from '@/fieldwork/askForTask';
import { enteredCounts } from '@/fieldwork/bagCustomer';
import { enteredVisit } from '@/fieldwork/enteredVisit';
import { readVisit } from '@/fieldwork/visit';
import { CHOICE, type VisitMode, visitMode } from '@/fieldwork/visitKeys';
import { bundleKeysOf, type DocumentKeys, documentKeysOf } from '@/foundation/constants/documentKeys';
import {
  ADD_BUNDLE,
  ADD_ORDER,
  EDIT_BUNDLE,
  EDIT_CHECK_IN,
  EDIT_ORDER,
  EMPTY,
  FROM_OUTSTANDING_SO,
  FROM_PAYMENT,
  FROM_SAVED_PAYMENT,
  SELECTINGCUSTOMER_FROM_BUNDLE,
  SELECTINGCUSTOMER_FROM_CART,
  SELECTINGCUSTOMER_FROM_CHECK_IN,
  SELECTINGCUSTOMER_FROM_STOCKTAKE,
} from '@/foundation/constants/values';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { runtime } from '@/foundation/state/flags';
import type { Entered } from '@/navigation/askWhoseItIs';
import type { CompanyStore } from '@/storage/schema/tables';
import { abandonedBundles, abandonedSale } from './abandonedSale';
import type { ListedCustomer } from './customerList';
import { type CustomerPick, chosenSchedule } from './customerPick';

/** The screens that open the customer list, and the result that each of them gets. */

interface PickedCustomer {
  readonly cust_code: string;
  readonly cust_name: string;
}

/** The argument of `onGoBack`, by the caller's `from`. */
interface Answers {
  readonly [SELECTINGCUSTOMER_FROM_CART]: { readonly orderType: string };
  readonly [SELECTINGCUSTOMER_FROM_CHECK_IN]: { readonly checkInType: VisitMode };
  readonly [SELECTINGCUSTOMER_FROM_BUNDLE]: { readonly bundleType: string };
  readonly [SELECTINGCUSTOMER_FROM_STOCKTAKE]: PickedCustomer;
  readonly [FROM_PAYMENT]: PickedCustomer;
  readonly [FROM_SAVED_PAYMENT]: PickedCustomer;
  readonly [FROM_OUTSTANDING_SO]: PickedCustomer;
}

type CallerToken = keyof Answers;

/** The route parameters of a caller that waits for a customer. */
export type Asked =
  | {
      [From in CallerToken]: { readonly from: From; readonly onGoBack?: (answer: Answers[From]) => void };
    }[CallerToken]
  | { readonly from?: undefined; readonly onGoBack?: undefined };

type CallerName =
  | 'cart'
  | 'visit'
  | 'bundle'
  | 'stockTake'
  | 'payment'
  | 'outstandingOrders'
  /** Opened from the menu, to look up customers. */
  | 'menu';

export interface Caller<Answer = Answers[CallerToken]> {
  readonly name: CallerName;
  /** The preferences where the choice is stored. Without them, no branch is needed. */
  readonly keys?: () => DocumentKeys;
  readonly answer?: (customer: ListedCustomer) => Answer;
  /**
   * The caller can't continue without a customer: the search gets the focus, and rows have a button to take
   * an order.
   */
  readonly isUrgent?: boolean;
  /** The company's filter for this caller; defaults to that of the document type. */
  readonly filter?: string;
  /** The document that gets the customer. `order` is the saved one that is being edited. */
  readonly document?: (order: SavedHeader | undefined) => WorkingDocument | undefined;
  /** What was entered there, if only the user knows whether it is also meant for another customer. */
  readonly entered?: (db: CompanyStore) => Entered | undefined | Promise<Entered | undefined>;
  /** Asks if only the user knows whether what was entered is also meant for another schedule of the customer. */
  readonly askForSchedule?: (db: CompanyStore, pick: CustomerPick) => ReturnType<typeof askForTask>;
}

const orderType = () => (runtime.OrderType === EDIT_ORDER ? EDIT_ORDER : ADD_ORDER);

const nameAndCode = ({ cust_company_name, cust_code }: ListedCustomer): PickedCustomer => ({
  cust_name: cust_company_name ?? EMPTY,
  cust_code,
});

const bundleOrder = (bundleType: string): Caller<{ readonly bundleType: string }> => ({
  name: 'bundle',
  keys: () => bundleKeysOf(bundleType),
  answer: () => ({ bundleType }),
  isUrgent: true,
});

const savedBundle = bundleOrder(EDIT_BUNDLE);

const savedPayment: Caller<PickedCustomer> = { name: 'payment', answer: nameAndCode, filter: 'payment' };

const menu: Caller = { name: 'menu' };

const callers: { readonly [From in CallerToken]: Caller<Answers[From]> } = {
  [SELECTINGCUSTOMER_FROM_CART]: {
    name: 'cart',
    keys: () => documentKeysOf(currentDocumentType() ?? EMPTY, orderType()),
    answer: () => ({ orderType: orderType() }),
    isUrgent: true,
    document: (order) => openCurrentDocument(orderType() === EDIT_ORDER ? order?.order_id : undefined),
    entered: (db) => (orderType() === ADD_ORDER ? abandonedSale(db, currentDocumentType()) : undefined),
  },
  [SELECTINGCUSTOMER_FROM_CHECK_IN]: {
    name: 'visit',
    keys: () => CHOICE[visitMode()].customer,
    answer: () => ({ checkInType: visitMode() }),
    isUrgent: true,
    filter: 'checkin',
    // Another customer of a saved visit is a correction.
    entered: (db) => (visitMode() === EDIT_CHECK_IN ? undefined : enteredVisit(db)),
    askForSchedule: async (db, pick) =>
      visitMode() === EDIT_CHECK_IN
        ? 'go on'
        : askForTask(readVisit(db), pick.customer.cust_code, { job: chosenSchedule(pick) }),
  },
  [SELECTINGCUSTOMER_FROM_BUNDLE]: { ...bundleOrder(ADD_BUNDLE), entered: abandonedBundles },
  [SELECTINGCUSTOMER_FROM_STOCKTAKE]: {
    name: 'stockTake',
    answer: nameAndCode,
    entered: enteredCounts,
  },
  [FROM_PAYMENT]: { ...savedPayment, entered: enteredNewPayment },
  [FROM_SAVED_PAYMENT]: savedPayment,
  [FROM_OUTSTANDING_SO]: { name: 'outstandingOrders', answer: nameAndCode, isUrgent: true },
};

export const isCaller = (token: string | null | undefined): token is CallerToken =>
  Object.hasOwn(callers, token ?? EMPTY);

/**
 * Finds the caller by the route parameter, or by the redirection. `bundleType` distinguishes new and saved
 * orders of bundles.
 */
export const callerOf = (
  from: string | undefined,
  redirection: string | null,
  bundleType?: string,
): Caller => {
  if (from === SELECTINGCUSTOMER_FROM_BUNDLE && bundleType === EDIT_BUNDLE) return savedBundle;
  const token = [from, redirection].find(isCaller);
  return token ? callers[token] : menu;
};
