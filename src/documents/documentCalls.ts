import { CREDIT, NO, YES, type YesNo } from '@/foundation/constants/values';
import type { Answer } from '@/storage/delete/remove';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { companionsOf } from './companions';
import { separate } from './companionTies';
import { tryWrite } from './tryWrite';
import { updateTotals } from './updateTotals';

/** Operations on saved documents by number. */

export const answered = (work: (db: CompanyStore) => boolean | undefined): Answer =>
  withCompanyDB<YesNo>((db) => (work(db) ? YES : NO), NO);

/**
 * Unlinks a converted credit note or delivery order from its source. The lines of a credit note become
 * regular sales.
 */
const leaveSource = (db: CompanyStore, { order_id, ref_docs, doc_type }: Row<'order_table'>): void => {
  for (const source of ref_docs) {
    if (companionsOf(db, source).some(({ id }) => id === order_id)) separate(db, source, order_id);
  }
  if (doc_type !== CREDIT) return;
  db.from('order_item_table').where({ order_id }).update({ is_return: false, return_item: null });
};

export const convertDocumentToType = (documentIds: readonly string[], doc_type: string): Answer =>
  answered((db) =>
    tryWrite(db, () => {
      for (const document of db.from('order_table').where(among('order_id', documentIds)).all()) {
        const { order_id, order_remark } = document;
        if (document.doc_type !== doc_type) leaveSource(db, document);
        const note = `|Converted From ${document.doc_type} To ${doc_type}`;
        // The chosen template belongs to the previous type.
        const sub_doc_type = null;
        db.upsert('order_table', { order_id, order_remark: order_remark + note, doc_type, sub_doc_type });
        updateTotals(db, order_id);
      }
    }),
  );

/** Stores the display template of a saved document; it is sent with the document. */
export const v3db_updateOrderSubDocType = (
  { order_id, sub_doc_type }: { readonly order_id: string; readonly sub_doc_type: string },
  db = companyDB(),
): void => {
  const stored = db.from('order_table').where({ order_id });
  if (stored.pick('sub_doc_type')[0]?.sub_doc_type !== sub_doc_type) stored.update({ sub_doc_type });
};
