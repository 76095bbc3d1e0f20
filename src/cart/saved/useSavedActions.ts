import { useRef, useState } from 'react';
import { documentFieldValidations } from '@/documents/fields/documentFieldValidations';
import { savedDocument } from '@/documents/savedDocument';
import { DELETED } from '@/foundation/constants/flags';
import { customAlert } from '@/foundation/helper/alerts';
import { MessageBox } from '@/foundation/state/MessageBox';
import { tellNotBuilt } from '@/shell/navigation/tellNotBuilt';
import { heldDB } from '@/storage/files/heldStore';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { openSaved } from './openSaved';
import { savedText } from './savedTexts';
import { type Sent, sendSaved } from './sendSaved';

interface Given {
  /** What the back office keeps from the list. */
  readonly restrictions: readonly string[];
  /** Shows the details of a document, to be filled in. */
  readonly openExtras: (documentId: string) => void;
}

/** What the buttons of the saved documents do. */
export const useSavedActions = ({ restrictions, openExtras }: Given) => {
  const texts = useTexts();
  const [missing, setMissing] = useState<readonly string[]>([]);

  const validate = (documentId: string, silent: boolean) => {
    const header = savedDocument(heldDB(), documentId)?.header();
    const fields = {
      translated: texts,
      udf_values: header?.udf_fields ?? [],
      deliveryNote: header?.order_delivery_note ?? '',
      warehouse: header?.warehouse,
    };
    return documentFieldValidations(fields, silent);
  };

  /** Asks once, however often the button is tapped. */
  const isAsking = useRef(false);
  const askOnce = async <Answer>(question: () => Promise<Answer>): Promise<Answer | undefined> => {
    if (isAsking.current) return undefined;
    isAsking.current = true;
    try {
      return await question();
    } finally {
      isAsking.current = false;
    }
  };

  const because = (message: string, { reasons }: Sent): string => [message, ...new Set(reasons)].join('\n\n');

  const isSure = (title: string, question: string, yes: string): Promise<boolean> =>
    customAlert<boolean>(
      question,
      [
        { text: texts.cancel, answer: false, style: 'cancel' },
        { text: yes, answer: true },
      ],
      title,
    );

  const open = useLatest((documentId: string) => {
    if (restrictions.includes('edit')) MessageBox.show(texts.not_allowed_edit, 'warning');
    else openSaved(heldDB(), documentId);
  });

  const transferOrder = useLatest(async (documentId: string): Promise<void> => {
    if (restrictions.includes('transfer')) return MessageBox.show(texts.must_transfer_all, 'warning');
    const answer = await askOnce(async () => {
      const { goodToGo, showOptions } = await validate(documentId, false);
      if (showOptions) openExtras(documentId);
      if (!goodToGo) return undefined;
      setMissing((before) => before.filter((id) => id !== documentId));
      return customAlert<'transfer' | 'preview' | undefined>(
        texts.proceed_tran_order,
        [
          { text: texts.cancel, answer: undefined, style: 'cancel' },
          { text: texts.transfer, answer: 'transfer' },
          { text: texts.preview_transfer, answer: 'preview' },
        ],
        texts.tran_order,
      );
    });
    if (answer === 'preview') return tellNotBuilt();
    if (!answer) return;
    const sent = await sendSaved([documentId]);
    if (sent.tried === 0) return;
    if (sent.taken > 0) return MessageBox.show(texts.tran_order_success, 'success');
    return MessageBox.show(because(texts.tran_order_fail, sent), 'danger');
  });

  const deleteOrder = useLatest(async (documentId: string): Promise<void> => {
    if (restrictions.includes('delete')) return MessageBox.show(texts.not_allowed_delete, 'warning');
    const isMeant = await askOnce(() => isSure(texts.del_order, texts.proceed_del_order, texts.delete));
    if (!isMeant) return;
    const sent = await sendSaved([documentId], DELETED);
    if (sent.tried === 0) return;
    if (sent.taken > 0) return MessageBox.show(texts.doc_deleted, 'warning');
    return MessageBox.show(because(texts.del_order_fail, sent), 'danger');
  });

  /** Sends all of them or, when one lacks something that the company asks for, none. */
  const transferAll = async (documentIds: readonly string[]): Promise<void> => {
    const isMeant = await askOnce(async () => {
      const lacking: string[] = [];
      for (const id of documentIds) if ((await validate(id, true)).failed) lacking.push(id);
      if (lacking.length === 0) return isSure(texts.tran_order, texts.proceed_tran_order, texts.ok);
      setMissing(lacking);
      await MessageBox.show(texts.many_doc_req, 'warning');
      return false;
    });
    if (!isMeant) return;
    const { tried, taken } = await sendSaved(documentIds);
    if (tried === 0) return;
    if (taken === tried) return MessageBox.show(savedText('all_sent', { all: tried }), 'success');
    return MessageBox.show(savedText('some_sent', { sent: taken, all: tried }), 'warning');
  };

  return { missing, open, transferOrder, deleteOrder, transferAll };
};
