import { askToDelete } from '@/cart/askToDelete';
import { hasLines } from '@/documents/hasLines';
import { visitText } from '@/fieldwork/visitTexts';
import { tell } from '@/foundation/messages';
import { send } from '@/outbox/send';
import { whyNotTaken } from '@/outbox/whyNotTaken';
import type { CompanyStore } from '@/storage/schema/tables';

/**
 * Offers to delete documents without items, because they can't be transferred with the visit. Returns false
 * if one remains.
 */
export const deleteEmptyDocuments = async (
  db: CompanyStore,
  documentIds: readonly string[],
): Promise<boolean> => {
  for (const id of documentIds.filter((documentId) => !hasLines(db, documentId))) {
    if (!(await askToDelete(db, id, visitText('empty_document')))) return false;
    const outcome = await send(db, 'document', id, 'cancelled');
    if (outcome.isTaken || outcome.isLater) continue;
    void tell([id, whyNotTaken(outcome)].join('\n\n'), 'danger');
    return false;
  }
  return true;
};
