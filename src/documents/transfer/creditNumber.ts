import { CREDIT } from '@/foundation/constants/flags';
import { takeDocumentId } from '@/server/writers/documentNumbers';
import { holds } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/**
 * Goods that come back with a sale are credited by a document of their own. It keeps one number from
 * before its first way to the server until the sale is through: a repeat must not credit twice.
 */

const keyOf = (saleId: string): string => `credit:${saleId}`;

/** The stored credit note that was made from a document. */
export const creditNoteOf = (db: CompanyStore, saleId: string): Row<'order_table'> | undefined =>
  db.from('order_table').where({ doc_type: CREDIT }).where(holds('ref_docs', saleId)).first();

/** The number kept for a sale whose credit note isn't stored. */
export const keptCreditNumber = (db: CompanyStore, saleId: string): string | undefined =>
  db.get('preference_user', keyOf(saleId))?.pref_name ?? undefined;

/** The number of a sale's credit note: that of the stored one, else the one kept for it, else the next. */
export const creditNumberOf = (db: CompanyStore, saleId: string, salespersonId: number): string =>
  db.write(() => {
    const known = creditNoteOf(db, saleId)?.order_id ?? keptCreditNumber(db, saleId);
    if (known) return known;
    const number = takeDocumentId(db, salespersonId, CREDIT);
    db.upsert('preference_user', {
      pref_key: keyOf(saleId),
      pref_name: number,
      pref_salesperson: salespersonId,
    });
    return number;
  });

/** When the credit note is stored under its number, or the sale is through. */
export const forgetCreditNumber = (db: CompanyStore, saleId: string): void => {
  db.from('preference_user')
    .where({ pref_key: keyOf(saleId) })
    .delete();
};
