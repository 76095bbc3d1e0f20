import { get_device_file_path, getPath } from '@/foundation/helper/paths';
import { downloadFile } from '@/platform/files';

/** Pictures that are kept on the device. */

export const getFilePath = get_device_file_path;

/** Where the picture is kept; null when it could not be fetched. */
export const downloadSingleProductImage = async (url: string): Promise<string | null> => {
  const path = getPath(getFilePath(url));
  return (await downloadFile(url, path)) ? path : null;
};
