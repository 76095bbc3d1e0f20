import { DEFAULT_DOWNLOAD_DATE, NO } from '@/foundation/constants/values';
import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { notify } from '@/foundation/messages';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { report } from '@/platform/report';
import { asNumber, asText, type ServerRecord } from '@/storage/access/toRow';
import { timeout } from '../reachability';
import { type Answer, counted } from '../request';
import type { Ending, Job, Options } from './Job';
import { isNone, NONE } from './noRecords';
import { isPacked } from './packing/packReply';
import { inSlices } from './slices';
import { noteDownload, noteShown, type Work } from './work';

/** One set of master data, and how it comes from the back office into the company's database. */

/** What a request asks for. Servers take numbers as texts. */
export interface DownloadRequest {
  readonly work: Work;
  readonly own: string;
  /** Whose data are asked for; "0" is the salesperson himself. */
  readonly person: string;
  /** Changes since then. */
  readonly date: string;
  /** Of a page. */
  readonly start: string;
  readonly size: string;
}

export interface DataSet {
  readonly label: TextKey;
  readonly weight?: number;
  readonly ask: (asked: DownloadRequest) => Promise<Answer<ServerRecord>>;
  /** What to store of a reply; undefined when the reply is of no use. */
  readonly rowsIn: (reply: ServerRecord) => readonly ServerRecord[] | undefined;
  /** Stores a slice of them; throws when it can't write. */
  readonly store: (work: Work, rows: readonly ServerRecord[], person: number) => unknown;
  /** Rows a page; without it they come all at once. */
  readonly pageSize?: number;
  /** Asks for a single row first, to learn how many there are. */
  readonly isProbed?: boolean;
  /** Belongs to the download as well, and takes most of its time. False: it was ended before. */
  readonly finish?: (
    work: Work,
    pictures: ReadonlySet<string>,
    onShare: Options['onShare'],
  ) => Promise<boolean>;
  /** The table under which the time of the download is noted. */
  readonly log?: string;
  /** Tells the user that only changes come; their date follows. */
  readonly notice?: string;
}

/** Over all downloads: each page on its way is held in memory several times over. */
const AT_ONCE = 5;
const inTurn = parallelLimit(AT_ONCE);

const PAUSE = 1000;

/** A company has hundreds of pages, and one that gets lost on a poor connection would make all others void. */
const askWithRetry = async <R>({ watchdog }: Work, ask: () => Promise<Answer<R>>): Promise<Answer<R>> => {
  const answer = await counted(watchdog.watch(ask));
  if (answer.ok || watchdog.isAborted()) return answer;
  await timeout(PAUSE);
  return counted(watchdog.watch(ask));
};

interface Page {
  readonly rows: readonly ServerRecord[];
  /** Rows of all pages. */
  readonly total: number;
}

const countOf = (rows: readonly ServerRecord[]): number =>
  rows.reduce((sum, row) => sum + (isPacked(row) ? row.count : 1), 0);

/** A page that does not tell how many rows there are must be the only one. */
const totalOf = ({ api }: ServerRecord, rows: readonly ServerRecord[], size: number): number => {
  const { total } = (api ?? {}) as ServerRecord;
  if (total !== undefined && total !== null) return asNumber(total);
  const count = countOf(rows);
  if (count >= size) throw new Error('The server did not tell how many rows there are');
  return count;
};

const readPage = async (set: DataSet, asked: DownloadRequest): Promise<Page> => {
  const answer = await askWithRetry(asked.work, () => set.ask(asked));
  if (!answer.ok) throw new Error(answer.error);
  const { reply } = answer;
  if (isNone(reply.message)) return { rows: NONE, total: 0 };
  if (String(reply.key) === NO) throw new Error(`The server refused: ${asText(reply.message)}`);
  const rows = set.rowsIn(reply);
  if (!rows) throw new Error('The server gave no data');
  return { rows, total: set.pageSize ? totalOf(reply, rows, Number(asked.size)) : rows.length };
};

const startsOfPages = (first: number, total: number, size: number): number[] =>
  Array.from({ length: Math.max(0, Math.ceil((total - first) / size)) }, (_, page) => first + page * size);

/**
 * Is stored only when every page is. Only then is the time noted from which the next download asks for
 * changes: that of before the first request.
 */
const download = async (set: DataSet, work: Work, options: Options): Promise<Ending> => {
  const { person = 0, full = false, quiet = work.isFirst, onShare } = options;
  const { log, pageSize = 0, isProbed = false } = set;
  const since = full || !log ? undefined : work.since.get(log);
  const date = since ?? DEFAULT_DOWNLOAD_DATE;
  const asked = { work, own: String(work.salesperson), person: String(person), date };
  let stored = 0;
  let total = 0;
  let isAccepted = false;
  let isTold = true;
  let hasFailed = false;
  const pictures = new Set<string>();
  const parts = work.db.inParts();
  const fail = (error: unknown): void => {
    hasFailed = true;
    report(error, `downloading ${log ?? set.label}`);
  };

  const takePage = (start: number, size: number): Promise<void> =>
    inTurn(async () => {
      // The others would be of no use.
      if (hasFailed) return;
      if (stored === 0) onShare?.(0);
      const page = await readPage(set, { ...asked, start: String(start), size: String(size) });
      // What is added meanwhile comes with the next download.
      total ||= page.total;
      isTold &&= page.rows !== NONE;
      if (isProbed && size === 1) return;
      await inSlices(page.rows, async (rows) => {
        const outcome = parts.write(() => {
          const result = set.store(work, rows, person);
          for (const address of noteShown(work)) pictures.add(address);
          return result;
        });
        if ((await outcome) !== NO) isAccepted = true;
        stored += countOf(rows);
        if (!set.finish) onShare?.(stored / Math.max(stored, total));
      });
    }).catch(fail);

  await takePage(0, isProbed ? 1 : pageSize);
  if (set.notice && since && !quiet && !hasFailed) notify(set.notice + since);
  if (pageSize) {
    const others = startsOfPages(isProbed ? 0 : pageSize, total, pageSize);
    await Promise.all(others.map((start) => takePage(start, pageSize)));
  }
  // Saved once, since each page of prices changes most of the file. What came is kept also after a failure.
  try {
    parts.save();
  } catch (error) {
    fail(error);
  }
  if (hasFailed) return 'failed';
  // The time must not move past rows that never came, or of which none was any good.
  if (log && (stored < total || (stored > 0 && !isAccepted))) {
    report(`${stored} of ${total} rows came`, `downloading ${log}`);
    return 'failed';
  }
  if (set.finish && !(await set.finish(work, pictures, onShare))) return 'failed';
  // Where there was nothing at all yet, everything is asked for again.
  if (log && !person && isTold && (since || stored > 0)) noteDownload(work, log);
  return stored > 0 ? 'stored' : 'nothing';
};

export const dataSet = (set: DataSet): Job => ({
  label: set.label,
  weight: set.weight ?? 1,
  run: (work, options = {}) => download(set, work, options),
});
