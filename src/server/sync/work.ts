import { report } from '@/platform/report';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { holdAnswers } from '../heldAnswers';
import { askServerTime } from '../pages/account';
import { watchWork } from '../watchWork';
import { fetchMissingPictures, notePictures } from './fetchPictures';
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
  /** Addresses of the pictures that rows name which are being stored. */
  readonly pictures: Set<string>;
  readonly watchdog: Watchdog;
}

const underWay = new Map<Watchdog, Promise<unknown>>();

/** While it is there, no download begins. */
let pause: Promise<unknown> | undefined;

/**
 * Ends all downloads, lets none begin until the work is done, and holds all other answers back: what is stored
 * after a reset would lie alone in the emptied tables, and a new start of the app would cut a write off.
 */
export const withoutDownloads = async <Result>(work: () => Promise<Result>): Promise<Result> => {
  const runs = [...underWay];
  for (const [watchdog] of runs) watchdog.abort();
  const working = Promise.allSettled(runs.map(([, run]) => run)).then(() => holdAnswers(work));
  pause = working.catch(() => {});
  return working.finally(() => {
    pause = undefined;
  });
};

/** Fetches the pictures that are missing, until downloads are ended: nothing is stored after that. */
export const fetchLeftPictures = async (db: CompanyStore): Promise<void> => {
  if (pause) return;
  const watchdog = startWatchdog();
  underWay.set(watchdog, Promise.resolve());
  await fetchMissingPictures(db, watchdog.isAborted)
    .catch((error) => report(error, 'fetching pictures'))
    .finally(() => underWay.delete(watchdog));
};

/** Notes the pictures of the rows that were just stored, in the same write. Returns their addresses. */
export const noteShown = ({ db, pictures }: Work): string[] => {
  const addresses = [...pictures];
  pictures.clear();
  if (addresses.length > 0) notePictures(db, addresses);
  return addresses;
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
  if (pause) await pause;
  const client = activeCompany();
  const salesperson = activeSalesperson();
  const stillAtWork = watchWork();
  const opening = withCompanyDB<CompanyStore | undefined>((db) => db, undefined);
  const [db, answer] = await Promise.all([opening, watchdog.watch(askServerTime)]);
  // What has not begun would take and send what is another's by now.
  if (!db || !stillAtWork()) return none;
  const { mysql_time = '' } = answer.ok ? answer.reply : {};
  const logs = db.from('updateLog').all();
  // A colleague's download since has stored what is his.
  const logged = logs.filter(
    ({ table, date, salesperson_id }) =>
      salesperson_id === salesperson &&
      logs.every(
        (other) => other.table !== table || other.salesperson_id === salesperson || other.date < date,
      ),
  );
  const work: Work = {
    client,
    salesperson,
    db,
    moment: /^\d{4}-/.test(mysql_time) ? mysql_time : undefined,
    since: new Map(logged.map(({ table, date }) => [table, date])),
    isFirst,
    pictures: new Set(),
    watchdog,
  };
  const result = await run(work);
  if (!watchdog.isAborted()) void fetchLeftPictures(db);
  return result;
};

/** The next download of this table asks for what has changed since this work began. */
export const noteDownload = ({ db, moment, salesperson }: Work, table: string): void => {
  if (moment) db.upsert('updateLog', { table, date: moment, salesperson_id: salesperson });
};
