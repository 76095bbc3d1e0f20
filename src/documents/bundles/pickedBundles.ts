import { DELETED } from '@/foundation/constants/values';
import { deleteBundles } from '@/storage/delete/bundles';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import { updateTotals } from '../updateTotals';
import { bundleLines } from './bundleLines';

/**
 * The bundles of one order. They are stored as soon as they are picked: for a saved order, or with "" as
 * order number for the current user's next one.
 */

const bundlesOf = (db: CompanyStore, order_id: string) =>
  db
    .from('bundle_event_cart')
    .where(
      order_id ? { order_id, is_saved: true } : { is_saved: false, salesperson_id: activeSalesperson() },
    );

export const pickedBundles = (db: CompanyStore, order_id: string): Row<'bundle_event_cart'>[] =>
  bundlesOf(db, order_id).all();

export const countBundles = (db: CompanyStore, order_id: string): number => bundlesOf(db, order_id).count();

/**
 * Updates bundles and order total in one transaction. The server may already have the removed items, so they
 * are kept as deleted lines.
 */
const change = (db: CompanyStore, order_id: string, work: () => void): void =>
  db.write(() => {
    const linesNow = () => bundleLines({ order_id, event_items: pickedBundles(db, order_id) });
    const before = order_id ? linesNow() : [];
    work();
    if (!order_id) return;
    const kept = new Set(linesNow().map((line) => line.order_item_id));
    const gone = before.filter((line) => !kept.has(line.order_item_id));
    db.upsert(
      'order_item_table',
      gone.map(({ isUntaxed, ...line }) => ({ ...line, status: DELETED })),
    );
    const event_items = bundlesOf(db, order_id).pick('random_id');
    const order = db.from('order_table').where({ order_id });
    if (order.update({ event_items, updated_at: new Date() }) === 0)
      throw new Error(`Order ${order_id} is no longer stored`);
    updateTotals(db, order_id);
  });

/** Adds the bundle to its order or replaces it. */
export const keepBundle = (
  db: CompanyStore,
  order_id: string,
  bundle: Draft<'bundle_event_cart'> & { readonly random_id: string },
): void =>
  change(db, order_id, () => {
    const { random_id } = bundle;
    const segments = db.from('bundle_event_cart').where({ random_id }).linked('dtl');
    segments.linked('subdtl').delete();
    db.upsert('bundle_event_cart', {
      ...bundle,
      order_id,
      is_saved: order_id !== '',
      salesperson_id: activeSalesperson(),
    });
  });

export const removeBundle = (db: CompanyStore, order_id: string, random_id: string): void =>
  change(db, order_id, () => deleteBundles(bundlesOf(db, order_id).where({ random_id })));

export const removeAllBundles = (db: CompanyStore, order_id: string): void =>
  change(db, order_id, () => deleteBundles(bundlesOf(db, order_id)));
