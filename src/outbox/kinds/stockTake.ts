import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { transferStockTakeToAPI } from '@/server/action/transfers';
import { withoutOwnKeys } from '@/storage/schema/ownKey';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { type Item, type Kind, replyTo, storedIn } from '../kind';

/** Saved stock takes. Drafts on the server also stay on the device. */

type ShelfEntry = Row<'stocktakeshelf'>;

/** The server expects 1 and 0 for booleans, and texts for times. */
const wireEntry = ({ own_key, ...entry }: ShelfEntry) =>
  Object.fromEntries(
    Object.entries(entry).map(([field, value]) => {
      if (typeof value === 'boolean') return [field, value ? 1 : 0];
      return [field, value instanceof Date ? getFormattedDateTime(value) : value];
    }),
  );

const wireRecord = (db: CompanyStore, { id }: Item, sentAt: Date) => {
  const stored = db.get('saved_stock_take', Number(id));
  if (!stored) return undefined;
  // Stock takes that were converted to a document are sent unchanged.
  if (stored.doc_ref_id) return withoutOwnKeys(stored);
  const { st_id, cust_code, cust_company_name, salesperson_id } = stored;
  return {
    st_id,
    cust_code,
    cust_company_name,
    salesperson_id,
    // The server files stock takes by the day they were received.
    created_date: sentAt,
    updated_at: getFormattedDateTime(sentAt),
    st_items: stored.st_items.map(({ own_key, uom_list, ...line }) => ({
      ...line,
      uom_list: uom_list.map(wireEntry),
    })),
    deliveryDate: sentAt,
    deliveryNote: '',
    udf_values: [],
    warehouse: [],
  };
};

const kept = storedIn('saved_stock_take', 'st_id', 'salesperson_id');

export const stockTake: Kind = {
  ...kept,
  /** Excludes the flag for sent drafts, which doesn't change the counted stock. */
  contents: (db, ids) =>
    new Map(
      [...kept.contents(db, ids)].map(([id, { backoffice_informed, ...counted }]) => [id, counted] as const),
    ),
  nameOf: (db, id) => db.get('saved_stock_take', Number(id))?.cust_company_name || id,
  remove: (db, id) => {
    const lines = db.from('saved_stocktake_items').where({ st_id: Number(id) });
    lines.linked('uom_list').delete();
    lines.delete();
    kept.remove(db, id);
  },
  wireRecord,
  post: (record: { readonly st_id: number }, options) =>
    replyTo(record.st_id, (onRefused) => transferStockTakeToAPI(record, { ...options, onRefused })),
};
