import { randomId } from '@/foundation/helper/ids';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { BundleOrderObj } from '../records';
import { updateTotals } from '../updateTotals';

/** Stores the order with these bundles. Bundles that are no longer in the cart are skipped. */
export const storeBundleOrder = (db: CompanyStore, order: BundleOrderObj, ids: readonly string[]): void =>
  db.write(() => {
    const { order_id } = order;
    const bundles = db.from('bundle_event_cart').where(among('random_id', ids));
    bundles.update({ is_saved: true, order_id });
    const stored = new Set(bundles.pick('random_id').map((bundle) => bundle.random_id));
    const event_items = ids.filter((id) => stored.has(id)).map((random_id) => ({ random_id }));
    db.upsert('order_table', { ...order, event_items });
    updateTotals(db, order_id);
  });

const withNewId = <Stored extends { readonly random_id: string }>(row: Stored): Stored => ({
  ...row,
  random_id: String(randomId()),
});

/**
 * Stores the order with copies of the bundles. They need new ids because the server identifies items by id.
 */
export const copyBundleOrder = (
  db: CompanyStore,
  order: BundleOrderObj,
  bundles: readonly Row<'bundle_event_cart'>[],
): void =>
  db.write(() => {
    const copies = bundles.map((bundle) => ({
      ...withNewId(bundle),
      cust_code: order.cust_code,
      dtl: bundle.dtl.map((segment) => ({ ...withNewId(segment), subdtl: segment.subdtl.map(withNewId) })),
    }));
    db.upsert('bundle_event_cart', copies);
    storeBundleOrder(
      db,
      order,
      copies.map(({ random_id }) => random_id),
    );
  });
