import { currentLanguage } from '@/foundation/state/currentLanguage';
import { deviceStore } from '@/platform/deviceStore';
import { flush } from '@/platform/sqlite';
import { sendAction } from '@/server/action/client';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { customerRow, relationRow } from '@/storage/access/rows/customers';
import { productRow, specialPriceRow, unitPriceRow } from '@/storage/access/rows/products';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { openCompanyFile } from '@/storage/files/activeStore';
import type { CompanyStore, Draft, TableName } from '@/storage/schema/tables';
import { timeOf } from './measure';

/** Runs in a browser: the first download of the large company, and writing the same rows without one. */

const COMPANY = 'serimaju';
const SALESPERSON = '2';
const NOTHING_MORE = { downloadPriceHistory: false, downloadImage: false, downloadDocTemplate: false };

/** The durations of tasks that blocked the page for more than 50 ms. */
const holdUps: number[] = [];
new PerformanceObserver((list) => {
  holdUps.push(...list.getEntries().map(({ duration }) => duration));
}).observe({ type: 'longtask' });

const download = async (): Promise<void> => {
  const { answer, failed } = await DownloadManager.handleDownload(NOTHING_MORE);
  if (answer !== '1') throw new Error(`Download failed: ${failed}`);
  await flush();
};

type Write = (db: CompanyStore) => void;

/** Converts and writes the rows of one of the large tables. */
const into =
  <T extends TableName>(table: T, rowOf: (record: ServerRecord) => Draft<T>) =>
  (records: readonly ServerRecord[]): Write => {
    const rows = records.map(rowOf);
    return (db) => db.upsert(table, rows);
  };

const TABLES = [
  ['product_download_batch', 'productList', 1000, into('product_table', productRow)],
  ['product_download_uom_batch', 'productUOMProceList', 5000, into('product_uom_price_table', unitPriceRow)],
  ['special_price', 'productPriceList', 5000, into('product_special_price', specialPriceRow)],
  ['salesperson_customer', '', 0, into('customer_table', customerRow)],
  ['salesperson_customer_relational', '', 0, into('salesperson_customer_table', relationRow)],
] as const;

/** Downloads all rows of a table in pages. */
const receive = async (action: string, list: string, size: number): Promise<ServerRecord[]> => {
  const records: ServerRecord[] = [];
  for (;;) {
    const start = records.length;
    const object = { date: '2017-08-08', main_sp: SALESPERSON, salespersonid: SALESPERSON, start, size };
    const answer = await sendAction<{ result: ServerRecord }>(action, { object }, COMPANY);
    if (!answer.ok) throw new Error(answer.error);
    const page = recordsOf(list ? answer.reply.result[list] : answer.reply.result);
    for (const record of page) records.push(record);
    if (size === 0 || page.length < size) return records;
  }
};

/** In ms, until everything is saved. */
export interface Measured {
  readonly downloaded: number;
  /** Receiving and parsing the same replies only. */
  readonly received: number;
  /** Binding and writing the same rows only. */
  readonly written: number;
  /** The longest time for which the download blocked the page. */
  readonly longest: number;
}

const pause = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 1000));

export const measure = async (): Promise<Measured> => {
  currentLanguage.setLang('en');
  deviceStore.set('api', COMPANY);
  deviceStore.set('salesperson_id', SALESPERSON);
  await openCompanyFile(`${COMPANY}.realm`);
  await pause();
  holdUps.length = 0;
  const downloaded = await timeOf(download);
  // The browser reports long tasks with a delay.
  await pause();
  const longest = Math.max(0, ...holdUps);
  const db = await openCompanyFile('alone.realm');
  let received = 0;
  let written = 0;
  for (const [action, list, size, prepare] of TABLES) {
    let records: ServerRecord[] = [];
    received += await timeOf(async () => {
      records = await receive(action, list, size);
    });
    const write = prepare(records);
    written += await timeOf(() => {
      write(db);
      return flush();
    });
  }
  return { downloaded, received, written, longest };
};
