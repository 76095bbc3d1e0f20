import { CHOICE, visitMode } from '@/fieldwork/visitKeys';
import { bundleKeysOf, type DocumentKeys, documentKeysOf } from '@/foundation/constants/documentKeys';
import {
  ADD_BUNDLE,
  ADD_ORDER,
  EDIT_BUNDLE,
  EDIT_ORDER,
  EMPTY,
  FROM_OUTSTANDING_SO,
  FROM_PAYMENT,
  SELECTINGCUSTOMER_FROM_BUNDLE,
  SELECTINGCUSTOMER_FROM_CART,
  SELECTINGCUSTOMER_FROM_CHECK_IN,
  SELECTINGCUSTOMER_FROM_STOCKTAKE,
} from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { runtime } from '@/foundation/state/flags';
import type { ListedCustomer } from './customerList';

/** Who opens the customer list, and what each of them gets of the customer that is picked. */

type CallerName =
  | 'cart'
  | 'visit'
  | 'bundle'
  | 'stockTake'
  | 'payment'
  | 'outstandingOrders'
  /** The menu: the list is there to look customers up. */
  | 'menu';

export interface Caller {
  readonly name: CallerName;
  /** The preferences that the choice is stored in. Callers without them aren't asked for a branch. */
  readonly keys?: () => DocumentKeys;
  /** What `onGoBack` gets. */
  readonly answer?: (customer: ListedCustomer) => object;
  /** The customer is needed to go on: the cursor waits in the search, and rows offer to take an order. */
  readonly isUrgent?: boolean;
  /** The company's filter for it; without one that of the document type. */
  readonly filter?: string;
}

const orderType = () => (runtime.OrderType === EDIT_ORDER ? EDIT_ORDER : ADD_ORDER);

const nameAndCode = ({ cust_company_name, cust_code }: ListedCustomer) => ({
  cust_name: cust_company_name,
  cust_code,
});

const bundleOrder = (bundleType: string): Caller => ({
  name: 'bundle',
  keys: () => bundleKeysOf(bundleType),
  answer: () => ({ bundleType }),
  isUrgent: true,
});

const menu: Caller = { name: 'menu' };

const callers: { readonly [token: string]: Caller } = {
  [SELECTINGCUSTOMER_FROM_CART]: {
    name: 'cart',
    keys: () => documentKeysOf(currentDocument.doc() ?? EMPTY, orderType()),
    answer: () => ({ orderType: orderType() }),
    isUrgent: true,
  },
  [SELECTINGCUSTOMER_FROM_CHECK_IN]: {
    name: 'visit',
    keys: () => CHOICE[visitMode()].customer,
    answer: () => ({ checkInType: visitMode() }),
    isUrgent: true,
    filter: 'checkin',
  },
  [SELECTINGCUSTOMER_FROM_BUNDLE]: bundleOrder(ADD_BUNDLE),
  [EDIT_BUNDLE]: bundleOrder(EDIT_BUNDLE),
  [SELECTINGCUSTOMER_FROM_STOCKTAKE]: { name: 'stockTake', answer: nameAndCode },
  [FROM_PAYMENT]: { name: 'payment', answer: nameAndCode, filter: 'payment' },
  [FROM_OUTSTANDING_SO]: { name: 'outstandingOrders', answer: nameAndCode, isUrgent: true },
};

/** Found by the route, else by the redirection; the order of bundles that is changed, by its type. */
export const callerOf = (
  from: string | undefined,
  redirection: string | null,
  bundleType?: string,
): Caller => {
  const isSavedBundle = from === SELECTINGCUSTOMER_FROM_BUNDLE && bundleType === EDIT_BUNDLE;
  return callers[isSavedBundle ? EDIT_BUNDLE : (from ?? EMPTY)] ?? callers[redirection ?? EMPTY] ?? menu;
};
