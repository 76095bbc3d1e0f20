import { CREDIT } from '@/foundation/constants/values';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { holds } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/**
 * Goods that come back with a sale are credited by a document of their own. It keeps one number until the
 * sale is through: a repeat must not credit twice.
 */

/** The stored credit note that was made from a document. */
export const creditNoteOf = (db: CompanyStore, saleId: string): Row<'order_table'> | undefined =>
  db.from('order_table').where({ doc_type: CREDIT }).where(holds('ref_docs', saleId)).first();

/** The number under which a credit note that isn't stored was sent for this sale. */
const sentCreditNumber = (db: CompanyStore, saleId: string): string | undefined =>
  db.from('outbox').where({ made_for: saleId }).last()?.record_id;

export const knownCreditNumber = (db: CompanyStore, saleId: string): string | undefined =>
  creditNoteOf(db, saleId)?.order_id ?? sentCreditNumber(db, saleId);

/** The number of a sale's credit note: the known one, else the next. */
export const creditNumberOf = (db: CompanyStore, saleId: string, salespersonId: number): string =>
  knownCreditNumber(db, saleId) ?? takeDocumentId(db, salespersonId, CREDIT);
