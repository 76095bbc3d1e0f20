/*
 * Provides the `WorkingDocument` for a document that isn't saved yet. Cart rows of one type and
 * salesperson hold the lines, and the draft holds the number, header and visit. `lineEditing`
 * builds its operations on `store`, which reads and writes those cart rows. `save` turns cart and
 * draft into a stored document and then empties both, while `clear` drops them without saving.
 */
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_ORDER, BIND_TYPE_SO, EMPTY, TRANSFER_CART } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { bindPhotos, draftPhotos, uploadsOf } from '@/storage/access/uploadBindings';
import { deleteCart } from '@/storage/delete/cart';
import { among, any, eq, ne } from '@/storage/engine/conditions';
import { activeSalesperson } from '@/storage/files/companyList';
import { cartLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore } from '@/storage/schema/tables';
import { chosenCustomer, keepCustomerUnder } from './chosenCustomer';
import { alignPayment } from './companionTies';
import { completeHeader } from './completeHeader';
import { documentRecord } from './documentRecord';
import { changeDraftHeader, draftHeader, draftNumber, draftOf, forgetDraft, keptNumber } from './draft';
import { putCartLines } from './lines/cartLines';
import { createCartListObj } from './lines/createCartListObj';
import { type LineChange, type LineStore, lineEditing } from './lines/lineEditing';
import { saveWhole } from './saveWhole';
import { totalsOfLines } from './totals';
import { tryWrite } from './tryWrite';
import { bindCheckinAndOrder } from './visitDocuments';
import type { WorkingDocument } from './workingDocument';
import { writeDocument } from './writeDocument';

const SAME = ['unit_uom', 'unit_price', 'discount_1', 'discount_2', 'discount_3', 'mix_discount'] as const;

/** Whether anything outside this cart refers to the number. Then it can't be reused. */
const isSeen = (db: CompanyStore, number: string): boolean =>
  db.from('order_table').where({ order_id: number }).exists() ||
  db.from('outbox').where({ record_id: number }).exists() ||
  db
    .from('salesperson_payment')
    // Payments that earlier versions released name it only in their description.
    .where(any(eq('with_doc_id', number), eq('left_doc_id', number), eq('payment_desc', number)))
    .exists() ||
  db.from('document_draft').where({ order_id: number }).where(ne('sent_apart', null)).exists() ||
  uploadsOf(db, number).exists();

