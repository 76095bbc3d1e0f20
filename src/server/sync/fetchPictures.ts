import { get_device_file_path, getPath } from '@/foundation/helper/paths';
import { turns } from '@/foundation/helper/turns';
import { downloadProgress } from '@/foundation/state/downloadProgress';
import { downloadFile } from '@/platform/files';
import { report } from '@/platform/report';
import { withinTime } from '../request';

const inTurn = turns(3);

/** A picture takes its time on a poor line, but one that never comes must not hold up all others. */
const TIME_LIMIT = 300_000;

/** Fetches pictures to the places that rows name for them. One that can't be fetched is passed over. */
export const fetchPictures = async (
  addresses: Iterable<string>,
  onDone?: (address: string, size: string) => void,
  isOver: () => boolean = () => false,
): Promise<void> => {
  const fetchOne = async (address: string): Promise<void> => {
    if (isOver()) return;
    const fetching = downloadFile(address, getPath(get_device_file_path(address)));
    const bytes = await withinTime(TIME_LIMIT, fetching, new AbortController()).catch((error) =>
      report(error, 'fetching a picture'),
    );
    const size = `${bytes ?? 0} bytes`;
    downloadProgress.download(size);
    onDone?.(address, size);
  };
  await Promise.all([...addresses].map((address) => inTurn(() => fetchOne(address))));
};
