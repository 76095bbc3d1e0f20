import { File, Paths } from 'expo-file-system';
import { messageOf } from './messageOf';
import { report } from './report';

/** Downloaded pictures and documents, and photos. Paths may start with "file://". */

/** Without a trailing slash. */
export const documentsFolder = Paths.document.uri.replace(/^file:\/\//, '').replace(/\/$/, '');

/** Encodes what isn't encoded yet. Android refuses addresses with a space, "[" or a single "%". */
const encode = (address: string): string => encodeURI(address).replace(/%25(?=[\da-f]{2})/gi, '%');

/** The address of a local file. */
export const fileAddress = (path: string): string => encode(/^\w+:/.test(path) ? path : `file://${path}`);

export const fileAt = (path: string): File => new File(fileAddress(path));

let lastFolder = 0;

/** A file in a temporary folder of its own. The name can contain any characters but slashes. */
export const newTemporaryFile = (name: string): File => {
  lastFolder += 1;
  const file = fileAt(`${Paths.cache.uri}/made/${Date.now()}-${lastFolder}/${encodeURIComponent(name)}`);
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  return file;
};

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
    await File.downloadFileAsync(encode(address), partial, { idempotent: true });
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
  const file = newTemporaryFile(name);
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
