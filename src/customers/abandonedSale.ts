import { companionsOf } from '@/documents/companions';
import { whatGoesToo } from '@/documents/companionTexts';
import { keptNumber } from '@/documents/draft';
import { newDocument } from '@/documents/newDocument';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import { SALES } from '@/foundation/constants/values';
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
 * What remains of a new document whose last line was deleted, such as money that was taken. With lines, another
 * customer is a correction.
 */
export const abandonedSale = async (db: CompanyStore, type = SALES): Promise<Entered | undefined> => {
  const owner = activeSalesperson();
  const document = newDocument(db, type);
  if (document.lines().length > 0) return undefined;
  const number = keptNumber(db, type, owner) ?? '';
  await notePaidOnline(db, number);
  const companions = companionsOf(db, number);
  const { order_date, warehouse, consignment_type, ...forCustomer } = document.header();
  const hasDetails = Object.values(forCustomer).some((value) => value && String(value) !== '');
  if (companions.length === 0 && !hasDetails && !draftPhotos(db, owner, number).exists()) return undefined;
  return {
    customer: document.customer(),
    otherwise: [text('drops'), ...whatGoesToo(companions, true)].join('\n'),
    startOver: async () => {
      const isCleared = await clearCart(db, document);
      if (!isCleared) void tell(currentLanguage.language().err_msg, 'danger');
      return isCleared;
    },
  };
};
