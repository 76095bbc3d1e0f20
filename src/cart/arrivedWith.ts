import { companionsOf } from '@/documents/companions';
import { companionRows, showsTotals } from '@/documents/companionTexts';
import { nameOf } from '@/outbox/kinds';
import { isStored } from '@/outbox/post';
import type { CompanyStore } from '@/storage/schema/tables';

/**
 * Call it before sending a document, which removes the document from the device. The returned function then
 * names the document and its companions, without those that are still here because the back office refused
 * them.
 */
export const arrivedWith = (db: CompanyStore, documentId: string): (() => string) => {
  const name = nameOf(db, 'document', documentId);
  const companions = companionsOf(db, documentId);
  const hasTotals = showsTotals(db.get('order_table', documentId)?.doc_type ?? '');
  return () => {
    const arrived = companions.filter(({ kind, id }) => !isStored(db, { kind, id, as: 'final' }));
    return [name, ...companionRows(arrived, hasTotals)].join('\n');
  };
};
