/*
 * Words the companions of a document, meaning its payments, credit note and delivery order, for
 * two uses: rows that describe them, and a list of what is deleted or stays with the document.
 * Both build names from the same helpers and mark what is at the office. Callers pass whether
 * totals may be seen, or let `companionRowsOf` derive it from the stored document's type.
 */
import { shownAmount } from '@/foundation/helper/moneyTexts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { rulesFor } from '@/foundation/state/documentRules';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Companion, companionsOf, isTied } from './companions';
import { METHODS, methodName } from './payments/methods';
import { canPayOnline } from './payments/paidOnline';

/** A document's companions as text. */

const text = ownTexts({
  en: {
    paid: 'Paid @amount · @method',
    entered: 'Payment @amount · @method',
    payment: 'Payment #@id: @amount\u00a0·\u00a0@method',
    at_office: '@name (at the office)',
    outdated: '@name (at the office, without the latest changes)',
    also: 'These will be deleted too:',
    stays: 'This stays:',
  },
  zh: {
    paid: '已付 @amount · @method',
    entered: '收款 @amount · @method',
    payment: '收款 #@id：@amount\u00a0·\u00a0@method',
    at_office: '@name（已在公司后台）',
    outdated: '@name（已在公司后台，不含最新更改）',
    also: '以下也会删除：',
    stays: '以下会保留：',
  },
});

/**
 * A method that isn't in METHODS is shown as stored, in capitals.
 */
const methodText = (method = ''): string => {
  const known = METHODS.find(({ stored }) => stored === method);
  return known ? methodName(known.stored) : method.toUpperCase();
};

const paymentValues = ({ id, amount = 0, method }: Companion) => ({
  id,
  amount: shownAmount(amount),
  method: methodText(method),
});

/**
 * An independent companion that is still on the device isn't marked, while a final one is marked
 * wherever it is.
 */
const isAtOffice = ({ state, isHere }: Companion): boolean =>
  state === 'final' || (state === 'independent' && !isHere);

const withPlace = (name: string, companion: Companion): string =>
  isAtOffice(companion) ? text(companion.isOutdated ? 'outdated' : 'at_office', { name }) : name;

/** Includes the number, and the amount unless totals are restricted. */
const documentName = (companion: Companion, showsTotals: boolean): string => {
  const { role, id, amount } = companion;
  const texts = currentLanguage.language();
  // Any role but "credits" is named as a delivery order. An empty id is dropped together with its
  // "#".
  const name = [role === 'credits' ? texts.credit : texts.do, id && `#${id}`].filter(Boolean).join(' ');
  // An amount of 0 is still shown; only a missing one is left out. `showsTotals` is the boolean
  // parameter here and hides the function of that name below.
  const hasAmount = showsTotals && role === 'credits' && amount !== undefined;
  return hasAmount ? `${name}: ${shownAmount(amount)}` : name;
};

/** One line per companion, such as "Paid RM258.00 · CASH". */
export const companionRows = (companions: readonly Companion[], showsTotals: boolean): string[] =>
  companions.map((companion) => {
    // Payments skip the office mark in these rows, unlike in `whatGoesToo`. Their amount doesn't
    // depend on `showsTotals`.
    if (companion.role !== 'pays') return withPlace(documentName(companion, showsTotals), companion);
    // Where customers can pay online, a payment counts as paid only once the back office confirms it.
    const isPaid = !isTied(companion) || !canPayOnline();
    // "Entered" needs both a tied payment and online payment being available. In all other cases
    // the row says "paid".
    return text(isPaid ? 'paid' : 'entered', paymentValues(companion));
  });

/** Like `companionRows`, for a saved document. */
export const companionRowsOf = (db: CompanyStore, documentId: string): string[] => {
  const documentType = db.get('order_table', documentId)?.doc_type ?? '';
  // Here `showsTotals` is the function. It is defined further down, which works because this runs
  // after the module has loaded.
  return companionRows(companionsOf(db, documentId), showsTotals(documentType));
};

/** Lists what is deleted with a document, and what is kept. */
export const whatGoesToo = (companions: readonly Companion[], showsTotals: boolean): string[] => {
  const nameOf = (companion: Companion): string => {
    const isPayment = companion.role === 'pays';
    const name = isPayment ? text('payment', paymentValues(companion)) : documentName(companion, showsTotals);
    return withPlace(name, companion);
  };
  // A part without companions adds nothing, not even its heading. One tied companion and no others
  // give three entries: a blank line, the "also" heading and the name.
  const part = (heading: 'also' | 'stays', named: readonly Companion[]): string[] =>
    named.length > 0 ? ['', text(heading), ...named.map(nameOf)] : [];
  // `isTied` splits the list, so each companion appears in exactly one part.
  return [
    ...part('also', companions.filter(isTied)),
    ...part(
      'stays',
      companions.filter((companion) => !isTied(companion)),
    ),
  ];
};

/** Whether totals are visible both in the cart and in the list of saved documents. */
export const showsTotals = (documentType: string): boolean => {
  const { restrictions } = rulesFor(documentType);
  // A restriction in either place is enough to hide totals.
  return ![...restrictions('cart'), ...restrictions('order_list')].includes('grand_total');
};
