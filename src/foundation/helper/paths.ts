import { runtime } from '@/foundation/state/flags';
import { device } from '@/platform/device';
import { documentsFolder } from '@/platform/files';

/** Stored paths hold this mark: the documents folder moves with each installation. */
const FOLDER = '@dir';

/** Where the picture of this address is kept once it is downloaded. */
export const get_device_file_path = (address: string): string => {
  if (!address) return '';
  const [name = ''] = (address.split('/').pop() ?? '').split(/[#?]/);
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
