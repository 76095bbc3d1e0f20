/*
 * Writes the unfinished payment of a salesperson as JSON into the header of the PAYMENT draft, and
 * restores it from there. What is stored is a reduced form: reading it back fills the gaps from
 * the empty defaults and turns the date into a Date again. `enteredNewPayment` reads the same
 * draft to decide whether there is anything to lose, and offers a function that empties it
 * together with its photos.
 */
import { draftOf, forgetDraft, noteInDraft } from '@/documents/draft';
import { PAYMENT } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { readDate } from '@/foundation/helper/readDate';
import type { Entered } from '@/navigation/askWhoseItIs';
import { unlessFull } from '@/platform/unlessFull';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { entryPhotos } from './chequePhoto';
import { dateForNext, type EnteredPayment, NOTHING_ENTERED } from './enteredPayment';
import { type KnockOff, NOTHING_OWED, settled } from './knockOff';
import { paymentText } from './paymentTexts';

/** The new payment. It is stored with each change, in the draft that has its number. */

interface PaymentContent {
  readonly entered: EnteredPayment;
  readonly knockOff: KnockOff;
}

/** Of the documents, only those that the payment settles are kept. The others are loaded again. */
export const keepPayment = (
  db: CompanyStore,
  salesperson: number,
  { entered, knockOff }: PaymentContent,
): void => {
  const debts = settled(knockOff);
  const { outstanding, shownOutstanding, unapplied } = knockOff;
  const content = { entered, knockOff: { debts, all: debts, outstanding, shownOutstanding, unapplied } };
  // Without a customer and a date the header becomes null, even if an amount was typed.
  const header = entered.cust_code || entered.date ? JSON.stringify(content) : null;
  unlessFull(() => noteInDraft(db, PAYMENT, salesperson, { header }));
};

export const keptPayment = (db: CompanyStore, salesperson: number): PaymentContent => {
  const { entered, knockOff } = Object(parseJson(draftOf(db, PAYMENT, salesperson)?.header));
  // JSON has turned the Date into a string, so it is read back here and put last, over the string
  // in `entered`.
  const date = entered?.date && readDate(entered.date);
  const kept: EnteredPayment = { ...NOTHING_ENTERED, ...entered, date };
  return { entered: { ...kept, ...dateForNext(kept) }, knockOff: { ...NOTHING_OWED, ...knockOff } };
};

/** The new payment, if anything but its customer was entered. */
export const enteredNewPayment = (db: CompanyStore): Entered | undefined => {
  const salesperson = activeSalesperson();
  const { entered } = keptPayment(db, salesperson);
  const photos = entryPhotos(db, salesperson);
  // The photos are checked too, because they are stored outside the header. A chosen method alone
  // doesn't count.
  if (!entered.amount && !entered.remark && !entered.cheque && !photos.exists()) return undefined;
  return {
    customer: entered,
    otherwise: paymentText('drops_payment'),
    startOver: () =>
      db.write(() => {
        photos.delete();
        forgetDraft(db, PAYMENT, salesperson, true);
      }),
  };
};
