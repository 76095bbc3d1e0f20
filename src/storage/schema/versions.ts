import { KEY_SALESPERSON_ID } from '@/foundation/constants/keys';
import { SECURED } from '@/platform/secured';
import { among, containsExactly, eq, gt, not } from '../engine/conditions';
import { date, integer, real, type Schema, table, text } from '../engine/fields';
import type { Migrate } from '../engine/openStore';
import type { Store } from '../engine/Store';
import { moveSendingRows } from './moveSendingRows';
import { tables } from './tables';

/**
 * Versions of the company database. New tables, fields and indexes are added automatically; only moving data
 * or dropping a table needs a new version.
 */

/** Removed in version 31, when units moved to the unit prices. */
const product_uom_table = table('uom_id', {
  uom_id: integer,
  uom_name: text.maybe,
  uom_rate: real.maybe,
  uom_parent: integer,
  uom_status: integer,
  updated_at: date,
});

const known: Schema = { ...tables, product_uom_table };

/** Earlier versions copied password hashes together with other device data. */
const forgetSecrets = (now: Store<Schema>): void => {
  now.from('preference_user').where(containsExactly('pref_key', SECURED)).delete();
};

/**
 * Earlier versions kept rows with former codes, later ones after an interrupted download. Only a whole download shows
 * which ones these are.
 */
const findFormerCodes = (now: Store<Schema>): void => {
  for (const [name, id, status] of [
    ['customer_table', 'cust_id', 'customer_status'],
    ['product_table', 'product_id', 'product_status'],
  ] as const) {
    const known = now.from(name).where(gt(id, 0), eq(status, 1));
    if (known.count() > known.distinct(id).count()) now.from('updateLog').where(eq('table', name)).delete();
  }
};

/**
 * Version 80 left no note of the prices that it renamed with a product or customer. Those that the back office has
 * replaced since get their own codes back from a whole download.
 */
const renewRenamedPrices = (now: Store<Schema>): void => {
  const isRenamed =
    now.from('product_table').where(eq('product_status', -1)).exists() ||
    now.from('customer_table').where(eq('customer_status', -1)).exists();
  const prices = among('table', ['product_uom_price_table', 'product_special_price']);
  if (isRenamed) now.from('updateLog').where(prices).delete();
};

/** It left no note of the renamed stock either, which only the row with the former code still lists. */
const noteRenamedStock = (now: Store<Schema>): void => {
  const listedBy = (status: number) =>
    now.from('product_table').where(eq('product_status', status)).linked('wh_stock');
  const renamed = listedBy(-1).where(not(among('uniqueCode', listedBy(1).valuesOf('uniqueCode'))));
  now.upsert(
    'renamed_row',
    renamed.pick('uniqueCode').map((row) => ({ table: 'warehouse_stock', row_key: row.uniqueCode })),
  );
};

type Step =
  | { readonly set: Readonly<Record<string, number | string>>; readonly on: string }
  | { readonly copy: string; readonly into: string }
  | { readonly timesAsText: string }
  /** Assigns rows from before the table had an owner to the current user. */
  | { readonly ofPerson: string }
  | { readonly move: (now: Store<Schema>) => void };

interface Change {
  readonly adds?: string;
  readonly drops?: string;
  readonly steps?: readonly Step[];
}

const FIRST = `generalInfo_table updateLog setting_table product_uom_price_table product_uom_table
  product_image_table product_table category_table login_table invoice_table last_sellingprice_table
  salesperson_customer_table customer_table order_table order_item_table order_cart_table consignments
  consignment_items consignment_cart consignment_last_remark salesperson_upload salesperson_upload_type
  customer_salesperson_branch branch_order minimum_price order_cart_child`;

