import { NO, YES } from '@/foundation/constants/flags';
import { among } from '@/storage/engine/conditions';
import { withActiveDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { attempted } from './attempted';
import { hasMembers } from './lines/lineAmount';
import type { LineFields, OrderItemObj } from './records';
import { savedDocument } from './savedDocument';
import { recalculateDocumentTotal } from './totals';
import type { DocumentHeader, OverallDiscount, SameLine } from './workingDocument';

/** Saved documents, for callers that don't hold the document itself. */

type Answer = Promise<typeof YES | typeof NO>;

const answered = (work: (db: CompanyStore) => boolean | undefined): Answer =>
  withActiveDB<typeof YES | typeof NO>((db) => (work(db) ? YES : NO), NO);

/** Writes a new line, or a changed one in place of what it was. */
export const updateOrderPkgGrp = (order_id: string, lineId: number, line: OrderItemObj): Answer =>
  answered((db) => {
    const { order_item_id, random, status, log, ...fields } = line;
    return savedDocument(db, order_id)?.put(
      { ...fields, unit_price: fields.unit_price ?? undefined },
      lineId,
    );
  });

/** A line carries children only with free items, or when it is a package, group or catalogue line. */
export const updateOrder = ({
  order_id,
  item,
}: {
  readonly order_id: string;
  readonly item: OrderItemObj;
}): Answer => {
  const carries = item.hasFoc || hasMembers({ parent: item.parent ?? null });
  return updateOrderPkgGrp(order_id, item.order_item_id, carries ? item : { ...item, children: [] });
};

/** The one line that more of the same goods can join; "0" when there is none, or several. */
export const getItemInfoInDocument = (
  line: LineFields & { readonly order_id: string },
): Promise<SameLine | typeof NO> =>
  withActiveDB<SameLine | typeof NO>((db) => savedDocument(db, line.order_id)?.lineLike(line) ?? NO, NO);

export const updateDiscountForOrderItems = ({
  orderId,
  ...discount
}: OverallDiscount & { readonly orderId: string }): Answer =>
  answered((db) => savedDocument(db, orderId)?.discountAll(discount));

/** Stores what a document must say before it is sent. */
export const insertDocumentRequired = ({
  order_id,
  ...entered
}: Partial<DocumentHeader> & { readonly order_id: string }): Answer =>
  answered((db) => savedDocument(db, order_id)?.changeHeader(entered));

export const convertDocumentToType = (documentIds: readonly string[], doc_type: string): Answer =>
  answered((db) =>
    attempted(db, () => {
      for (const document of db.from('order_table').where(among('order_id', documentIds)).all()) {
        const { order_id, order_remark } = document;
        const note = `|Converted From ${document.doc_type} To ${doc_type}`;
        db.upsert('order_table', { order_id, order_remark: order_remark + note, doc_type });
        recalculateDocumentTotal(db, order_id);
      }
    }),
  );
