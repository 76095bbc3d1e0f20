/*
 * Gives the list of saved documents its actions: open, transfer one, delete, and transfer all.
 * Both transfers first look for faults, then for missing entries, and ask the user only when
 * nothing is in the way. What is found lacking is kept in `missing`. As the questions can stay
 * open for long, state is read again or watched across the waits.
 */
import { useState } from 'react';
import { companionRowsOf } from '@/documents/companionTexts';
import { checkDocument } from '@/documents/fields/checkFields';
import { incompleteDocuments } from '@/documents/incompleteDocuments';
import { from_store } from '@/documents/loadDocument';
import { savedDocument } from '@/documents/savedDocument';
import { once } from '@/foundation/helper/once';
import { ask, askWhich, notify, tellMissing } from '@/foundation/messages';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { isUnderWay } from '@/outbox/progress';
import { sendAll } from '@/outbox/sendAll';
import { openOrderPdf } from '@/output/pdf/openOrderPdf';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { askToDelete } from '../askToDelete';
import { deleteDocument } from '../deleteDocument';
import { transferDocument } from '../transferDocument';
import { openSaved } from './openSaved';
import { areSendable } from './savedFault';
import { savedText } from './savedTexts';

interface SavedActionsOptions {
  /** The parts that the back office hides in the list. */
  readonly restrictions: readonly string[];
  /** Opens the details of a document with missing entries. */
  readonly openExtras: (documentId: string) => void;
  readonly chooseAll: () => void;
}

/** The actions of the list of saved documents. */
export const useSavedActions = ({ restrictions, openExtras, chooseAll }: SavedActionsOptions) => {
  const texts = useTexts();
  const [missing, setMissing] = useState<readonly string[]>([]);

  // All questions of this list share one key, whichever document or action they belong to. Both
  // transfers take a falsy answer as "don't go on".
  const askOnce = <Answer>(question: () => Promise<Answer>) => once('saved documents', question);

  const open = useLatest((documentId: string) => {
    // A document that is being sent is left alone without a message. Only the restriction is
    // explained to the user.
    if (isUnderWay('document', documentId)) return;
    if (restrictions.includes('edit')) notify(texts.not_allowed_edit, { tone: 'info' });
    else openSaved(companyDB(), documentId);
  });

  const transferOrder = useLatest(async (documentId: string): Promise<void> => {
    // Where single transfers are restricted, the message leads to `chooseAll` instead.
    if (restrictions.includes('transfer')) return tellMissing(texts.must_transfer_all, chooseAll);
    const answer = await askOnce(async () => {
      if (!(await areSendable(companyDB(), [documentId], open))) return undefined;
      const document = savedDocument(companyDB(), documentId);
      if (!document) return undefined;
      const { goodToGo, showOptions } = await checkDocument(document);
      // Kept apart from `goodToGo`: the details can open for a document that may still be
      // transferred, and then the question follows as well.
      if (showOptions) openExtras(documentId);
      if (!goodToGo) return undefined;
      // The mark goes as soon as the check passes, before the user has answered, so cancelling the
      // question doesn't bring it back.
      setMissing((before) => before.filter((id) => id !== documentId));
      return askWhich<'transfer' | 'preview' | undefined>(
        [
          nameOf(companyDB(), 'document', documentId),
          ...companionRowsOf(companyDB(), documentId),
          texts.proceed_tran_order,
        ].join('\n'),
        [
          { text: texts.cancel, answer: undefined, style: 'cancel' },
          { text: texts.transfer, answer: 'transfer' },
          { text: texts.preview_transfer, answer: 'preview' },
        ],
        texts.tran_order,
      );
    });
    // Checked after the question, since the document may have got under way while it was open.
    if (!answer || isUnderWay('document', documentId)) return;
    // Once transferred, the document is deleted from the device.
    const document = from_store(companyDB(), documentId);
    // Must be taken before the transfer, to notice a change during it. The preview opens only if
    // the transfer succeeded, the copy was loaded beforehand and the same work still goes on.
    const isStillAtWork = watchWork();
    const isThere = await transferDocument(companyDB(), documentId);
    if (answer === 'preview' && isThere && document && isStillAtWork())
      await openOrderPdf(document, { route: 'OrderPDF' });
  });

  const deleteOrder = useLatest(async (documentId: string): Promise<void> => {
    if (restrictions.includes('delete')) return notify(texts.not_allowed_delete, { tone: 'info' });
    // The question is handed over as a function, so `deleteDocument` decides when it is asked.
    await deleteDocument(companyDB(), documentId, () => askOnce(() => askToDelete(companyDB(), documentId)));
  });

  /** Transfers all documents, or none if one of them lacks required details. */
  const transferAll = async (documentIds: readonly string[]): Promise<void> => {
    const isMeant = await askOnce(async () => {
      // Stops at the first fault and names that document only, whereas the next check collects
      // every incomplete one.
      if (!(await areSendable(companyDB(), documentIds, open))) return false;
      const lacking = await incompleteDocuments(companyDB(), documentIds);
      if (lacking.length === 0)
        return ask(texts.proceed_tran_order, { yes: texts.ok, no: texts.cancel }, texts.tran_order);
      // Replaces the earlier list. With SO-2 and SO-4 lacking, both are marked, but the message
      // opens the details of SO-2 only.
      setMissing(lacking);
      await tellMissing(texts.many_doc_req, () => lacking[0] && openExtras(lacking[0]));
      return false;
    });
    if (!isMeant) return;
    const userState = watchUser();
    const { tried, taken, left } = await sendAll(companyDB(), 'document', documentIds);
    // Nothing was tried, so there is no result to tell.
    if (tried === 0) return;
    const user = userState();
    if (taken === tried) return tellResult(user, savedText('all_sent', { all: tried }), 'good');
    // With 5 tried and 3 taken, the text says 3 of 5 either way. `left` above 0 picks the one
    // about the lost connection, 0 the one about reasons shown in the list.
    const some = savedText(left > 0 ? 'no_connection' : 'some_sent', { sent: taken, all: tried });
    tellResult(user, some, 'bad');
  };

  return { missing, open, transferOrder, deleteOrder, transferAll };
};
