import { get_device_file_path, getPath } from '@/foundation/helper/paths';
import { downloadFile } from '@/platform/files';

/** Pictures that are stored on the device. */

export const getFilePath = get_device_file_path;

/** Returns the path of the stored picture, or `null` if the download fails. */
export const downloadSingleProductImage = async (url: string): Promise<string | null> => {
  const path = getPath(getFilePath(url));
  return (await downloadFile(url, path)) ? path : null;
};