const CHANGES: Readonly<Record<number, Change>> = {
  0: { adds: FIRST },
  3: { adds: 'outstanding_so' },
  4: {
    adds: 'product_special_price preference_user product_group_table product_package product_package_dtl',
  },
  7: { adds: 'check_in_table' },
  8: { adds: 'app_versions' },
  9: { adds: 'user_fav_search user_item_history user_fav_items user_promo_alert user_promo_banner' },
  10: { adds: 'lastcheckin' },
  12: { adds: 'client_warehouse cust_doc_template' },
  13: { adds: 'stock_take saved_stock_take saved_stocktake_items doc_id' },
  15: { adds: 'warehouse_stock' },
  18: { adds: 'product_purchase_price salesperson_payment salesperson_payment_dtl' },
  19: {
    adds: 'running_stock_state order_log order_item_log payment_documents',
    steps: [{ set: { active_status: 1 }, on: 'salesperson_customer_table' }],
  },
  20: { steps: [{ set: { active_status: 1 }, on: 'outstanding_so' }] },
  24: { adds: 'pdf_header_footer' },
  25: { adds: 'salesperson_payment_log' },
  26: { steps: [{ set: { active_status: 1 }, on: 'product_group_table' }] },
  27: { adds: 'customer_product' },
  31: { drops: 'product_uom_table' },
  32: { adds: 'product_special_price_portable' },
  33: {
    adds: `bundle_events bundle_event_dtl bundle_event_subdtl bundle_event_cart bundle_event_cart_dtl
      bundle_event_cart_subdtl`,
  },
  36: { adds: 'customer_sched_table stock_transfer stock_transfer_dtl stock_transfer_cart' },
  44: { adds: 'client_warehouse_non_user' },
  47: {
    adds: `project_info userlocation user_notifications customer_attachment_table customer_appoinments
      stocktakeshelf product_group_table_v2`,
    steps: [{ copy: 'product_group_table', into: 'product_group_table_v2' }],
  },
  48: { adds: 'stock_take_cart' },
  51: { steps: [{ timesAsText: 'customer_sched_table' }] },
  52: { adds: 'batch_info' },
  53: { adds: 'stocktemplate stocktemplatedtl salesperson_upload_v2' },
  57: { adds: 'btprinterlayout printcount' },
  58: { adds: 'product_attributes cart_item_attributes' },
  65: { adds: 'product_serial_no' },
  68: { adds: 'purchase_request_coll purchase_request_coll_dtl' },
  77: { steps: [{ ofPerson: 'user_fav_items' }, { ofPerson: 'user_fav_search' }] },
  78: { adds: 'outbox document_draft', steps: [{ move: moveSendingRows }] },
  79: { steps: [{ set: { password: '' }, on: 'login_table' }, { move: forgetSecrets }] },
  80: { steps: [{ move: findFormerCodes }] },
  81: { steps: [{ move: findFormerCodes }, { move: renewRenamedPrices }, { move: noteRenamedStock }] },
};

const localText = (time: Date): string =>
  new Date(time.getTime() - time.getTimezoneOffset() * 60_000).toISOString().slice(0, 19).replace('T', ' ');

const personIn = (store: Store<Schema>): number =>
  Number(store.get('preference_user', KEY_SALESPERSON_ID)?.pref_name) || 0;

const migration =
  (steps: readonly Step[]): Migrate<Schema> =>
  (_old, now) => {
    for (const step of steps) {
      if ('set' in step) now.from(step.on).update(step.set);
      else if ('copy' in step) now.upsert(step.into, now.from(step.copy).all());
      else if ('ofPerson' in step) now.from(step.ofPerson).update({ salesperson_id: personIn(now) });
      else if ('move' in step) step.move(now);
      else {
        for (const row of now.from(step.timesAsText).pick('unique_key', 'sched_date', 'sched_datetime')) {
          const time = row.sched_date;
          now.upsert(step.timesAsText, {
            unique_key: row.unique_key,
            sched_datetime: time instanceof Date ? localText(time) : row.sched_datetime,
            updated_at: '',
          });
        }
      }
    }
  };

interface SchemaVersion {
  readonly version: number;
  readonly schema: Schema;
  readonly migrate: Migrate<Schema>;
}

/** Increase with each new step. */
export const NEWEST = 81;

const words = (list = ''): string[] => list.split(/\s+/).filter(Boolean);

/** All versions, oldest first. Only needed to migrate an older file. */
export const schemaList = (): SchemaVersion[] => {
  const added = new Set(Object.values(CHANGES).flatMap(({ adds }) => words(adds)));
  // Tables added without a version belong to every version, or migrating would drop them.
  let names = Object.keys(tables).filter((name) => !added.has(name));
  // Version 1 was never used.
  return [0, ...Array.from({ length: NEWEST - 1 }, (_, index) => index + 2)].map((version) => {
    const { adds, drops, steps = [] } = CHANGES[version] ?? {};
    names = [...names, ...words(adds)].filter((name) => !words(drops).includes(name));
    const schema = Object.fromEntries(names.map((name) => [name, known[name] as Schema[string]]));
    return { version, schema, migrate: migration(steps) };
  });
};
