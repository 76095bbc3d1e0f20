/*
 * Checks the synchronous and asynchronous reads of a company database against a real store, not a
 * mock. One database is opened before the tests and stays open for them all, so rows written by
 * one test are still there in the next. Each test seeds its own tables with `upsert` and then
 * compares what the reads return. Salesperson 7 is the user throughout, which decides the expected
 * results where rows belong to somebody.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import {
  v3db_getAttachmentById,
  v3db_getCustomerList,
  v3db_getPrintCountAsync,
  v3db_incrementPrintCount,
  v3db_QueryFrom,
  v3db_selforderCustomer,
} from '@/api/v3db';
import { deviceStore } from '@/platform/deviceStore';
import { activeFile, openCompanyFile } from '../files/activeStore';
import type { CompanyStore } from '../schema/tables';
import { v3db_getSetting } from './reads';
import {
  v3db_getBluetoothPdfImage,
  v3db_getPrintCount,
  v3db_incrementPrintCountAsync,
} from './readsForPrinting';
import { readStockTemplates } from './readsOfStockTemplates';

let db: CompanyStore;

beforeAll(async () => {
  deviceStore.set('api', 'reads');
  deviceStore.set('salesperson_id', '7');
  // Has to run before the file is opened: a synchronous read throws as long as no database is
  // open.
  expect(() => v3db_getCustomerList()).toThrow();
  db = await openCompanyFile(activeFile());
  db.upsert('preference_user', { pref_key: 'salesperson_id', pref_name: '7' });
});

it('returns a setting as text or parsed JSON', () => {
  const switches = { one: '1', minus: '-1', word: 'on', object: '{"a":[2]}' };
  db.upsert(
    'setting_table',
    Object.entries(switches).map(([module, value]) => ({ module, setting: 1, switch: value })),
  );
  // Only some values are parsed: "-1" becomes a number and the object is read as JSON, but "1"
  // stays text. A module without a row gives the text "-1", not the number.
  expect(['one', 'minus', 'word', 'object', 'none'].map(v3db_getSetting)).toEqual([
    '1',
    -1,
    'on',
    { a: [2] },
    '-1',
  ]);
  expect(v3db_QueryFrom('setting_table', 'switch == $0 OR module == $1', '1', 'word')).toHaveLength(2);
  expect(v3db_selforderCustomer()).toBeUndefined();
});

it('counts the prints of each document, even within the same millisecond', async () => {
  // Stops only the clock, so both prints get the same time. An id made from the time alone would
  // let the second row replace the first.
  vi.useFakeTimers({ toFake: ['Date'] });
  v3db_incrementPrintCount('SO-1', 'printer:bluetooth');
  v3db_incrementPrintCount('SO-2', 'printer:bluetooth');
  vi.useRealTimers();
  await v3db_incrementPrintCountAsync('SO-2', 'printer:bluetooth');
  db.upsert('printcount', { random_id: 'x', document_id: 'SO-3', print_type: 'pdf', print_count: 0 });
  // The result is one more than the recorded prints: 2 after one, 1 after none. SO-3 gives 2
  // although its row has a `print_count` of 0.
  expect(v3db_getPrintCount('SO-1', 'printer:bluetooth')).toBe(2);
  expect(await v3db_getPrintCountAsync('SO-2', 'printer:bluetooth')).toBe(3);
  expect(v3db_getPrintCount('SO-3', 'pdf')).toBe(2);
  expect(v3db_getPrintCount('SO-1', 'pdf')).toBe(1);
});

it("uses a single page for everyone, but only the salesperson's own if there are several", () => {
  const page = (id: number, salesperson_id: number) => ({
    id,
    salesperson_id,
    doc_type: 'bt_sales',
    active_status: 1,
  });
  db.upsert('pdf_header_footer', page(1, 9));
  expect(v3db_getBluetoothPdfImage('sales')?.id).toBe(1);
  db.upsert('pdf_header_footer', page(2, 0));
  // Two pages now exist, of 9 and 0, and neither belongs to 7, so none is chosen.
  expect(v3db_getBluetoothPdfImage('sales')).toBeUndefined();
  db.upsert('pdf_header_footer', page(3, 7));
  expect(v3db_getBluetoothPdfImage('sales')?.id).toBe(3);
});

it('finds photos by the record they belong to, or those without one', () => {
  const photo = (upload_filename: string, upload_bind_id: string) => ({
    upload_filename,
    upload_bind_id,
    upload_image: '',
    upload_type_name: 'SHELF',
    upload_salesperson_id: 7,
    upload_bind_type: 'SO',
    taken_date: new Date(),
  });
  db.upsert('salesperson_upload_v2', [photo('a', 'SO-1'), photo('b', 'notavailable'), photo('c', '')]);
  const names = (...search: Parameters<typeof v3db_getAttachmentById>) =>
    v3db_getAttachmentById(...search).map((found) => found.filename);
  expect(names('SO-1', 'SHELF')).toEqual(['a']);
  // A blank id finds "notavailable" but not the empty id; the third argument finds both and
  // ignores the id given.
  expect(names(' ', 'SHELF')).toEqual(['b']);
  expect(names('SO-1', 'SHELF', true)).toEqual(['b', 'c']);
  expect(names('SO-1')).toEqual([]);
});

it('adds product data to stored and downloaded stock templates', async () => {
  db.upsert('product_table', { product_code: 'MILO', product_name: 'Milo', updated_at: new Date() });
  const line = (id: string, dtl_type: string) => ({
    id,
    tmplt_id: 'T',
    dtl_code: 'MILO',
    dtl_name: 'x',
    dtl_type,
    active_status: 1,
  });
  db.upsert('stocktemplate', {
    id: 'T',
    active_status: 1,
    cust_code: ['C1'],
    salesperson_id: ['7'],
    details: [line('1', 'ITEMS'), line('2', 'NOTE')],
  });
  const server = async () => db.from('stocktemplate').all();
  const downloaded = vi.fn();
  // `toMatchObject` ignores additional fields, so the NOTE line is checked for its id only.
  const filled = [{ details: [{ id: '1', product_name: 'Milo' }, { id: '2' }] }];
  expect(readStockTemplates(false, 'C1', downloaded, server)).toMatchObject(filled);
  expect(readStockTemplates(true, '', downloaded, server)).toHaveLength(1);
  expect(readStockTemplates(false, '', downloaded, server)).toEqual([]);
  // Every read also downloads, even the one that returned nothing at once.
  await vi.waitFor(() => expect(downloaded).toHaveBeenCalledTimes(3));
  expect(downloaded.mock.calls[2]?.[0]).toMatchObject(filled);
});
