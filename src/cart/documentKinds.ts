/*
 * Keeps one table of what differs between document types: title texts, navigation stacks, the
 * payment switch and the flags with a company's own titles. `documentTitle` and `takesPayment`
 * both look up their entry through `documentKind`, which has an answer for any type. The table
 * holds only keys and flag names; texts and flag values are read at each call, so a changed
 * language or setting counts from the next call on.
 */
import {
  CASH,
  CONSIGNMENT,
  CREDIT,
  DORDER,
  INVOICE,
  NO,
  QUOTATION,
  SALES,
} from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { type FlagName, flags, isOn } from '@/foundation/state/flags';
import type { TextKey, Texts } from '@/foundation/texts/UiTexts';
import type { StackWith } from '@/navigation/params';

/** The titles, screens and switches of each document type. */

type TitledScreen = 'new' | 'edit' | 'saved';

interface DocumentKind {
  readonly titles: Readonly<Record<TitledScreen, TextKey>>;
  /** The stacks where new documents are entered and where saved ones are listed. */
  readonly stacks: { readonly new: StackWith<'AddProduct'>; readonly saved: StackWith<'EditCart'> };
  /** The switch that allows a payment with the document. */
  readonly payment?: FlagName;
  /** The company's own titles, in English and in the other language. They apply while `on` is set. */
  readonly ownTitles?: { readonly on: FlagName } & Readonly<
    Record<TitledScreen, readonly [FlagName, FlagName]>
  >;
}

/**
 * Stands outside the table because it is also the entry for types that the table lacks.
 */
const creditNote: DocumentKind = {
  titles: { new: 'n_credit', edit: 'edit_credit', saved: 'saved_credit' },
  stacks: { new: 'CreditNote', saved: 'SavedCn' },
};

const kinds: { readonly [documentType: string]: DocumentKind } = {
  [SALES]: {
    titles: { new: 'so', edit: 'edit_order', saved: 'saved_order' },
    stacks: { new: 'Cart', saved: 'OrdersList' },
    payment: 'app_salesorder_payment',
    ownTitles: {
      on: 'app_salesorder',
      new: ['app_salesorder_nTitle', 'app_salesorder_nTitleZh'],
      edit: ['app_salesorder_eTitle', 'app_salesorder_eTitleZh'],
      saved: ['app_salesorder_sTitle', 'app_salesorder_sTitleZh'],
    },
  },
  [QUOTATION]: {
    titles: { new: 'new_quotation', edit: 'edit_quotation', saved: 'saved_quotation' },
    stacks: { new: 'Quotation', saved: 'SavedQuotation' },
    ownTitles: {
      on: 'app_quotation',
      new: ['app_quot_nTitle', 'app_quot_nTitleZh'],
      edit: ['app_quot_eTitle', 'app_quot_eTitleZh'],
      saved: ['app_quot_sTitle', 'app_quot_sTitleZh'],
    },
  },
  [CASH]: {
    titles: { new: 'new_sales', edit: 'edit_sales', saved: 'saved_sales' },
    stacks: { new: 'CashSales', saved: 'SavedCashSales' },
    payment: 'app_cash_sales_payment',
  },
  [INVOICE]: {
    titles: { new: 'n_inv', edit: 'edit_inv', saved: 'saved_inv' },
    stacks: { new: 'Invoice', saved: 'SavedInvoice' },
    payment: 'app_invoice_payment',
  },
  [DORDER]: {
    titles: { new: 'new_do', edit: 'edit_do', saved: 'saved_do' },
    stacks: { new: 'DeliveryOrder', saved: 'SavedDO' },
  },
  [CONSIGNMENT]: {
    titles: { new: 'consignment', edit: 'edit_const', saved: 'saved_cons' },
    stacks: { new: 'Consign', saved: 'SavedConsign' },
  },
  [CREDIT]: creditNote,
};

/**
 * An unknown type is treated as a credit note, so callers never get undefined, and no payment is
 * offered for it.
 */
export const documentKind = (documentType: string): DocumentKind => kinds[documentType] ?? creditNote;

export const documentTitle = (documentType: string, titled: TitledScreen, texts: Texts): string => {
  const { titles, ownTitles } = documentKind(documentType);
  // With no own titles, or with their switch off, both names are undefined and the built-in text
  // is used. For SALES with `app_salesorder` on, 'edit' gives `app_salesorder_eTitle` and
  // `app_salesorder_eTitleZh`.
  const [english, other] = ownTitles && isOn(flags[ownTitles.on]) ? ownTitles[titled] : [];
  // Any language but 'en' takes the second flag.
  const flag = currentLanguage.getLang() === 'en' ? english : other;
  // A flag that is missing or empty counts as NO, just like one that is set to NO; in each case
  // the built-in title is shown.
  const own = String((flag && flags[flag]) || NO);
  return own === NO ? texts[titles[titled]] : own;
};

/** Whether a payment can be taken with documents of this type. */
export const takesPayment = (documentType: string): boolean => {
  const { payment } = documentKind(documentType);
  // A type without a payment switch, such as a quotation, never takes a payment, whatever the
  // flags say.
  return payment !== undefined && isOn(flags[payment]);
};
