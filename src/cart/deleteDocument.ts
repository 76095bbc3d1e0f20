import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { isUnderWay } from '@/outbox/progress';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { askToDelete } from './askToDelete';
import { documentText } from './documentTexts';

/**
 * Deletes a saved document and its companions on the device and at the back office; without a connection, the
 * latter follows later. Asks for confirmation first.
 */
export const deleteDocument = async (
  db: CompanyStore,
  documentId: string,
  confirm: () => Promise<boolean | undefined> = () => askToDelete(db, documentId),
): Promise<void> => {
  if (!(await confirm()) || isUnderWay('document', documentId)) return;
  const userState = watchUser();
  const texts = currentLanguage.language();
  const name = nameOf(db, 'document', documentId);
  const { isTaken, isLater, reason } = await send(db, 'document', documentId, 'cancelled');
  const isGone = isTaken || isLater;
  const result = isGone ? texts.doc_deleted : texts.del_order_fail;
  const more = isLater ? documentText('told_later') : reason;
  const message = [name, result, more].filter(Boolean).join('\n\n');
  tellResult(userState(), message, isGone ? 'good' : 'bad');
};
