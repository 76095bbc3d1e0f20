import { noteInDraft } from '@/documents/draft';
import { from_store } from '@/documents/loadDocument';
import type { OrderListObj } from '@/documents/records';
import { chooseBranch } from '@/documents/selfOrder/chosenBranch';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { finishOrder } from '@/documents/selfOrder/finishOrder';
import { NO, SALES } from '@/foundation/constants/values';
import { send } from '@/outbox/send';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Branch } from '@/storage/readers/ownCustomer';
import type { CompanyStore } from '@/storage/schema/tables';

/** Customers' own orders, from the cart to the server. */

interface Delivery {
  readonly branch?: Branch | null;
  readonly charge?: number;
  /** "YYYY-MM-DD" */
  readonly date?: string;
}

const finish = (db: CompanyStore, order_id: string, note: string, { branch, charge, date }: Delivery) =>
  db.write(() => {
    noteInDraft(db, SALES, activeSalesperson(), { order_id });
    if (branch) chooseBranch(db, branch);
    customerOrder(db).enter({ note, date });
    return finishOrder(db, charge);
  });

/**
 * Returns the order's number if the server accepted it, or else "0" or the code of the refusal. A pending
 * order waits for approval or payment and stays in the cart.
 */
export const transferOrderForCustomer_SelfOrder = (
  order_id: string,
  note: string,
  branch?: Branch | null,
  charge?: number,
  pending = false,
  date?: string,
): Promise<string | number> =>
  withCompanyDB<string | number>(async (db) => {
    const number = finish(db, order_id, note, { branch, charge, date });
    if (!number) return NO;
    const { isTaken, refusal } = await send(db, 'document', number, pending ? 'draft' : 'final');
    return isTaken ? number : refusal || NO;
  }, NO);

/** Converts the cart to an order for `OrderPDF` without storing it; `null` if the cart is empty. */
export const generateOrderPdfObj_SelfOrder = (
  order_id: string,
  note: string,
  branch?: Branch | null,
): Promise<OrderListObj | null> =>
  withCompanyDB<OrderListObj | null>((db) => {
    const made: OrderListObj[] = [];
    db.attempt(() => {
      const document = finish(db, order_id, note, { branch }) && from_store(db, order_id);
      if (document) made.push(document);
      return false;
    });
    return made[0] ?? null;
  }, null);