/** A document that is being entered. Its lines are in the salesperson's cart for this type. */
export const newDocument = (
  db: CompanyStore,
  type: string,
  salesperson_id = activeSalesperson(),
): WorkingDocument => {
  // Queries that start from `rows` stay within this type and salesperson, so a `cart_id` from
  // another cart finds nothing.
  const rows = db.from('order_cart_table').where({ doc_type: type, salesperson_id });
  // These are functions because the draft can change while this object is in use: after `empty`, a
  // number or customer that was read once would be out of date.
  const number = () => draftNumber(db, type, salesperson_id);
  const customer = () => chosenCustomer(db, type, ADD_ORDER, salesperson_id);
  const entered = () => draftHeader(db, type, salesperson_id);
  // A missing or unreadable `branch_id` turns into NaN, which becomes 0 here.
  const branchId = () => Number(customer().branch_id) || 0;

  const put = (changes: readonly LineChange[]): void => {
    const ids = changes.map(({ id }) => id);
    // Which lines exist has to be known before writing, because only new ones get the starting
    // values below.
    const known = new Set(
      rows
        .where(among('cart_id', ids))
        .pick('cart_id')
        .map((row) => row.cart_id),
    );
    const { cust_code } = customer();
    // The order of the spreads decides which value wins: the change overrides the starting values,
    // and `place` overrides `random_id`. A new line with id X and place Y is stored with `cart_id`
    // X and `random_id` Y. For a known line, the starting values are left out so that its remark
    // and customer aren't reset.
    const lines = changes.map(({ id, place, ...line }) => ({
      ...(!known.has(id) && { random_id: id, salesperson_remark: EMPTY, cust_code, salesperson_id }),
      ...line,
      ...(place && { random_id: place }),
      cart_id: id,
    }));
    putCartLines(db, type, lines);
  };

  const store: LineStore = {
    type,
    lines: (sort) => cartLines(db, type, salesperson_id, sort).map(createCartListObj),
    linesWith: (product_code) => rows.where({ product_code }).all().map(createCartListObj),
    sameIn: SAME,
    // Undefined if the line isn't in this cart.
    line: (cart_id) => rows.where({ cart_id }).all().map(createCartListObj)[0],
    write: (changes) => tryWrite(db, () => put(changes)),
    remove: (cart_id) =>
      tryWrite(db, () => {
        // The children are reached through the line's own row, so they have to go before it.
        rows.where({ cart_id }).linked('children').delete();
        // The count tells whether there was such a line: an unknown id gives false.
        return rows.where({ cart_id }).delete() > 0;
      }),
  };
  const editing = lineEditing(db, store);

  /** Empties the cart and resets the draft, including its customer. */
  const empty = (keepsNumber = false): void => {
    deleteCart(db, type, salesperson_id);
    forgetDraft(db, type, salesperson_id, keepsNumber);
  };

  // Builds the record without storing it. The totals are worked out from the same list of lines
  // that goes into the record, so the two agree. `random` is new on each call.
  const record: WorkingDocument['record'] = (header, order_status) => {
    const { cust_code } = customer();
    const identity = { random: String(randomId()), order_id: number(), order_status, cust_code };
    const owner = { sales_person_id: salesperson_id, log: [] };
    const lines = store.lines();
    return documentRecord({ ...identity, ...owner }, header, lines, totalsOfLines(db, type, lines));
  };

  return {
    ...store,
    ...editing,
    mode: ADD_ORDER,
    number,
    customer,
    keepCustomer: (chosen) =>
      tryWrite(db, () => keepCustomerUnder(db, salesperson_id, documentKeysOf(type, ADD_ORDER), chosen)),
    header: entered,
    changeHeader: (change) => tryWrite(db, () => changeDraftHeader(db, type, salesperson_id, change)),
    locate: (latitude, longitude) => {
      // The location is stored under the draft's number before the document exists, and `clear`
      // removes it by that number.
      const place = { order_id: number(), branch_id: branchId(), latitude, longitude };
      tryWrite(db, () => db.upsert('branch_order', { ...place, order_type: type, salesperson_id }));
    },
    record,
    // A header that is passed in is used as it is, without `completeHeader`. `makeDeliveryOrder`
    // still comes from the draft unless the second argument is given.
    save: (header = completeHeader(db, type, entered()), { makeDeliveryOrder } = entered()) =>
      saveWhole(db, header.warehouse, () => {
        const made = record(header, TRANSFER_CART);
        const saved = writeDocument(db, { ...made, type, branchId: branchId(), makeDeliveryOrder });
        // Leaving here keeps the cart and the draft, so the entry isn't lost if nothing was
        // written.
        if (!saved) return undefined;
        bindPhotos(db, salesperson_id, BIND_TYPE_SO, saved);
        // The draft must be read before `empty` forgets it.
        const { check_in_id: visit, sent_apart } = draftOf(db, type, salesperson_id) ?? {};
        if (visit) bindCheckinAndOrder(db, saved, visit);
        if (sent_apart) {
          // The mark moves to the saved document because the draft is about to go. The payment is
          // aligned after that, when the mark is already stored.
          db.upsert('order_table', { order_id: saved, sent_apart });
          alignPayment(db, saved);
        }
        // The number isn't kept, since it now belongs to the saved document.
        empty();
        return saved;
      }),
    clear: () =>
      tryWrite(db, () => {
        const order_id = keptNumber(db, type, salesperson_id) ?? EMPTY;
        // This has to be asked first, because `isSeen` also looks at the draft, which is reset
        // below. If the outbox names the number, for example, `isKnown` is true and the next
        // document gets another number.
        const isKnown = isSeen(db, order_id);
        draftPhotos(db, salesperson_id, order_id).delete();
        db.from('branch_order').where({ order_id }).delete();
        // Unused numbers are reused to avoid gaps.
        empty(!isKnown);
      }),
    // The listener is registered for the whole table, so changes in carts of other types reach it
    // too.
    onChange: (listener) => db.onChange('order_cart_table', listener),
  };
};
