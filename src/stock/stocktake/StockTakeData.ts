import { customAlert } from '@/foundation/helper/alerts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { send, sendAndTell } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { emptyBag, saveBag } from './bagCustomer';
import { type CountedCustomer, type Counting, forgetCustomer, savedTake } from './counting';

/** What becomes of a stock take: a draft, nothing, or something that the office has. */

/** The bag becomes a draft and is empty again; a draft that was counted on is one already. */
export const saveStockTakeData = (db: CompanyStore, counting: Counting, customer: CountedCustomer): void =>
  db.write(() => {
    if (counting.st_id === undefined) {
      saveBag(db, counting.owner, customer);
      return;
    }
    const { cust_code, cust_name: cust_company_name } = customer;
    const take = savedTake(db, counting);
    take.linked('st_items').update({ cust_code });
    take.update({ cust_code, cust_company_name, updated_at: new Date() });
    forgetCustomer(db, counting);
  });

/** A draft is only marked as deleted. */
export const clearStockTake = (db: CompanyStore, counting: Counting): void =>
  db.write(() => {
    if (counting.st_id === undefined) {
      emptyBag(db, counting.owner);
      return;
    }
    savedTake(db, counting).update({ deleted: true });
    forgetCustomer(db, counting);
  });

/** Asks whether the draft is to stay on the phone when the office has it, and sends it. */
export const offerToSend = async (db: CompanyStore, st_id: number): Promise<void> => {
  const texts = currentLanguage.language();
  const as = await customAlert<'final' | 'draft' | undefined>('', [
    { text: texts.trans_only, answer: 'final' },
    { text: texts.save_phone, answer: 'draft' },
    { text: texts.cancel, answer: undefined, style: 'cancel' },
  ]);
  const id = String(st_id);
  if (as === 'final') void sendAndTell(db, { kind: 'stockTake', id, as });
  if (as !== 'draft') return;
  const { isTaken } = await send(db, 'stockTake', id, as);
  if (isTaken) db.from('saved_stock_take').where({ st_id }).update({ backoffice_informed: true });
};
