import { flush } from '@/platform/sqlite';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { askServerTime } from '../pages/account';
import { watchWork } from '../watchWork';
import { fetchPictures } from './fetchPictures';
import { startWatchdog, type Watchdog } from './watchdog';

/**
 * For whom a run of downloads works. All of it is settled before the first request: what arrives after a
 * logout or a switch of company still goes where it belongs.
 */
export interface Work {
  readonly client: string;
  readonly salesperson: number;
  readonly db: CompanyStore;
  /** The server's time before the first request; unknown when it did not tell: the phone's may be wrong. */
  readonly moment: string | undefined;
  /** From when on changes are asked for, by table; those not in it are asked for whole. */
  readonly since: ReadonlyMap<string, string>;
  /** The first download of this salesperson here. */
  readonly isFirst: boolean;
  /** Addresses of pictures that rows name; they are fetched when the data are there. */
  readonly pictures: Set<string>;
  /** Those that came with the download itself. */
  readonly fetchedPictures: Set<string>;
  readonly watchdog: Watchdog;
}

const underWay = new Map<Watchdog, Promise<unknown>>();

/** Resolves when nothing more is stored: what comes after a reset would lie alone in the emptied tables. */
export const endDownloads = async (): Promise<void> => {
  const runs = [...underWay];
  for (const [watchdog] of runs) watchdog.abort();
  await Promise.allSettled(runs.map(([, run]) => run));
};

/** The data come first: hundreds of pictures would hold up their saving. */
const fetchLeftPictures = async ({ pictures, fetchedPictures }: Work): Promise<void> => {
  await flush().catch(() => {});
  fetchPictures([...pictures].filter((address) => !fetchedPictures.has(address)));
};

/** Runs a download. */
export const inWork = <Result>(
  run: (work: Work) => Promise<Result>,
  none: Result,
  isFirst = false,
  watchdog = startWatchdog(),
): Promise<Result> => {
  const result = prepareAndRun(run, none, isFirst, watchdog).finally(() => underWay.delete(watchdog));
  underWay.set(watchdog, result);
  return result;
};

const prepareAndRun = async <Result>(
  run: (work: Work) => Promise<Result>,
  none: Result,
  isFirst: boolean,
  watchdog: Watchdog,
): Promise<Result> => {
  const client = activeCompany();
  const salesperson = activeSalesperson();
  const stillAtWork = watchWork();
  const opening = withCompanyDB<CompanyStore | undefined>((db) => db, undefined);
  const [db, answer] = await Promise.all([opening, watchdog.watch(askServerTime)]);
  // What has not begun would take and send what is another's by now.
  if (!db || !stillAtWork()) return none;
  const { mysql_time = '' } = answer.ok ? answer.reply : {};
  const logged = db.from('updateLog').where({ salesperson_id: salesperson }).pick('table', 'date');
  const work: Work = {
    client,
    salesperson,
    db,
    moment: /^\d{4}-/.test(mysql_time) ? mysql_time : undefined,
    since: new Map(logged.map(({ table, date }) => [table, date])),
    isFirst,
    pictures: new Set(),
    fetchedPictures: new Set(),
    watchdog,
  };
  const result = await run(work);
  fetchLeftPictures(work);
  return result;
};

/** The next download of this table asks for what has changed since this work began. */
export const noteDownload = ({ db, moment, salesperson }: Work, table: string): void => {
  if (moment) db.upsert('updateLog', { table, date: moment, salesperson_id: salesperson });
};
