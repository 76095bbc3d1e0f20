/*
 * Chooses the heading for a list of transferred documents. A table keyed by document type gives
 * the built-in text and, for some types, a pair of flags whose value takes precedence over that
 * text.
 */
import { CASH, CONSIGNMENT, DORDER, INVOICE, QUOTATION, SALES } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { type FlagName, flags } from '@/foundation/state/flags';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';

interface Title {
  readonly text: TextKey;
  /** The company's own titles, in English and in other languages. */
  readonly own?: readonly [FlagName, FlagName];
}

const titles: { readonly [documentType: string]: Title } = {
  [SALES]: { text: 'wv_tran_order', own: ['app_salesorder_trTitle', 'app_salesorder_trTitleZh'] },
  [QUOTATION]: { text: 'transferred_quotation', own: ['app_quot_trTitle', 'app_quot_trTitleZh'] },
  [CONSIGNMENT]: { text: 'tran_cons' },
  [INVOICE]: { text: 'tran_invoice' },
  [CASH]: { text: 'transferred_sales' },
  [DORDER]: { text: 'tran_do' },
};

/** The title of the list of transferred documents. */
export const transferredTitle = (texts: Texts, documentType = ''): string => {
  // A type without an entry, including the default, is titled as a credit: 'tran_credit'.
  const { text, own }: Title = titles[documentType] ?? { text: 'tran_credit' };
  // Index 0 is read for 'en' and index 1 for every other language. An unset or empty flag is falsy
  // and leaves the built-in text in place.
  const given = own && flags[own[currentLanguage.getLang() === 'en' ? 0 : 1]];
  return given ? String(given) : texts[text];
};
