import { EMPTY } from '@/foundation/constants/values';
import { isEmpty } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';
import { deleteBundles } from './bundles';
import { type Answer, remove } from './remove';

/** Saved documents and stock takes. */

const leaveVisit = (db: CompanyStore, documentId: string, visitId: string | undefined): void => {
  const visit = db.get('check_in_table', visitId);
  if (!visit) return;
  const documents = visit.documents.filter((id) => id !== documentId);
  db.from('check_in_table').where({ check_in_id: visit.check_in_id }).update({ documents });
};

/** Removes a saved document with its lines, in the write that is under way. False when there is none. */
export const deleteDocument = (db: CompanyStore, order_id: string): boolean => {
  const document = db.get('order_table', order_id);
  if (!document) return false;
  leaveVisit(db, order_id, document.checkin[0]);
  const lines = db.from('order_item_table').where({ order_id });
  for (const parts of ['children', 'attributes', 'log'] as const) lines.linked(parts).delete();
  lines.delete();
  const header = db.from('order_table').where({ order_id });
  header.linked('log').delete();
  deleteBundles(header.linked('event_items'));
  header.delete();
  return true;
};

/** Takes the parent mark from lines that are no package and have no members or free items. */
export const clearUnwantedParentStatus = (): Answer =>
  remove((db) =>
    db
      .from('order_item_table')
      .where({ hasFoc: false, isPackage: false })
      .where(isEmpty('children'))
      .update({ parent: EMPTY }),
  );
