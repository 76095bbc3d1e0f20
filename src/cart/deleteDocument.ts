import { notePaidOnline } from '@/documents/payments/paidOnline';
import { documentsMadeFrom, keepCreditNote } from '@/documents/referenceDocuments';
import { amountToPay } from '@/documents/totals';
import { creditNoteOf } from '@/documents/transfer/creditNumber';
import { customAlert } from '@/foundation/helper/alerts';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { documentText } from './documentTexts';

/** Deletes a saved document here and at the office. */

const amountOf = (db: CompanyStore, order_id: string): string =>
  ifNegative(amountToPay(db.get('order_table', order_id) ?? {}), false);

/** What was made from the document, or taken with it, is nothing without it. */
const whatGoesToo = (db: CompanyStore, documentId: string, note: string | undefined): string[] => [
  ...(note ? [documentText('credit_note', { id: note, amount: amountOf(db, note) })] : []),
  ...documentsMadeFrom(db, documentId).filter((id) => id !== note),
  ...db
    .from('salesperson_payment')
    .where({ with_doc_id: documentId, is_paid: false })
    .pick('payment_id', 'payment_amount')
    .map(({ payment_id, payment_amount }) =>
      documentText('payment', { id: payment_id, amount: ifNegative(payment_amount ?? 0, false) }),
    ),
];

/** Cancels it at the office, at once or as soon as there is a connection. */
export const cancelDocument = async (db: CompanyStore, documentId: string): Promise<void> => {
  const userState = watchUser();
  const texts = currentLanguage.language();
  const name = nameOf(db, 'document', documentId);
  const { isTaken, isLater, reason } = await send(db, 'document', documentId, 'cancelled');
  const isGone = isTaken || isLater;
  const result = isGone ? texts.doc_deleted : texts.del_order_fail;
  const more = isLater ? documentText('told_later') : reason;
  const message = [name, result, more].filter(Boolean).join('\n\n');
  tellResult(userState(), message, isGone ? 'warning' : 'danger');
};

/** Whether it is meant: the question names the document, and all that would go with it. */
export const askToDelete = async (db: CompanyStore, documentId: string): Promise<boolean> => {
  await notePaidOnline(db, documentId);
  const texts = currentLanguage.language();
  const note = creditNoteOf(db, documentId)?.order_id;
  const others = whatGoesToo(db, documentId, note);
  const also = others.length > 0 ? ['', documentText('also'), ...others] : [];
  const answer = await customAlert<'none' | 'all' | 'keep'>(
    [nameOf(db, 'document', documentId), texts.proceed_del_order, ...also].join('\n'),
    [
      { text: texts.cancel, answer: 'none', style: 'cancel' },
      ...(note ? [{ text: documentText('keep_note'), answer: 'keep' } as const] : []),
      { text: texts.delete, answer: 'all', style: 'destructive' },
    ],
    texts.del_order,
  );
  if (answer === 'keep') keepCreditNote(db, documentId);
  return answer !== 'none';
};
