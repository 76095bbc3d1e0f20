import { EMPTY } from '@/foundation/constants/values';
import { isEmpty } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';
import { deleteBundles } from './bundles';
import { type Answer, remove } from './remove';

const leaveVisit = (db: CompanyStore, documentId: string, visitId: string | undefined): void => {
  const visit = db.get('check_in_table', visitId);
  if (!visit) return;
  const documents = visit.documents.filter((id) => id !== documentId);
  db.from('check_in_table').where({ check_in_id: visit.check_in_id }).update({ documents });
};

/** Deletes a saved document with its lines. Must run within a write. Returns false if there is none. */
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

/** Clears the parent flag of lines that are not packages and have neither children nor free items. */
export const clearUnwantedParentStatus = (): Answer =>
  remove((db) =>
    db
      .from('order_item_table')
      .where({ hasFoc: false, isPackage: false })
      .where(isEmpty('children'))
      .update({ parent: EMPTY }),
  );
