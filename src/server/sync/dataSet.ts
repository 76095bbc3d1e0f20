import { DEFAULT_DOWNLOAD_DATE, NO } from '@/foundation/constants/values';
import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { notify } from '@/foundation/messages';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { report } from '@/platform/report';
import { asNumber, asText, type ServerRecord } from '@/storage/access/toRow';
import { type Answer, counted } from '../request';
import type { Ending, Job, Options } from './Job';
import { isNone, NONE } from './noRecords';
import { isPacked } from './packing/packReply';
import { inSlices } from './slices';
import { noteDownload, noteShown, type Work } from './work';

/** Downloads a set of master data and stores it in the company's database. */

/** Request parameters as texts, as the server expects them. */
export interface DownloadRequest {
  readonly work: Work;
  readonly own: string;
  /** Id of the salesperson whose data is requested; "0" for the current one. */
  readonly person: string;
  /** Requests changes since this time. */
  readonly date: string;
  /** First row of the page. */
  readonly start: string;
  readonly size: string;
}

export interface DataSet {
  readonly label: TextKey;
  readonly weight?: number;
  readonly request: (asked: DownloadRequest) => Promise<Answer<ServerRecord>>;
  /** The rows in a reply; `undefined` if the reply is invalid. */
  readonly rowsIn: (reply: ServerRecord) => readonly ServerRecord[] | undefined;
  /** Stores some of the rows. Throws if it can't write. */
  readonly store: (work: Work, rows: readonly ServerRecord[], person: number) => unknown;
  /** Number of rows per page; if missing, all rows are requested at once. */
  readonly pageSize?: number;
  /** First requests a single row to learn the total. */
  readonly isProbed?: boolean;
  /**
   * Additional, slow work after the rows were stored and the time was recorded. Returns false if some is left,
   * which the next download must find by itself. `pictures` are those of the rows that came.
   */
  readonly finish?: (
    work: Work,
    pictures: ReadonlySet<string>,
    onShare: Options['onShare'],
  ) => Promise<boolean>;
  /** The table name under which the download time is recorded. */
  readonly log?: string;
  /** Message to the user before a download of changes; their date is appended. */
  readonly notice?: string;
}

/** Limit for all downloads together, because each page needs several times its size in memory. */
const AT_ONCE = 5;
const inTurn = parallelLimit(AT_ONCE);
/** For changes that a customer waits for. In the other queue they come after all pages of a running download. */
const aheadOfOthers = parallelLimit(AT_ONCE);

interface Page {
  readonly rows: readonly ServerRecord[];
  /** Number of rows in all pages. */
  readonly total: number;
}

const countOf = (rows: readonly ServerRecord[]): number =>
  rows.reduce((sum, row) => sum + (isPacked(row) ? row.count : 1), 0);

/** Without a total, this must be the only page. */
const totalOf = ({ api }: ServerRecord, rows: readonly ServerRecord[], size: number): number => {
  const { total } = (api ?? {}) as ServerRecord;
  if (total !== undefined && total !== null) return asNumber(total);
  const count = countOf(rows);
  if (count >= size) throw new Error('The reply contains no total');
  return count;
};

const readPage = async (set: DataSet, asked: DownloadRequest): Promise<Page> => {
  const answer = await counted(asked.work.watchdog.watchTwice(() => set.request(asked)));
  if (!answer.ok) throw new Error(answer.error);
  const { reply } = answer;
  const rows = set.rowsIn(reply);
  if (!rows?.length && reply.message && isNone(reply.message)) return { rows: NONE, total: 0 };
  if (String(reply.key) === NO) throw new Error(`The server refused: ${asText(reply.message)}`);
  if (!rows) throw new Error('The reply contains no data');
  return { rows, total: set.pageSize ? totalOf(reply, rows, Number(asked.size)) : rows.length };
};

const startsOfPages = (first: number, total: number, size: number): number[] =>
  Array.from({ length: Math.max(0, Math.ceil((total - first) / size)) }, (_, page) => first + page * size);

/**
 * Succeeds only if all pages were stored. Only then the start time of this download is recorded, from which
 * the next one requests changes.
 */
const download = async (set: DataSet, work: Work, options: Options): Promise<Ending> => {
  const { person = 0, full = false, quiet = work.isFirst, onShare } = options;
  const { log, pageSize = 0, isProbed = false } = set;
  const since = options.since ?? (full || !log ? undefined : work.since.get(log));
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

  const inQueue = options.since ? aheadOfOthers : inTurn;
  const takePage = (start: number, size: number): Promise<void> =>
    inQueue(async () => {
      // The download has already failed.
      if (hasFailed) return;
      if (stored === 0) onShare?.(0);
      const page = await readPage(set, { ...asked, start: String(start), size: String(size) });
      // Rows added in the meantime are fetched by the next download.
      total ||= page.total;
      isTold &&= page.rows !== NONE;
      if (isProbed && size === 1) return;
      await inSlices(page.rows, async (rows) => {
        const outcome = parts.write(() => {
          const result = set.store(work, rows, person);
          if (!options.since) for (const address of noteShown(work)) pictures.add(address);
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
  // Saves only once, because each page of prices changes most of the file. After a failure, the stored rows
  // are kept.
  try {
    parts.save();
  } catch (error) {
    fail(error);
  }
  if (hasFailed) return 'failed';
  // Don't record the time if rows are missing or none could be stored. They would never be requested again.
  if (log && (stored < total || (stored > 0 && !isAccepted))) {
    report(`Received ${stored} of ${total} rows`, `downloading ${log}`);
    return 'failed';
  }
  if (log && !person && !since) work.whole.add(log);
  // If there has never been any data, everything is requested again.
  const isNoted = !person && !options.since;
  if (log && isNoted && isTold && (since || stored > 0)) noteDownload(work, log);
  if (set.finish && !(await set.finish(work, pictures, onShare))) return 'failed';
  return stored > 0 ? 'stored' : 'nothing';
};

export const dataSet = (set: DataSet): Job => ({
  label: set.label,
  weight: set.weight ?? 1,
  run: (work, options = {}) => download(set, work, options),
});
