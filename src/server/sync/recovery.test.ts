/*
 * Runs each recovery against a test office: it downloads everything, loses one record locally and
 * expects `recover` to bring it back. The local count is compared with the office's own count
 * before and after the loss. On the way, a switch of company and a dropped request must both make
 * `recover` return false. The last test signs in as another salesperson, whose device holds more
 * customers than the office counts for them. The tests share one store and one office, so each
 * builds on the data left by those before it.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { eq } from '@/storage/engine/conditions';
import { openCompanyFile } from '@/storage/files/activeStore';
import type { FieldOf, TableName } from '@/storage/schema/tables';
import { openTestOffice, workFor } from '../testOffice';
import { keepPicturesInMemory } from '../testPictures';

keepPicturesInMemory();
const office = await openTestOffice();
/**
 * Static imports would run before the office is open, so these modules are loaded here instead.
 */
const { getDataCount } = await import('../pages/account');
const { DownloadManager } = await import('./DownloadManager');
const { RECOVERIES, recover } = await import('./recovery');

// Hides the warnings about the lost reply.
vi.spyOn(console, 'warn').mockImplementation(() => {});

const db = await openCompanyFile('serimaju.realm');

const lose =
  <T extends TableName>(table: T, key: FieldOf<T>) =>
  (lost: string | number) =>
    db.from(table).where(eq(key, lost)).delete();

/**
 * Keyed by `fix`, so that each recovery finds the loss that it has to repair.
 */
const LOSSES = {
  customer: (code: string | number) => {
    const customer = db.get('customer_table', code);
    // The count covers only the salesperson's own customers, so losing the relation is enough to
    // make one missing. The customer's row itself stays.
    lose('salesperson_customer_table', 'customer_id')(customer?.cust_id ?? 0);
    // Another salesperson's customer, which the server doesn't count
    db.upsert('customer_table', { cust_id: 9999, cust_code: 'OTHER', cust_company_name: 'Other' });
  },
  category: lose('category_table', 'category_id'),
  product: lose('product_table', 'product_code'),
  purchasePrice: lose('product_purchase_price', 'id'),
  price: lose('product_uom_price_table', 'product_uom_price_id'),
  priceTag: lose('product_special_price', 'product_price_id'),
  outso: lose('outstanding_so', 'so_docno'),
  // No entry of `RECOVERIES` has this `fix`.
  image: () => {},
};

const NOTHING_MORE = { downloadPriceHistory: false, downloadImage: false, downloadDocTemplate: false };

beforeAll(async () => {
  await workFor('serimaju', '2');
  await office.change('serimaju', 'customers', '300-A002', { customer_status: 0 });
  await DownloadManager.handleDownload(NOTHING_MORE);
});
afterAll(office.close);

it.each(RECOVERIES)('restores a missing $fix', async (set) => {
  const inCloud = Number((await getDataCount())?.[set.inCloud]);
  expect(set.count(db)).toBe(inCloud);
  const lost = set.keys(db).at(-1) ?? '';
  LOSSES[set.fix](lost);
  expect(set.count(db)).toBe(inCloud - 1);

  // The user switches to another company before the request
  const ofAnother = recover(set);
  // The recovery has started but isn't awaited yet, so the company changes while it is under way.
  await workFor('KinabaluHW', '2');
  expect(await ofAnother).toBe(false);
  await workFor('serimaju', '2');

  // Only the first of the next two attempts fails. The second shows that a failed recovery can
  // simply be repeated.
  await office.misbehave({ match: 'downloadMissingData', do: 'dropBefore' });
  expect(await recover(set)).toBe(false);
  expect(await recover(set)).toBe(true);
  expect([set.count(db), set.keys(db)]).toEqual([inCloud, expect.arrayContaining([lost])]);
});

it("notices a leader's missing customer despite the team's customers", async () => {
  await workFor('serimaju', '1');
  await DownloadManager.handleDownload(NOTHING_MORE);
  const [customers] = RECOVERIES;
  const inCloud = (await getDataCount())?.custInCloud ?? 0;
  // Counting the whole table would hide a loss here, because the extra customers make up for it.
  expect(db.from('customer_table').count()).toBeGreaterThan(inCloud);
  expect(customers?.count(db)).toBe(inCloud);
  LOSSES.customer('300-A001');
  expect(customers?.count(db)).toBe(inCloud - 1);
});
