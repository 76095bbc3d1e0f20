import { get_device_file_path, getPath } from '@/foundation/helper/paths';
import { turns } from '@/foundation/helper/turns';
import { downloadProgress } from '@/foundation/state/downloadProgress';
import { downloadFile } from '@/platform/files';

const inTurn = turns(3);

/** Fetches pictures to the places that rows name for them. One that can't be fetched is passed over. */
export const fetchPictures = async (
  addresses: Iterable<string>,
  onDone?: (size: string) => void,
): Promise<void> => {
  const fetchOne = async (address: string): Promise<void> => {
    const size = `${(await downloadFile(address, getPath(get_device_file_path(address)))) ?? 0} bytes`;
    downloadProgress.download(size);
    onDone?.(size);
  };
  await Promise.all([...addresses].map((address) => inTurn(() => fetchOne(address))));
};
