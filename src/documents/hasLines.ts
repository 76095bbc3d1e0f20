/*
 * Looks at undeleted order lines first, then at items inside bundles kept on the order row, so a
 * document holding neither, or just lines marked deleted, counts as empty.
 */
import { NOT_DELETED } from '@/foundation/constants/values';
import type { CompanyStore } from '@/storage/schema/tables';
import { bundleItems } from './bundles/bundleLines';

/** Whether a saved document still has lines or bundles. */
export const hasLines = (db: CompanyStore, order_id: string): boolean => {
  const bundles = db.from('order_table').where({ order_id, has_event_items: true });
  return (
    db.from('order_item_table').where({ order_id, status: NOT_DELETED }).exists() ||
    bundles.pick('event_items').flatMap(bundleItems).length > 0
  );
};
