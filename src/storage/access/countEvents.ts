import {
  EVENT_CART_COUNT,
  EVENT_SAVED_ORDER,
  EVENT_SAVED_PAYMENT,
  EVENT_SAVED_ST_TAKE,
} from '@/foundation/constants/events';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { EventBus } from '@/foundation/state/EventBus';
import { companyDBIfOpen } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, TableName } from '../schema/tables';
import { countSaved, type SavedKind } from './savedCounts';

interface CountEvent {
  /** Changes to these tables emit the event. */
  readonly tables: readonly TableName[];
  readonly payload: (db: CompanyStore) => unknown;
}

const counts =
  (...kinds: SavedKind[]): CountEvent['payload'] =>
  (db) =>
    Object.fromEntries(kinds.map((kind) => [kind, countSaved(db, kind)]));

/** Events with the lines of the current cart and the numbers of saved records. */
const EVENTS = {
  [EVENT_CART_COUNT]: {
    tables: ['order_cart_table'],
    payload: (db) =>
      db
        .from('order_cart_table')
        .where({ doc_type: currentDocumentType() ?? '', salesperson_id: activeSalesperson() })
        .all(),
  },
  [EVENT_SAVED_ORDER]: {
    tables: ['order_table', 'check_in_table', 'stock_transfer'],
    payload: counts(
      ...(['order', 'invoice', 'credit', 'cash', 'consignment', 'quotation', 'delivery'] as const),
      ...(['checkin', 'stocktransfer'] as const),
    ),
  },
  [EVENT_SAVED_PAYMENT]: { tables: ['salesperson_payment'], payload: counts('payment') },
  [EVENT_SAVED_ST_TAKE]: {
    tables: ['saved_stock_take'],
    // Of all users, unlike the count in the menu.
    payload: (db) => ({ stock: db.from('saved_stock_take').where({ deleted: false }).count() }),
  },
} satisfies Record<string, CountEvent>;

export type CountEventName = keyof typeof EVENTS;

export const sendCount = (db: CompanyStore, event: CountEventName): void =>
  EventBus.emitWith(event, () => EVENTS[event].payload(db));

export const sendCounts = (db: CompanyStore): void => {
  for (const event of Object.keys(EVENTS) as CountEventName[]) sendCount(db, event);
};

/**
 * Emits each event after every commit that changed one of its tables, while this database is the active one.
 */
export const followCounts = (db: CompanyStore): void => {
  for (const [event, { tables }] of Object.entries(EVENTS) as [CountEventName, CountEvent][]) {
    for (const table of tables) {
      db.onChange(table, () => {
        if (db === companyDBIfOpen()) sendCount(db, event);
      });
    }
  }
};
