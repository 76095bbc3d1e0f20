/*
 * Runs `unsentHere` and `listUnsent` together on real company stores, to prove that a reset
 * warning covers more than the person logged in. Records are put into two companies under
 * salespersons 7, 8 and 9, and the result is read as the sentence a user would see. The second
 * login makes "south" the active company, so the records in "north" are counted while it is not
 * the active one.
 */
import { beforeEach, expect, it } from 'vitest';
import { PREF_CHECKIN_START } from '@/foundation/constants/keys';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { listUnsent } from '@/outbox/listUnsent';
import { deviceStore } from '@/platform/deviceStore';
import { store } from '@/storage/access/preferenceRows';
import { openCompanyFile } from '@/storage/files/activeStore';
import { companyFile } from '@/storage/files/companyList';
import { MultiCompany } from '@/storage/files/MultiCompany';
import type { CompanyStore } from '@/storage/schema/tables';
import { unsentHere } from './unsentHere';

/**
 * Commits the login before opening the store. `unsentHere` gets its files from `MultiCompany`, so
 * the company has to be known there to be counted.
 */
const logIn = async (company: string, salespersonID: number): Promise<CompanyStore> => {
  const companies = MultiCompany.getInstance();
  companies.multiCompObj = {
    lastLoginRecord: null,
    selectedDB: companyFile(company),
    salespersonID,
    salespersonUserName: 'AMIN',
    salespersonCompany: company,
  };
  await companies.commit();
  return openCompanyFile(companyFile(company));
};

const pay = (db: CompanyStore, payment_id: string, salesperson_id: number) =>
  db.upsert('salesperson_payment', { payment_id, salesperson_id, cust_code: 'C1' });

const listed = async (language: string): Promise<string> => {
  // The language is set first because `listUnsent` takes no language and words its text in the
  // current one.
  currentLanguage.setLang(language);
  return listUnsent((await unsentHere()).unsent);
};

beforeEach(() => deviceStore.clear());

it('lists unsent records of all users and companies', async () => {
  const first = await logIn('north', 7);
  // With nothing unsent the text is empty, and the reset panel relies on this to leave out its
  // warning.
  expect(await listed('en')).toBe('');
  pay(first, 'OR-1', 7);
  pay(first, 'OR-2', 8);
  const line = {
    quantity: 1,
    unit_price: 5,
    sub_total: 5,
    doc_type: 'sales',
    salesperson_id: 7,
    random_id: 1,
  };
  // Both lines have `random_id` 1 and the same salesperson, so they are two lines of a single
  // cart.
  first.upsert(
    'order_cart_table',
    [1, 2].map((cart_id) => ({ ...line, cart_id })),
  );
  first.upsert('stock_transfer_cart', { random_id: '1', salesperson_id: 8 });
  first.upsert('saved_stock_take', { st_id: 5, cust_code: 'C1', salesperson_id: 7 });
  // Deleted on the phone, but not yet cancelled at the office.
  const cancelled = { kind: 'document', record_id: 'SO-1', sent_as: 'cancelled', waits: true };
  first.upsert('outbox', { entry_id: 'document:SO-1', salesperson_id: 7, ...cancelled });
  // A waiting entry of kind "job" adds nothing to the expected text; the one cancellation comes
  // from the document entry above.
  const told = { kind: 'job', record_id: '', sent_as: 'final', waits: true };
  first.upsert('outbox', { entry_id: 'job:', salesperson_id: 7, ...told });
  const second = await logIn('south', 9);
  const visit = { random_id: 'V', cust_id: 1, cust_name: 'Ah Seng', salesperson_id: 9 };
  second.upsert('check_in_table', [
    { ...visit, check_in_id: 'V1', status: 1 },
    { ...visit, check_in_id: 'V2', status: 0 },
  ]);
  // Salesperson 8 has not logged in to this company here, yet a visit started under that number
  // has to count as well.
  for (const owner of [8, 9]) store(second, owner, PREF_CHECKIN_START, '05-03-2026 09:30');
  // Payments OR-1 and OR-2 belong to different people and give 2. Three cart rows give 2 carts,
  // and two check-in rows with two stored start times give 3 visits.
  expect(await listed('en')).toBe('2 open carts, 2 payments, 3 visits, 1 stock count, 1 cancellation');
  expect(await listed('zh')).toBe('2个未保存的购物车、2笔收款、3次签到、1次盘点、1项取消');
});
