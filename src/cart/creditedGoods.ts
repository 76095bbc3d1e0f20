import { amountDue, amountToPay } from '@/documents/totals';
import { creditNoteOf } from '@/documents/transfer/creditNumber';
import { CREDIT } from '@/foundation/constants/values';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartContent } from './cartContent';

/** Goods that come back with a sale are no part of its total: they have a credit note of their own. */

const creditText = (amount: number, number = ''): string => {
  const name = [currentLanguage.language().credit, number && `#${number}`].filter(Boolean).join(' ');
  return `${name}: ${ifNegative(amount, false)}`;
};

/** "" when nothing comes back. */
export const creditedInCart = (
  db: CompanyStore,
  { document, lines }: Pick<CartContent, 'document' | 'lines'>,
): string => {
  const returned = document.type === CREDIT ? [] : lines.filter((line) => line.is_return);
  return returned.length > 0 ? creditText(amountDue(db, CREDIT, returned).due) : '';
};

/** The same of a sale that is saved. */
export const creditedBySale = (db: CompanyStore, documentId: string): string => {
  const note = creditNoteOf(db, documentId);
  return note ? creditText(amountToPay(note), note.order_id) : '';
};
