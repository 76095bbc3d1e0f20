/*
 * Finds out whether a new document without lines still holds something the user entered, and
 * describes it for the question whose it is. With lines, or with nothing left over, the result is
 * undefined. Otherwise it has the customer, a text about what starting over drops, and
 * `startOver`, which clears the draft only when it is called.
 */
import { countBundles } from '@/documents/bundles/pickedBundles';
import { customerUnder } from '@/documents/chosenCustomer';
import { companionsOf } from '@/documents/companions';
import { whatGoesToo } from '@/documents/companionTexts';
import { draftHeader, forgetDraft, keptNumber } from '@/documents/draft';
import { newDocument } from '@/documents/newDocument';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import { tryWrite } from '@/documents/tryWrite';
import type { EnteredHeader } from '@/documents/workingDocument';
import { bundleKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_BUNDLE, BUNDLE_DRAFT, SALES } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { ownTexts } from '@/foundation/texts/ownTexts';
import type { Entered } from '@/navigation/askWhoseItIs';
import { clearCart } from '@/outbox/clearCart';
import { draftPhotos } from '@/storage/access/uploadBindings';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

const text = ownTexts({
  en: { drops: 'Starting over clears the cart. To keep what you entered, add the products and save first.' },
  zh: { drops: '重新开始会清空购物车。如需保留已输入的内容，请先添加产品并保存。' },
});

/**
 * Date, warehouse and consignment type are taken out first, so they alone don't count as entered
 * details. One filled value among the rest is enough. Null, 0 and '' count as empty, and so does
 * an empty array, which is truthy but turns into ''.
 */
const hasDetails = ({ order_date, warehouse, consignment_type, ...forCustomer }: EnteredHeader): boolean =>
  Object.values(forCustomer).some((value) => value && String(value) !== '');

/**
 * Passes the result on, so that the caller of `startOver` still sees a failure after the user was
 * told. The message isn't waited for.
 */
const tellUnless = (isCleared: boolean): boolean => {
  if (!isCleared) void tell(currentLanguage.language().err_msg, 'danger');
  return isCleared;
};

/**
 * What remains of a new document whose last line was deleted, such as money that was taken. With lines, another
 * customer is a correction.
 */
export const abandonedSale = async (db: CompanyStore, type = SALES): Promise<Entered | undefined> => {
  const owner = activeSalesperson();
  const document = newDocument(db, type);
  if (document.lines().length > 0) return undefined;
  const number = keptNumber(db, type, owner) ?? '';
  // Awaited before the companions are looked up, so that anything it stores under this number is
  // found there.
  await notePaidOnline(db, number);
  const companions = companionsOf(db, number);
  const hasPhotos = draftPhotos(db, owner, number).exists();
  // A single leftover is enough to ask: a companion, a header detail or a photo.
  if (companions.length === 0 && !hasDetails(document.header()) && !hasPhotos) return undefined;
  return {
    customer: document.customer(),
    otherwise: [text('drops'), ...whatGoesToo(companions, true)].join('\n'),
    startOver: async () => tellUnless(await clearCart(db, document)),
  };
};

/** The details that remain of a new order whose last bundle was deleted. */
export const abandonedBundles = (db: CompanyStore): Entered | undefined => {
  const owner = activeSalesperson();
  if (countBundles(db, '') > 0 || !hasDetails(draftHeader(db, BUNDLE_DRAFT, owner))) return undefined;
  return {
    customer: customerUnder(db, owner, bundleKeysOf(ADD_BUNDLE)),
    otherwise: text('drops'),
    // Gives its result at once, unlike the sale's `startOver`, which has to wait for `clearCart`.
    startOver: () => tellUnless(tryWrite(db, () => forgetDraft(db, BUNDLE_DRAFT, owner))),
  };
};
