/*
 * Checks how a login chooses and opens a company's file, and how files with an earlier schema are
 * brought up to date. The first suite goes through `MultiCompany`, as the login screen does. The
 * second writes a file with an old schema, closes it and opens it again through `openCompanyFile`,
 * which migrates it. Opened stores stay in a map shared by all tests, so each migration test has a
 * file name of its own.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { deviceStore } from '@/platform/deviceStore';
import { openFile } from '@/platform/sqlite';
import { followCodes } from '../access/formerCodes';
import { openStore, storedVersion } from '../engine/openStore';
import { type TableName, tables } from '../schema/tables';
import { NEWEST, schemaList } from '../schema/versions';
import { openCompanyFile, withCompanyDB } from './activeStore';
import { companyDB, heldProfile } from './companyDB';
import { companyFile, type MultiCompObj } from './companyList';
import { MultiCompany } from './MultiCompany';

const login = (company: string, salesperson: number, name: string): MultiCompObj => ({
  lastLoginRecord: null,
  selectedDB: companyFile(company),
  salespersonID: salesperson,
  salespersonUserName: name,
  salespersonCompany: company,
});

const companies = MultiCompany.getInstance();

/** Doesn't await every call, just like the login screen. */
const logIn = async (record: MultiCompObj) => {
  companies.multiCompObj = record;
  // Before it returns, `commit` has noted which files were known and queued the switch, so the
  // calls below wait for it.
  companies.commit();
  companies.fetchMulti();
  // Compares with the files noted by `commit`, so a new company still counts as new although its
  // login is stored by the time this resolves.
  const isNew = await companies.perform(record.salespersonCompany);
  // The active file is looked up at the moment of this call. Before the switch is done, the rows
  // would go to the previous company.
  await withCompanyDB(
    (db) =>
      db.upsert('preference_user', [
        { pref_key: 'api', pref_name: record.salespersonCompany },
        { pref_key: 'salesperson_id', pref_name: String(record.salespersonID) },
      ]),
    undefined,
  );
  return isNew;
};

describe('company files', () => {
  // Forgets the stored logins, but databases opened by earlier tests stay open.
  beforeEach(() => deviceStore.clear());

  it('derives the file from the company code and the stored logins', async () => {
    // Without a stored login the list holds just the active file, and without a company that is
    // the file for -1.
    expect(await companies.getDBList()).toEqual(['-1.realm']);
    deviceStore.set('api', 'old');
    expect(await companies.getDBList()).toEqual(['old.realm']);
    expect(await companies.getCompanyList()).toEqual(['old']);
    await logIn(login('abc', 7, 'AMIN'));
    // As soon as a login is stored, the list is the default file plus the files of the logins. The
    // company "old" never logged in, so it drops out.
    expect(await companies.getDBList()).toEqual(['default.realm', 'abc.realm']);
    expect(companies.getActive('abc')).toBe('abc.realm');
    // No login has this spelling, so the code leads to the default file.
    expect(companies.getActive('ABC')).toBe('default.realm');
    deviceStore.remove('api');
    // With a login stored, -1 stands for the default file, no longer for "-1.realm" as at the
    // start.
    expect(companies.getActive('-1')).toBe('default.realm');
  });

  it('switches to a company as its last user, with its data ready', async () => {
    expect(await logIn(login('North', 7, 'AMIN'))).toBe('1');
    // Another person in the same company uses the same file, so nothing is new.
    expect(await logIn(login('North', 8, 'BETTY'))).toBe('0');
    expect(await logIn(login('south', 3, 'CHONG'))).toBe('1');
    expect(heldProfile()).toMatchObject({ client: 'south', salesperson_id: 3, cust_code: '' });
    // Goes into the database of the active company, south. The last check shows that the later
    // "invoice" for North leaves it alone.
    setDocumentType('cash');

    // A failed `fetch` leaves `multiCompObj` as it was; the successful one below sets it for
    // `commit`.
    expect(await companies.fetch('north')).toBe('-1');
    // North has two logins, of users 7 and 8, and the later one wins.
    expect(await companies.fetch('North')).toMatchObject({ salespersonUserName: 'BETTY' });
    await companies.commit();
    expect(deviceStore.get('salesperson_id')).toBe('8');
    expect(deviceStore.get('username')).toBe('BETTY');
    expect(heldProfile()).toMatchObject({ client: 'North', salesperson_id: 8 });
    // Both ways lead to the same object, since an opened file is shared by all callers.
    expect(companyDB()).toBe(await openCompanyFile('North.realm'));
    setDocumentType('invoice');
    const south = await openCompanyFile('south.realm');
    const types = [companyDB(), south].map((db) => db.get('preference_user', '@doc_type')?.pref_name);
    expect(types).toEqual(['invoice', 'cash']);
  });

  it('stores no passwords and removes those of earlier versions', async () => {
    const old = { ...login('abc', 7, 'AMIN'), salespersonPassword: 'secret' };
    deviceStore.set('@storedKeyPairValues', JSON.stringify([old]));
    // The old list already names this company's file, so the company isn't new, although user 8
    // is.
    expect(await logIn(login('abc', 8, 'AMIN'))).toBe('0');
    const text = deviceStore.get('@storedKeyPairValues') ?? '';
    // The same name and company with another salesperson id is a separate login, so user 7 stays
    // in the list.
    expect(JSON.parse(text)).toHaveLength(2);
    expect(text).not.toContain('secret');
  });
});

