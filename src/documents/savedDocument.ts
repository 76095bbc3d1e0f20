/*
 * Opens a document that is already stored and lets it be edited in place, so changes go to the
 * tables at once. Line edits pass from `lineEditing` through `store.write` to `put`, which works
 * out the rows. `change` surrounds these writes with a new `updated_at` and `renewMadeFrom`. The
 * header is read again whenever it is needed, while `opened` keeps its state from the start.
 * `save` finally builds a record from the stored header and lines and writes it through
 * `saveWhole`.
 */
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { EVENT_CART_COUNT } from '@/foundation/constants/events';
import { BIND_TYPE_SO, EDIT_ORDER, EMPTY, NOT_DELETED, TRANSFER_CART } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { EventBus } from '@/foundation/state/EventBus';
import { among } from '@/storage/engine/conditions';
import { activeSalesperson } from '@/storage/files/companyList';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { branchOfDocument, keepBranch } from './branchOrders';
import { forgetChosenCustomer, keepCustomerUnder } from './chosenCustomer';
import { completeHeader } from './completeHeader';
import { documentRecord } from './documentRecord';
import { ENTERED, enteredColumns, enteredHeader } from './enteredHeader';
import { createCartListObj } from './lines/createCartListObj';
import { markLineDeleted, mayBeAtServer, putLines } from './lines/documentLines';
import { hasMembers } from './lines/lineAmount';
import { type LineChange, type LineStore, lineEditing, withoutMissing } from './lines/lineEditing';
import { newLineId } from './lines/lineIds';
import type { LineFields, OrderItemObj } from './records';
import { renewMadeFrom } from './referenceDocuments';
import { saveWhole } from './saveWhole';
import { totalsOfLines } from './totals';
import { tryWrite } from './tryWrite';
import { bindCheckinAndOrder, leaveOtherVisits } from './visitDocuments';
import type { ChosenCustomer, WorkingDocument } from './workingDocument';
import { writeDocument } from './writeDocument';

type Line = Row<'order_item_table'>;

/**
 * Returns the line's log with this change, or `undefined` if nothing relevant changed. Lines with members
 * have no log.
 */
const logOf = (before: Line, line: Partial<Pick<Line, 'quantity' | 'unit_uom' | 'sub_total'>>) => {
  const { order_id, quantity, unit_uom, sub_total, status } = before;
  // Values that the change leaves out keep their stored value through the spread. If quantity 2
  // with `sub_total` 10 becomes 5 with 25, the entry holds 2 and 10 beside the new 5 and 25.
  const now = { quantity, unit_uom, sub_total, ...line };
  const isSame = now.quantity === quantity && now.unit_uom === unit_uom && now.sub_total === sub_total;
  if (isSame || hasMembers(before)) return undefined;
  const change = {
    random_id: String(randomId()),
    order_id,
    quantity,
    new_quantity: now.quantity,
    unit_uom,
    new_unit_uom: now.unit_uom,
    sub_total,
    new_sub_total: now.sub_total,
    status,
  };
  // Earlier entries shrink to their `random_id`, so only the newest one carries values: a third
  // change gives two bare ids and one full entry.
  return [...before.log.map(({ random_id }) => ({ random_id })), change];
};

/** Returned and exchanged goods can be in the credit note, and others are in the sale. */
const movesToOtherDocument = (before: Line, line: LineFields): boolean =>
  (['is_return', 'is_exchange'] as const).some(
    (mark) => line[mark] !== undefined && Boolean(line[mark]) !== Boolean(before[mark]),
  );

/** The customer and branch stored with a document. */
export const storedCustomer = (
  db: CompanyStore,
  document: Pick<Row<'order_table'>, 'order_id' | 'cust_code'>,
): ChosenCustomer => {
  const cust_code = document.cust_code ?? EMPTY;
  // A code without a customer row still gives a result: the code itself then serves as the name,
  // and `cust_id` is `EMPTY`.
  const [customer] = db.from('customer_table').where({ cust_code }).pick('cust_id', 'cust_company_name');
  const branch = branchOfDocument(db, document.order_id) || undefined;
  return {
    cust_id: String(customer?.cust_id ?? EMPTY),
    cust_code,
    cust_name: customer?.cust_company_name ?? cust_code,
    branch_id: String(branch?.branch_id ?? EMPTY),
    branch_code: branch?.branch_code ?? EMPTY,
    branch_name: branch?.branch_name ?? EMPTY,
  };
};

/** Without the list of lines: reading hundreds of them takes longer than anything else here. */
const HEADER = [
  ...ENTERED,
  'order_id',
  'random_id',
  'doc_type',
  'has_event_items',
  'salesperson_id',
  'cust_code',
  'grand_total',
  'log',
  'checkin',
] as const;

