import { parallelLimit } from '@/foundation/helper/parallelLimit';
import { get_device_file_path, getPath } from '@/foundation/helper/paths';
import { downloadProgress } from '@/foundation/state/downloadProgress';
import { downloadFile } from '@/platform/files';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import { withinTime } from '../request';

/**
 * Pictures are recorded with the rows that show them and downloaded afterwards. If the app is closed in
 * between, they are downloaded later.
 */

export const notePictures = (db: CompanyStore, addresses: Iterable<string>): void =>
  db.upsert(
    'missing_picture',
    [...addresses].map((address) => ({ address })),
  );

const inTurn = parallelLimit(3);

/** Pictures take time on a slow connection, but a hanging download must not block the others. */
const TIME_LIMIT = 300_000;
/** After this many failures the rest is skipped. */
const MOST_FAILURES = 10;
/** Number of pictures marked as downloaded in one write. */
const TOGETHER = 50;

export const isMissing = (db: CompanyStore, address: string): boolean =>
  db.get('missing_picture', address) !== undefined;

const fetching = new Map<string, Promise<number | null>>();

/** Returns the size, or `null` if the download fails. Concurrent calls share one request. */
const fetchOne = (address: string): Promise<number | null> => {
  const file = downloadFile(address, getPath(get_device_file_path(address)));
  const picture = withinTime(TIME_LIMIT, file, new AbortController())
    .catch((error) => {
      report(error, 'fetching a picture');
      return null;
    })
    .finally(() => fetching.delete(address));
  fetching.set(address, picture);
  return picture;
};

/**
 * Downloads pictures to the paths that rows refer to. Returns whether all succeeded. Nothing is written after
 * `isOver` returns true. `isNeeded` is asked when it's a picture's turn: another run may have fetched it.
 */
export const fetchPictures = async (
  db: CompanyStore,
  addresses: Iterable<string>,
  onDone?: (address: string, size: string) => void,
  isOver: () => boolean = () => false,
  isNeeded: (address: string) => boolean = () => true,
): Promise<boolean> => {
  const failed: string[] = [];
  let fetched: string[] = [];
  const noteFetched = (): void => {
    if (isOver()) return;
    db.from('missing_picture').where(among('address', fetched)).delete();
    fetched = [];
  };
  const take = async (address: string): Promise<void> => {
    if (isOver() || failed.length >= MOST_FAILURES) return;
    let bytes: number | null = 0;
    if (isNeeded(address)) {
      bytes = await (fetching.get(address) ?? fetchOne(address));
      if (bytes === null) failed.push(address);
      else if (fetched.push(address) >= TOGETHER) noteFetched();
    }
    const size = `${bytes ?? 0} bytes`;
    downloadProgress.download(size);
    onDone?.(address, size);
  };
  await Promise.all([...addresses].map((address) => inTurn(() => take(address))));
  if (isOver()) return false;
  db.write(() => {
    noteFetched();
    // Moves them to the end of the list.
    db.from('missing_picture').where(among('address', failed)).delete();
    notePictures(db, failed);
  });
  return failed.length === 0;
};

/** Saves the data first, because hundreds of pictures would delay that. */
export const fetchMissingPictures = async (db: CompanyStore, isOver: () => boolean): Promise<void> => {
  await flush().catch(() => {});
  if (isOver()) return;
  const missing = db.from('missing_picture').pick('address');
  if (missing.length === 0) return;
  await fetchPictures(
    db,
    missing.map(({ address }) => address),
    undefined,
    isOver,
    (address) => isMissing(db, address),
  );
};