describe('migration of a company file', () => {
  // Creates a file as a given schema version would have it. It bypasses `openCompanyFile`, whose
  // map would otherwise hand back this store later instead of opening and migrating the file.
  const storedAt = async (name: string, version: number) => {
    const entry = schemaList().find((candidate) => candidate.version === version);
    const database = await openFile(`${name}.realm`);
    return openStore(database, entry?.schema ?? {}, version);
  };

  it('runs every step from an early version and keeps all rows', async () => {
    const old = await storedAt('early', 18);
    old.upsert('salesperson_customer_table', {
      salesperson_customer_id: '60',
      customer_id: 12,
      salesperson_id: 5,
      active_status: 0,
    });
    // Both rows share grp_id 1, which the old table allows. The migrated "v2" table has room for
    // one of them, and the later row wins.
    const group = { grp_name: 'Tea', grp_code: 'T', grp_filter: 'hot' };
    old.upsert('product_group_table', [
      { ...group, grp_id: 1 },
      { ...group, grp_id: 1, grp_code: 'T2', grp_name: 'Tea, new' },
    ]);
    old.upsert('order_cart_table', {
      cart_id: 1,
      random_id: 2,
      salesperson_id: 5,
      quantity: 3,
      unit_price: 4,
      sub_total: 12,
      children: [{ child_parent: 'P', child_name: 'cup' }],
    });
    old.close();

    const db = await openCompanyFile('early.realm');
    expect(storedVersion(db.database)).toBe(NEWEST);
    // Stored as 0 above; a migration step sets it to 1.
    expect(db.from('salesperson_customer_table').pick('active_status')).toEqual([{ active_status: 1 }]);
    expect(db.from('product_group_table').count()).toBe(2);
    expect(db.from('product_group_table_v2').all()).toMatchObject([
      { grp_name: 'Tea, new', active_status: 1 },
    ]);
    expect(db.get('order_cart_table', 1)?.children).toMatchObject([{ child_name: 'cup' }]);
    // The child is still linked to its cart and wasn't copied a second time on the way.
    expect(db.from('order_cart_child').count()).toBe(1);
    // Counting fails on a table that doesn't exist, so this proves that the migrated file has
    // every table of the current schema.
    for (const table of Object.keys(tables) as TableName[]) db.from(table).count();
  });

  it('gives each salesperson a row of their own for a preference', async () => {
    const old = await storedAt('shared', 75);
    old.upsert('preference_user', { pref_key: 'K', pref_name: 'of 7', pref_salesperson: 7 });
    // With this index a key can belong to just one salesperson. Its SQL differs from the declared
    // one, so `buildIndexes` drops it and creates the index over both fields.
    old.database.exec(`DROP INDEX "preference_user.key";
      CREATE UNIQUE INDEX "preference_user.key" ON "preference_user" ("pref_key")`);
    old.close();
    const db = await openCompanyFile('shared.realm');
    // The second 8 must update the row of the first. The 7 meets the migrated row and sets its
    // pref_seq, while pref_name keeps "of 7" because an upsert changes only the fields it was
    // given.
    for (const owner of [8, 8, 7]) {
      db.upsert('preference_user', { pref_key: 'K', pref_seq: owner, pref_salesperson: owner });
    }
    expect(db.from('preference_user').pick('pref_salesperson', 'pref_name', 'pref_seq')).toEqual([
      { pref_salesperson: 7, pref_name: 'of 7', pref_seq: 7 },
      { pref_salesperson: 8, pref_name: null, pref_seq: 8 },
    ]);
  });

  it('keeps drafts, document numbers and the results of sending', async () => {
    const old = await storedAt('sending', 75);
    // The part before the first colon decides where an entry goes: "draft:sales:5" becomes the
    // draft "sales:5", and its ":header" entry fills a column of that same row.
    const rows = {
      'draft:sales:5': 'SO-8',
      'draft:sales:5:header': '{"order_remark":"X"}',
      'sent:sales:5': 'SO-8',
      'credit:SO-7': 'CN-3',
      'answer:SO-7': JSON.stringify({ sent: 'final', at: 1000, isTaken: false, reason: 'No stock' }),
      'answer:SO-6': JSON.stringify({ sent: 'draft', at: 1000, isTaken: true }),
      'edited:cash': 'CS-1',
      other: 'kept',
    };
    old.upsert(
      'preference_user',
      Object.entries(rows).map(([pref_key, pref_name]) => ({ pref_key, pref_name, pref_salesperson: 5 })),
    );
    old.close();
    const db = await openCompanyFile('sending.realm');
    // Of the eight entries, only the one without such a prefix remains a preference.
    expect(db.from('preference_user').pick('pref_key')).toEqual([{ pref_key: 'other' }]);
    expect(db.from('document_draft').sort('draft_id').all()).toMatchObject([
      { draft_id: 'sales:5', order_id: 'SO-8', header: '{"order_remark":"X"}' },
    ]);
    // CN-3 comes from the "credit" entry and SO-8 from "sent", so neither has an answer. The two
    // "answer" entries become "taken" or "refused" according to `isTaken`.
    expect(db.from('outbox').sort('record_id').all()).toMatchObject([
      { record_id: 'CN-3', made_for: 'SO-7', sent_as: null },
      { record_id: 'SO-6', sent_as: 'draft', answer: 'taken' },
      { record_id: 'SO-7', sent_as: 'final', answer: 'refused', reason: 'No stock', salesperson_id: 5 },
      { record_id: 'SO-8', sent_as: 'final', answer: null },
    ]);
  });

  it('asks for whole lists again whose rows lack a new column', async () => {
    // Taken out of the fields so that the file is created without this column.
    const { attribute_name, ...fields } = tables.product_attributes.fields;
    const product_attributes = { ...tables.product_attributes, fields };
    // The version is already the newest. Only the hash of the schema differs at the next opening,
    // and that alone must get the column added.
    const old = openStore(await openFile('grown.realm'), { ...tables, product_attributes }, NEWEST);
    const log = (table: string, salesperson_id: number) => ({ table, salesperson_id, date: '2026-03-05' });
    old.upsert('updateLog', [log('product_table', 7), log('product_table', 8), log('category_table', 7)]);
    old.close();
    const db = await openCompanyFile('grown.realm');
    // The new column is in product_attributes, whose rows product_table lists, so the entries of
    // both salespersons for product_table go. Categories have no part in this and keep theirs.
    expect(db.from('updateLog').pick('table')).toEqual([{ table: 'category_table' }]);
  });

  it('replaces prices and stock that were renamed without a note', async () => {
    const old = await storedAt('renamed', 80);
    const updated_at = new Date();
    // Both products have id 1, as after a change of code: TEA is the inactive one, TEA-2 its
    // successor. The warehouse is the end of the stock key, so "shelf 1 KL" gives KL.
    const product = (product_code: string, product_status: number, ...stocks: readonly string[]) => ({
      ...{ product_id: 1, product_code, product_status, updated_at },
      wh_stock: stocks.map((key) => ({ uniqueCode: key, product_code: 'TEA-2', wh_code: key.slice(-2) })),
    });
    old.upsert('product_table', [
      product('TEA', -1, 'TEA|HQ', 'shelf 1 KL'),
      product('TEA-2', 1, 'TEA-2|HQ', 'shelf 1 KL', 'shelf 2 KL'),
    ]);
    const log = (table: string) => ({ table, salesperson_id: 7, date: '2026-03-05' });
    old.upsert('updateLog', ['product_table', 'product_uom_price_table', 'product_special_price'].map(log));
    old.close();
    const db = await openCompanyFile('renamed.realm');
    // Without their log entries, both price lists count as never fetched; the entry for products
    // stays.
    expect(db.from('updateLog').pick('table')).toEqual([{ table: 'product_table' }]);
    // `followCodes` returns a function, and the second pair of brackets runs it.
    followCodes(db)();
    const stocked = db.from('warehouse_stock').pick('uniqueCode');
    // Four different stock keys were stored, "shelf 1 KL" being shared by both products. Only
    // "TEA|HQ", with the former code in its key, is gone.
    expect(stocked.map((row) => row.uniqueCode)).toEqual(['shelf 1 KL', 'TEA-2|HQ', 'shelf 2 KL']);
  });

  it('converts visit times to local text', async () => {
    const old = await storedAt('visits', 50);
    // Months count from 0, so 2 is March. The date is built from local parts, which makes the
    // expected text the same in every time zone.
    old.upsert('customer_sched_table', [
      { unique_key: 'a', sched_date: new Date(2021, 2, 5, 9, 30), updated_at: 'x' },
      { unique_key: null, sched_datetime: 'kept' },
    ]);
    old.close();
    const db = await openCompanyFile('visits.realm');
    expect(db.from('customer_sched_table').pick('sched_datetime', 'updated_at')).toEqual([
      { sched_datetime: '2021-03-05 09:30:00', updated_at: '' },
      { sched_datetime: 'kept', updated_at: '' },
    ]);
  });

  it('keeps all rows when a step fails, and rejects files of newer versions', async () => {
    const old = await storedAt('broken', 18);
    old.upsert('product_group_table', { grp_id: 1, grp_name: 'Tea', grp_code: 'T', active_status: 0 });
    // Plain SQL gets a null into the name without passing through the store's encoding.
    old.database.exec('UPDATE product_group_table SET grp_name = NULL');
    old.close();
    const db = await openCompanyFile('broken.realm');
    expect(db.from('product_group_table').pick('grp_code', 'active_status')).toEqual([
      { grp_code: 'T', active_status: 1 },
    ]);
    // The group didn't reach the new table, yet the file opened, the old row survived and its
    // status was still changed from 0 to 1.
    expect(db.from('product_group_table_v2').count()).toBe(0);

    const later = await openFile('later.realm');
    // The table is needed because a file without tables counts as new, whatever its user_version
    // says.
    later.exec('CREATE TABLE news (id); PRAGMA user_version = 999');
    later.close();
    // This suite doesn't clear the device store by itself. With logins left from the first one,
    // the unknown code "later" would lead to the default file.
    deviceStore.clear();
    deviceStore.set('api', 'later');
    expect(await withCompanyDB((store) => store.from('order_table').count(), -1)).toBe(-1);
    // A failed opening is removed from the map, so the second call tries the file again and must
    // be rejected in the same way.
    expect(await withCompanyDB((store) => store.from('order_table').count(), -1)).toBe(-1);
    expect(() => companyDB()).toThrow(/not open/);
  });
});
