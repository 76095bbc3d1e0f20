import { File, Paths } from 'expo-file-system';
import { messageOf } from './messageOf';
import { report } from './report';

/** Downloaded pictures and documents, and photos. Paths may start with "file://". */

/** Without a trailing slash. */
export const documentsFolder = Paths.document.uri.replace(/^file:\/\//, '').replace(/\/$/, '');

const fileAt = (path: string): File => new File(/^\w+:/.test(path) ? path : `file://${path}`);

let lastDownload = 0;

/**
 * Downloads a file and replaces an existing one only when complete. Returns the size in bytes, 0 if the
 * server has no such file, or null if the download failed.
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

/** Creates a temporary file for viewing or sharing. Delete it when it is no longer needed. */
export const fileOfBase64 = async (base64: string, name: string, _mimeType: string): Promise<string> => {
  const file = new File(Paths.cache, 'shown', `${Date.now()}`, name);
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  file.write(base64, { encoding: 'base64' });
  return file.uri.replace(/^file:\/\//, '');
};

/** Null if the file can't be read. */
export const readFileAsBase64 = async (path: string): Promise<string | null> => {
  try {
    return await fileAt(path).base64();
  } catch (error) {
    report(error, 'files');
    return null;
  }
};
