import { get_device_file_path, getPath } from '@/foundation/helper/paths';
import { device } from '@/platform/device';
import { downloadFile } from '@/platform/files';

/** Pictures that are kept on the device. */

export const getFilePath = get_device_file_path;

/** A path as an address. */
export const geturi = <Path extends string | null | undefined>(path: Path): Path | string =>
  path && device.os === 'android' ? `file://${path}` : path;

/** Where the picture is kept; null when it could not be fetched. */
export const downloadSingleProductImage = async (url: string): Promise<string | null> => {
  const path = getPath(getFilePath(url));
  return (await downloadFile(url, path)) === null ? null : path;
};
