import { runtime } from '@/foundation/state/flags';
import { device } from '@/platform/device';
import { documentsFolder } from '@/platform/files';

/** Placeholder in stored paths, since the documents folder differs between installations. */
const FOLDER = '@dir';

const hashOf = (text: string): string => {
  let hash = 0;
  for (let place = 0; place < text.length; place += 1) hash = (hash * 31 + text.charCodeAt(place)) | 0;
  return (hash >>> 0).toString(36);
};

const LONGEST_NAME = 80;

/**
 * Local path for a downloaded picture. The name includes a hash of the address, since companies may use the
 * same file names, and no character that could lead to another folder.
 */
export const get_device_file_path = (address: string): string => {
  if (!address) return '';
  const [place = ''] = address.split(/[#?]/, 1);
  const file = place.slice(place.lastIndexOf('/') + 1).replace(/[^\w.-]/g, '_');
  const name = `${hashOf(place)}-${file.slice(-LONGEST_NAME)}`;
  return `${device.os === 'android' ? 'file://' : ''}${FOLDER}/Downloads/Images/${name}`;
};

export const getPath = (path: string): string => path.replaceAll(FOLDER, () => documentsFolder);

export const getTakenPhotoFilename = (): string => {
  const now = new Date();
  return [
    runtime.username ?? '',
    now.getDate(),
    now.getMonth() + 1,
    now.getFullYear(),
    now.getHours(),
    now.getMinutes(),
    now.getSeconds(),
  ].join('_');
};
