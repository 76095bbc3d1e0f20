import { askToDelete } from '@/cart/askToDelete';
import { hasLines } from '@/documents/hasLines';
import { visitText } from '@/fieldwork/visitTexts';
import { tell } from '@/foundation/messages';
import { send } from '@/outbox/send';
import { whyNotTaken } from '@/outbox/whyNotTaken';
import type { CompanyStore } from '@/storage/schema/tables';

/** Offers to delete documents that have no items left: their visit can't go with them. False: one is still here. */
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
