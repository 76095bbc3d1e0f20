import { File, Paths } from 'expo-file-system';
import { messageOf } from './messageOf';
import { report } from './report';

/** Files of the app: downloaded pictures and documents, and photos. Paths may start with "file://". */

/** Without a closing slash. */
export const documentsFolder = Paths.document.uri.replace(/^file:\/\//, '').replace(/\/$/, '');

const fileAt = (path: string): File => new File(/^\w+:/.test(path) ? path : `file://${path}`);

let lastDownload = 0;

/**
 * The size in bytes: 0 when the server has no such file, null when it could not be fetched. A file that is there
 * already is replaced whole.
 */
export const downloadFile = async (address: string, path: string): Promise<number | null> => {
  lastDownload += 1;
  const partial = new File(Paths.cache, `download-${lastDownload}`);
  try {
    const target = fileAt(path);
    target.parentDirectory.create({ intermediates: true, idempotent: true });
    await File.downloadFileAsync(address, partial, { idempotent: true });
    await partial.move(target, { overwrite: true });
    return target.size;
  } catch (error) {
    if (/status:? 404/.test(messageOf(error))) return 0;
    report(error, 'downloading a file');
    return null;
  }
};

export const deleteFile = (path: string): void => {
  if (path === '') return;
  try {
    const file = fileAt(path);
    if (file.exists) file.delete();
  } catch (error) {
    report(error, 'files');
  }
};

/** Makes a file, to show or share, of what only exists as text. Delete it when it isn't needed any more. */
export const fileOfBase64 = async (base64: string, name: string, _mimeType: string): Promise<string> => {
  const file = new File(Paths.cache, 'shown', `${Date.now()}`, name);
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  file.write(base64, { encoding: 'base64' });
  return file.uri.replace(/^file:\/\//, '');
};

/** The file's content; null when it can't be read. */
export const readFileAsBase64 = async (path: string): Promise<string | null> => {
  try {
    return await fileAt(path).base64();
  } catch (error) {
    report(error, 'files');
    return null;
  }
};
