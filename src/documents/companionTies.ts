import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Companion, companionsOf, isTied, sentApart, soldNow, sourcesOf } from './companions';

/** Releases records from the document they belong to. */

/** Independent payments stay when the document is deleted. */
export const releasePayments = (db: CompanyStore, documentId: string): void => {
  const released = companionsOf(db, documentId).filter(
    (companion) => companion.kind === 'payment' && !isTied(companion),
  );
  const ids = released.map(({ id }) => id);
  db.from('salesperson_payment').where(among('payment_id', ids)).update({ with_doc_id: '' });
};

/** Unlinks a document from its source, so that it stays when the source is deleted. */
export const separate = (db: CompanyStore, source: string, made: string): void =>
  db.write(() => {
    const forget = (order_id: string, other: string): void => {
      const listed = db.get('order_table', order_id)?.ref_docs;
      if (listed) db.upsert('order_table', { order_id, ref_docs: listed.filter((id) => id !== other) });
    };
    forget(source, made);
    forget(made, source);
    db.from('outbox').where({ record_id: made, made_for: source }).update({ made_for: null });
  });

/**
 * Records on the source document that a companion was sent separately. Call it in the transaction that
 * removes the companion from the device: the server keeps the companion even if the document is deleted.
 */
export const noteSentApart = (db: CompanyStore, kind: Companion['kind'], id: string): void => {
  for (const order_id of sourcesOf(db, kind, id)) {
    const companion = companionsOf(db, order_id).find((other) => other.kind === kind && other.id === id);
    const source = db.get('order_table', order_id);
    if (!source || !companion) continue;
    const sent = { ...companion, state: 'independent', isHere: false, soldThen: soldNow(db, order_id) };
    const noted = [...sentApart(source), sent];
    db.upsert('order_table', { order_id, sent_apart: JSON.stringify(noted) });
  }
};
