import { report } from '@/platform/report';
import { followCodes } from '@/storage/access/formerCodes';
import { gt } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { delayReplies } from '../delayReplies';
import { askServerTime } from '../pages/account';
import { watchWork } from '../watchWork';
import { fetchMissingPictures, notePictures } from './fetchPictures';
import { startWatchdog, type Watchdog } from './watchdog';

/**
 * Context of a download. It is determined before the first request, so that late replies are stored in the
 * right place after a logout or a switch of company.
 */
export interface Work {
  readonly client: string;
  readonly salesperson: number;
  readonly db: CompanyStore;
  /** The server's time before the first request; `undefined` if unknown. The device's clock may be wrong. */
  readonly moment: string | undefined;
  /** By table, the time since which changes are requested. Other tables are downloaded as a whole. */
  readonly since: ReadonlyMap<string, string>;
  /** Whether it is this salesperson's first download on the device. */
  readonly isFirst: boolean;
  /** Tables of which all rows were downloaded. */
  readonly whole: Set<string>;
  /** Picture addresses in the rows that are being stored. */
  readonly pictures: Set<string>;
  readonly watchdog: Watchdog;
}

const underWay = new Map<Watchdog, Promise<unknown>>();

/** New downloads wait for this. */
let pause: Promise<unknown> | undefined;

/**
 * Stops all downloads, prevents new ones until the work is done, and delays all other replies. After a reset,
 * late data would be stored in empty tables; a restart could interrupt a write.
 */
export const withoutDownloads = async <Result>(work: () => Promise<Result>): Promise<Result> => {
  const runs = [...underWay];
  for (const [watchdog] of runs) watchdog.abort();
  const working = Promise.allSettled(runs.map(([, run]) => run)).then(() => delayReplies(work));
  pause = working.catch(() => {});
  return working.finally(() => {
    pause = undefined;
  });
};

/** Downloads missing pictures until downloads are stopped. */
export const fetchLeftPictures = async (db: CompanyStore): Promise<void> => {
  if (pause) return;
  const watchdog = startWatchdog();
  underWay.set(watchdog, Promise.resolve());
  await fetchMissingPictures(db, watchdog.isAborted)
    .catch((error) => report(error, 'fetching pictures'))
    .finally(() => underWay.delete(watchdog));
};

/** Records the pictures of the rows stored in the same transaction. Returns their addresses. */
export const noteShown = ({ db, pictures }: Work): string[] => {
  const addresses = [...pictures];
  pictures.clear();
  if (addresses.length > 0) notePictures(db, addresses);
  return addresses;
};

/** Prepares and runs a download. Returns `none` if the database can't be opened or the user has changed. */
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
  const [db, answer] = await Promise.all([opening, watchdog.watchTwice(askServerTime)]);
  // The user may have changed while this was waiting.
  if (!db || !stillAtWork()) return none;
  const { mysql_time = '' } = answer.ok ? answer.reply : {};
  const moment = /^\d{4}-/.test(mysql_time) ? mysql_time : undefined;
  const logs = db.from('updateLog').all();
  // If another salesperson has downloaded since, the stored rows are theirs. Times that haven't come yet were
  // recorded while the server's clock was ahead.
  const logged = logs.filter(
    ({ table, date, salesperson_id }) =>
      salesperson_id === salesperson &&
      !(moment && date > moment) &&
      logs.every(
        (other) => other.table !== table || other.salesperson_id === salesperson || other.date < date,
      ),
  );
  const work: Work = {
    client,
    salesperson,
    db,
    moment,
    since: new Map(logged.map(({ table, date }) => [table, date])),
    isFirst,
    whole: new Set(),
    pictures: new Set(),
    watchdog,
  };
  const applyCodes = followCodes(db);
  const result = await run(work).finally(() => applyCodes(work.whole));
  if (!watchdog.isAborted()) void fetchLeftPictures(db);
  return result;
};

/** Records the time from which the next download of this table requests changes. */
export const noteDownload = ({ db, moment, salesperson }: Work, table: string): void => {
  if (!moment) return;
  db.write(() => {
    // Left from when the server's clock was ahead
    db.from('updateLog').where({ table }).where(gt('date', moment)).delete();
    db.upsert('updateLog', { table, date: moment, salesperson_id: salesperson });
  });
};
