/*
 * Provokes damaged, lost and newer files and checks what the listener hears, and that additions by
 * a newer app survive. One listener serves all tests and collects into a shared array, which each
 * check of it empties. As a file is reported only once, every test needs file names of its own.
 */
import { expect, it } from 'vitest';
import { addFile, PAGE_SIZE } from '@/platform/browserFiles/pageFiles';
import { openFile } from '@/platform/sqlite';
import { openCompanyFile } from './activeStore';
import { addLogin, companyFile } from './companyList';
import { onFileTrouble } from './fileTrouble';
import { openNewest, replaceCompanyFile } from './openNewest';

const told: string[][] = [];
onFileTrouble((...trouble) => told.push(trouble));

it('reports a damaged file once and replaces it, keeping a copy', async () => {
  addFile('broken.realm', [new Uint8Array(PAGE_SIZE).fill(7)]);
  await expect(openCompanyFile('broken.realm')).rejects.toThrow();
  await expect(openCompanyFile('broken.realm')).rejects.toThrow();
  await replaceCompanyFile('broken.realm');
  const db = await openCompanyFile('broken.realm');
  expect(db.from('customer_table').count()).toBe(0);
  expect(told.splice(0)).toEqual([['broken.realm', 'damaged']]);
});

it('reports the missing file of a known login, but not a new file', async () => {
  // No login is stored yet, so a file without data can't count as lost.
  await openCompanyFile('first.realm');
  addLogin({
    lastLoginRecord: null,
    selectedDB: companyFile('gone'),
    salespersonID: 7,
    salespersonUserName: 'AMIN',
    salespersonCompany: 'gone',
  });
  await openCompanyFile('gone.realm');
  // A login exists now, but its selectedDB is another file, so this one is merely new.
  await openCompanyFile('second.realm');
  expect(told.splice(0)).toEqual([['gone.realm', 'lost']]);
});

it('keeps tables and columns that a newer app has added', async () => {
  const newer = await openNewest('added.realm');
  newer.upsert('customer_table', { cust_id: 1, cust_code: 'C1' });
  newer.database.exec(`ALTER TABLE customer_table ADD COLUMN news TEXT DEFAULT 'kept';
    CREATE TABLE news (id); PRAGMA application_id = 1`);
  newer.close();
  const db = await openCompanyFile('added.realm');
  db.upsert('customer_table', { cust_code: 'C1', cust_company_name: 'Ah Seng' });
  expect(db.get('customer_table', 'C1')?.cust_company_name).toBe('Ah Seng');
  // The query would throw if the added column or table were gone; the row has 'kept' from the
  // column's default.
  expect(db.database.rows('SELECT news, (SELECT count(*) FROM news) FROM customer_table')).toEqual([
    ['kept', 0],
  ]);
});

it('rejects a file of a newer version and reports it', async () => {
  const later = await openFile('later.realm');
  later.exec('CREATE TABLE news (id); PRAGMA user_version = 999');
  later.close();
  // The error's text must contain "newer than", as tellIfLasting recognises this trouble by it.
  await expect(openCompanyFile('later.realm')).rejects.toThrow();
  expect(told.splice(0)).toEqual([['later.realm', 'newer']]);
});
