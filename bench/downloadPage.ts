import { currentLanguage } from '@/foundation/state/currentLanguage';
import { deviceStore } from '@/platform/deviceStore';
import { sendAction } from '@/server/action/client';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { customerRow, relationRow } from '@/storage/access/rows/customers';
import { productRow, specialPriceRow, unitPriceRow } from '@/storage/access/rows/products';
import { recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { openCompanyFile } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';

/** Runs in a browser: the first download of the large company, and its rows written without one. */

const COMPANY = 'serimaju';
const SALESPERSON = '2';
const NOTHING_MORE = { downloadPriceHistory: false, downloadImage: false, downloadDocTemplate: false };

/** Each time that the page was held up for more than 50 ms. */
const holdUps: number[] = [];
new PerformanceObserver((list) => {
  holdUps.push(...list.getEntries().map(({ duration }) => duration));
}).observe({ type: 'longtask' });

const download = async (): Promise<number> => {
  const start = performance.now();
  const { answer, failed } = await DownloadManager.handleDownload(NOTHING_MORE);
  if (answer !== '1') throw new Error(`Not downloaded: ${failed}`);
  return performance.now() - start;
};

type Write = (db: CompanyStore, rows: readonly ServerRecord[]) => () => void;

/** The large tables, a page at a time. Rows are made before the clock runs. */
const TABLES: readonly [action: string, list: string, size: number, write: Write][] = [
  [
    'product_download_batch',
    'productList',
    1000,
    (db, rows) => {
      const ready = rows.map(productRow);
      return () => db.upsert('product_table', ready);
    },
  ],
  [
    'product_download_uom_batch',
    'productUOMProceList',
    5000,
    (db, rows) => {
      const ready = rows.map(unitPriceRow);
      return () => db.upsert('product_uom_price_table', ready);
    },
  ],
  [
    'special_price',
    'productPriceList',
    5000,
    (db, rows) => {
      const ready = rows.map(specialPriceRow);
      return () => db.upsert('product_special_price', ready);
    },
  ],
  [
    'salesperson_customer',
    '',
    0,
    (db, rows) => {
      const ready = rows.map(customerRow);
      return () => db.upsert('customer_table', ready);
    },
  ],
  [
    'salesperson_customer_relational',
    '',
    0,
    (db, rows) => {
      const ready = rows.map(relationRow);
      return () => db.upsert('salesperson_customer_table', ready);
    },
  ],
];

const writeAlone = async (): Promise<number> => {
  const db = await openCompanyFile('alone.realm');
  let time = 0;
  for (const [action, list, size, write] of TABLES) {
    for (let start = 0; ; start += size) {
      const object = { date: '2017-08-08', main_sp: SALESPERSON, salespersonid: SALESPERSON, start, size };
      const answer = await sendAction<{ result: ServerRecord }>(action, { object }, COMPANY);
      if (!answer.ok) throw new Error(answer.error);
      const rows = recordsOf(list ? answer.reply.result[list] : answer.reply.result);
      const run = write(db, rows);
      const begin = performance.now();
      run();
      time += performance.now() - begin;
      if (size === 0 || rows.length < size) break;
    }
  }
  return time;
};

/** In ms. */
export interface Measured {
  readonly downloaded: number;
  readonly alone: number;
  /** The longest time that the page was held up during the download. */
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
  const downloaded = await download();
  // The browser tells of them later.
  await pause();
  return { downloaded, longest: Math.max(0, ...holdUps), alone: await writeAlone() };
};
