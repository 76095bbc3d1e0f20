import { keepBranch } from '@/documents/branchOrders';
import { bundleLines } from '@/documents/bundles/bundleLines';
import { storeBundleOrder } from '@/documents/bundles/bundleOrders';
import { pickedBundles } from '@/documents/bundles/pickedBundles';
import { customerUnder } from '@/documents/chosenCustomer';
import { completeHeader } from '@/documents/completeHeader';
import { changeDraftHeader, draftHeader, forgetDraft, keptNumber } from '@/documents/draft';
import { enteredColumns } from '@/documents/enteredHeader';
import { savedDocument } from '@/documents/savedDocument';
import { saveWhole } from '@/documents/saveWhole';
import { totalsOfLines } from '@/documents/totals';
import { tryWrite } from '@/documents/tryWrite';
import { leaveOtherVisits } from '@/documents/visitDocuments';
import type {
  ChosenCustomer,
  DocumentHeader,
  EnteredHeader,
  WorkingDocument,
} from '@/documents/workingDocument';
import { bundleKeysOf } from '@/foundation/constants/documentKeys';
import {
  ADD_BUNDLE,
  BUNDLE_DRAFT,
  EDIT_BUNDLE,
  EMPTY,
  SALES,
  TRANSFER_CART,
} from '@/foundation/constants/values';
import { toLocalDateTime } from '@/foundation/helper/dates';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { randomId } from '@/foundation/helper/ids';
import { sumQuantities } from '@/foundation/helper/numbers';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { removeKeys } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The bundle order being entered: either a new one or a saved one. */
export interface BundleOrder {
  readonly bundleType: string;
  /** Empty for a new order. */
  readonly order_id: string;
}

/** Without a number, refers to the new order. */
export const bundleOrderOf = (order_id = EMPTY): BundleOrder => ({
  bundleType: order_id ? EDIT_BUNDLE : ADD_BUNDLE,
  order_id,
});

type HeaderStore = Pick<WorkingDocument, 'type' | 'hasBundles' | 'header' | 'changeHeader'>;

/** Reads and stores the order's header fields. Changes are stored at once. */
export const headerStore = (db: CompanyStore, { order_id }: BundleOrder): HeaderStore =>
  savedDocument(db, order_id) ?? {
    type: SALES,
    hasBundles: true,
    header: () => draftHeader(db, BUNDLE_DRAFT, activeSalesperson()),
    changeHeader: (entered) =>
      tryWrite(db, () => changeDraftHeader(db, BUNDLE_DRAFT, activeSalesperson(), entered)),
  };

type Bundle = Row<'bundle_event_cart'>;

interface BundleGroup {
  readonly name: string;
  readonly parent: readonly Bundle[];
}

/** Groups bundles by event, in the order in which the events first appear. */
const byEvent = (bundles: readonly Bundle[]): BundleGroup[] =>
  [...new Set(bundles.map(({ e_name }) => e_name))].map((name) => ({
    name: name ?? EMPTY,
    parent: bundles.filter(({ e_name }) => e_name === name),
  }));

export const bundleCustomer = (db: CompanyStore, { bundleType }: BundleOrder): ChosenCustomer =>
  customerUnder(db, activeSalesperson(), bundleKeysOf(bundleType));

/** Stores the chosen customer and branch in the saved order, which can be sent without saving it again. */
export const keepChosenCustomer = (db: CompanyStore, order: BundleOrder): void => {
  savedDocument(db, order.order_id)?.keepCustomer(bundleCustomer(db, order));
};

/** The data of the bundle cart. */
export interface BundleCart {
  readonly order: BundleOrder;
  readonly groups: readonly BundleGroup[];
  readonly customer: ChosenCustomer;
  readonly note: string;
  readonly count: number;
  readonly quantity: number;
  /** Without free goods. */
  readonly amount: number;
}

const headerOf = (db: CompanyStore, order: BundleOrder): DocumentHeader =>
  completeHeader(db, SALES, headerStore(db, order).header());

/** Returns null if the saved order no longer exists. */
export const readBundleCart = (db: CompanyStore, order: BundleOrder): BundleCart | null => {
  const { order_id } = order;
  if (order_id && !db.get('order_table', order_id)) return null;
  const bundles = pickedBundles(db, order_id);
  const lines = bundleLines({ order_id, event_items: bundles });
  return {
    order,
    groups: byEvent(bundles),
    customer: bundleCustomer(db, order),
    note: headerOf(db, order).order_delivery_note ?? EMPTY,
    count: lines.length,
    quantity: sumQuantities(lines.map((line) => line.quantity)),
    amount: totalsOfLines(db, SALES, lines).grand_total,
  };
};

const NEW_ORDER = {
  order_status: TRANSFER_CART,
  order_reference: EMPTY,
  discount_method: 'MoneyDiscountType',
  total_discount: 0,
  doc_type: SALES,
  has_event_items: true,
} as const;

/** Clears the selected customer and, for a new order, its header fields. */
export const forgetBundleOrder = (db: CompanyStore, { bundleType, order_id }: BundleOrder): void => {
  removeKeys(db, activeSalesperson(), bundleKeysOf(bundleType));
  if (!order_id) forgetDraft(db, BUNDLE_DRAFT, activeSalesperson());
};

/** Saves the order with its bundles and customer. Returns its number, or undefined on failure. */
export const saveBundleOrder = (
  db: CompanyStore,
  { order, groups, customer }: BundleCart,
): Promise<string | undefined> =>
  saveWhole(db, null, () => {
    const header = headerOf(db, order);
    const isNew = order.order_id === EMPTY;
    const salesperson_id = activeSalesperson();
    // A number is kept only if the order was sent before, but could not be stored.
    const kept = isNew ? keptNumber(db, BUNDLE_DRAFT, salesperson_id) : order.order_id;
    const order_id = kept ?? takeDocumentId(db, salesperson_id, SALES);
    const dateText = (date: string | null) => getFormattedDateTime(toLocalDateTime(date ?? EMPTY), !isNew);
    const entered: Partial<EnteredHeader> = {
      ...header,
      order_date: dateText(header.order_date),
      order_delivery_date: dateText(header.order_delivery_date),
      // The back office doesn't accept a separate warehouse for bundles.
      warehouse: null,
    };
    storeBundleOrder(
      db,
      {
        ...(isNew && { ...NEW_ORDER, random_id: String(randomId()), salesperson_id }),
        ...enteredColumns(db, entered),
        order_id,
        cust_code: customer.cust_code,
        updated_at: new Date(),
      },
      groups.flatMap(({ parent }) => parent.map(({ random_id }) => random_id)),
    );
    const branch_id = Number(customer.branch_id) || 0;
    leaveOtherVisits(db, order_id);
    keepBranch(db, { order_id, order_type: SALES, salesperson_id, branch_id }, false);
    forgetBundleOrder(db, order);
    return order_id;
  });