/** `undefined` if the document is no longer stored. */
export const savedDocument = (db: CompanyStore, order_id: string): WorkingDocument | undefined => {
  const readHeader = () =>
    db
      .from('order_table')
      .where({ order_id })
      .pick(...HEADER)[0];
  const opened = readHeader();
  if (!opened) return undefined;
  const type = opened.doc_type ?? EMPTY;
  const salesperson = activeSalesperson();
  // Deleted lines are included here. Uses that want only live ones add the status condition.
  const rows = db.from('order_item_table').where({ order_id });
  // Falls back to the first reading if the row has disappeared since, so callers need not handle a
  // missing header.
  const document = () => readHeader() ?? opened;
  const customer = () => storedCustomer(db, document());

  // `renewMadeFrom` runs after the work, when the new lines are already in the tables. The result
  // of `work` goes on to `tryWrite`, which is how `remove` tells that there was nothing to delete.
  const change = (work: () => unknown): boolean =>
    tryWrite(db, () => {
      db.from('order_table').where({ order_id }).update({ updated_at: new Date() });
      const isDone = work();
      renewMadeFrom(db, order_id);
      return isDone;
    });

  const put = (changes: readonly LineChange[]): void => {
    const ids = changes.map(({ id }) => id);
    const stored = rows.where(among('order_item_id', ids)).all();
    // Read before any line is marked as deleted, so `known` below holds the former values that the
    // log and a replacement line need.
    const before = new Map(stored.map((line) => [line.order_item_id, line]));
    const isSent = mayBeAtServer(db, order_id);
    const lines = changes.map(({ id, place, ...line }): OrderItemObj => {
      const known = before.get(id);
      if (isSent && known && movesToOtherDocument(known, line)) {
        // The server may have this line in the former document, so it is cancelled there and the goods get a new line.
        markLineDeleted(db, id);
        // The replacement takes over `random` but gets its own id and an empty log, because the
        // logged changes belong to the cancelled line.
        const { random } = known;
        const order_item_id = newLineId(db, line);
        return { ...known, ...withoutMissing(line), random, order_item_id, log: [], status: NOT_DELETED };
      }
      // Later entries win: given values override the defaults, and the id and status come last. A
      // change to a deleted line therefore makes it live again. `place` is not stored under its
      // own name but replaces `random`.
      return {
        ...(known ? { log: logOf(known, line) } : { random: String(id), salesperson_remark: EMPTY }),
        ...line,
        ...(place && { random: String(place) }),
        order_item_id: id,
        status: NOT_DELETED,
      };
    });
    putLines(db, order_id, lines);
  };

  const store: LineStore = {
    type,
    lines: (sort) => documentLines(db, order_id, sort).map(createCartListObj),
    linesWith: (product_code) =>
      rows.where({ product_code, status: NOT_DELETED }).all().map(createCartListObj),
    sameIn: ['unit_uom', 'unit_price'],
    // There is no condition on the status, so a deleted line is also found by its id.
    line: (order_item_id) => rows.where({ order_item_id }).all().map(createCartListObj)[0],
    write: (changes) => {
      const isWritten = change(() => put(changes));
      // Comes after the write, so that the listed rows already include the change.
      if (isWritten) EventBus.emitWith(EVENT_CART_COUNT, () => rows.where({ status: NOT_DELETED }).all());
      return isWritten;
    },
    remove: (order_item_id) =>
      change(() => {
        // A line that is unknown or already deleted gives false and is not marked a second time.
        const isLive = rows.where({ order_item_id, status: NOT_DELETED }).exists();
        if (isLive) markLineDeleted(db, order_item_id);
        return isLive;
      }),
  };
  const editing = lineEditing(db, store);

  const record: WorkingDocument['record'] = (header, order_status) => {
    const { random_id, salesperson_id, log } = document();
    const identity = { random: random_id, order_id, order_status, cust_code: customer().cust_code };
    const owner = { sales_person_id: salesperson_id, log };
    // Read once for both the record and its totals, so that they describe the same lines.
    const lines = store.lines();
    return documentRecord({ ...identity, ...owner }, header, lines, totalsOfLines(db, type, lines));
  };

  return {
    ...store,
    ...editing,
    mode: EDIT_ORDER,
    hasBundles: opened.has_event_items ?? false,
    number: () => order_id,
    customer,
    keepCustomer: (chosen) =>
      change(() => {
        // An id that is not a number becomes 0: '12' gives 12, while 'x' gives NaN and then 0.
        const branch_id = Number(chosen.branch_id) || 0;
        db.upsert('order_table', { order_id, cust_code: chosen.cust_code });
        keepBranch(db, { order_id, order_type: BIND_TYPE_SO, salesperson_id: salesperson, branch_id }, false);
        leaveOtherVisits(db, order_id);
        keepCustomerUnder(db, salesperson, documentKeysOf(type, EDIT_ORDER), chosen);
      }),
    header: () => enteredHeader(document()),
    changeHeader: (entered) =>
      change(() => db.upsert('order_table', { order_id, ...enteredColumns(db, entered) })),
    locate: () => {},
    record,
    // The default header is completed at the call, before the transaction starts, because
    // `saveWhole` needs its warehouse as an argument.
    save: (header = completeHeader(db, type, enteredHeader(document())), { makeDeliveryOrder } = {}) =>
      saveWhole(db, header.warehouse, () => {
        const made = record(header, TRANSFER_CART);
        forgetChosenCustomer(db, type, EDIT_ORDER, salesperson);
        // `opened` passes on the header as it was before the edits, not the present row.
        const saved = writeDocument(db, { ...made, type, before: opened, makeDeliveryOrder });
        // Another customer may have been chosen by mistake, and then the visited one again.
        for (const visit of opened.checkin) bindCheckinAndOrder(db, order_id, visit);
        // `saveWhole` takes the stock under this number. Without a number it takes none and
        // returns `undefined`.
        return saved;
      }),
    // Lines and header stay stored, since edits were written at once. Only the chosen customer is
    // forgotten.
    clear: () => tryWrite(db, () => forgetChosenCustomer(db, type, EDIT_ORDER, salesperson)),
    // Listens to the whole table, so lines of other documents also trigger it.
    onChange: (listener) => db.onChange('order_item_table', listener),
  };
};
