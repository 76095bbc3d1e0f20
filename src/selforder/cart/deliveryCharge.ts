import { chosenBranch } from '@/documents/selfOrder/chosenBranch';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { PREF_DELIVERY_CHARGE } from '@/foundation/constants/keys';
import { NOT_DELETED } from '@/foundation/constants/values';
import { sumAmounts } from '@/foundation/helper/moneyTexts';
import { sumQuantities } from '@/foundation/helper/numbers';
import { evaluate } from '@/products/pricing/formula';
import { v3db_getSetting } from '@/storage/access/reads';
import { asText } from '@/storage/access/toRow';
import type { Branch } from '@/storage/readers/ownCustomer';
import type { CompanyStore } from '@/storage/schema/tables';

/** Computes the delivery charge of a customer's order from the company's formulas. */

interface OrderFigures {
  readonly grandTotal: number;
  readonly itemCount: number;
  readonly totalQuantity: number;
}

const BRANCH_FIELDS = [
  'branch_code',
  'branch_name',
  'branch_area',
  'billing_state',
  'billing_postcode',
  'billing_country',
  'shipping_state',
  'shipping_postcode',
  'shipping_country',
] as const;

/**
 * `undefined` if no formula gives a number. The formula for addresses takes precedence over that for items.
 */
export const deliveryCharge = (
  formulas: unknown,
  ordered: OrderFigures,
  branch: Partial<Branch> | undefined,
): number | undefined => {
  if (ordered.itemCount === 0 || typeof formulas !== 'object' || formulas === null) return undefined;
  const { item_base, address_base } = formulas as Readonly<Record<string, unknown>>;
  const address = BRANCH_FIELDS.map((field) => [field, branch?.[field] ?? '']);
  const values = { ...ordered, ...Object.fromEntries(address) };
  return [address_base, item_base]
    .map((formula) => evaluate(asText(formula || ''), values))
    .find((charge) => charge !== undefined);
};

interface Line {
  readonly quantity: number;
  readonly sub_total: number;
}

const chargeFor = (db: CompanyStore, lines: readonly Line[]): number | undefined => {
  const ordered = {
    grandTotal: sumAmounts(lines.map((line) => line.sub_total)),
    itemCount: lines.length,
    totalQuantity: sumQuantities(lines.map((line) => line.quantity)),
  };
  return deliveryCharge(v3db_getSetting(PREF_DELIVERY_CHARGE), ordered, chosenBranch(db));
};

/** The charge for the current cart. */
export const chargeOf = (db: CompanyStore): number | undefined => chargeFor(db, customerOrder(db).lines());

/** The charge for a finished order, if it is delivered to the branch that is chosen now. */
export const chargeOfOrder = (db: CompanyStore, order_id: string): number | undefined =>
  chargeFor(db, db.from('order_item_table').where({ order_id, status: NOT_DELETED }).all());
