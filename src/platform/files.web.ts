import { dropFile, holdFile } from './browserFiles/heldFiles';
import { startFileWorker } from './browserFiles/startFileWorker';
import { report } from './report';

/**
 * Files of the app: downloaded pictures and documents. The browser keeps them in a cache, and the
 * worker in `public/kept-files.js` serves them under their path, so that a path works as an address.
 */

const CACHE = 'device-files';

/** Without a closing slash. */
export const documentsFolder = '/device-files';

/**
 * The size in bytes: 0 when the server has no such file, null when it could not be fetched. A file that is there
 * already is replaced whole.
 */
export const downloadFile = async (address: string, path: string): Promise<number | null> => {
  try {
    await startFileWorker();
    const response = await fetch(address);
    if (response.status === 404) return 0;
    if (!response.ok) throw new Error(`${response.status} ${address}`);
    const content = await response.blob();
    const cache = await caches.open(CACHE);
    await cache.put(path, new Response(content));
    return content.size;
  } catch (error) {
    report(error, 'downloading a file');
    return null;
  }
};

export const deleteFile = (path: string): void => {
  if (dropFile(path)) return;
  const remove = async () => (await caches.open(CACHE)).delete(path);
  remove().catch((error) => report(error, 'files'));
};

/** The file's content, or that of any address which the page may read; null when there is none. */
export const readBlob = async (path: string): Promise<Blob | null> => {
  try {
    const stored = path.startsWith(`${documentsFolder}/`)
      ? await (await caches.open(CACHE)).match(path)
      : await fetch(path);
    return stored?.ok ? await stored.blob() : null;
  } catch (error) {
    report(error, 'files');
    return null;
  }
};

/** Makes a file, to show or share, of what only exists as text. Delete it when it isn't needed any more. */
export const fileOfBase64 = async (base64: string, name: string, mimeType: string): Promise<string> => {
  const content = await (await fetch(`data:${mimeType};base64,${base64}`)).blob();
  return holdFile(content, name);
};

/** The file's content; null when it can't be read. */
export const readFileAsBase64 = async (path: string): Promise<string | null> => {
  const content = await readBlob(path);
  if (!content) return null;
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => resolve(null);
    reader.readAsDataURL(content);
  });
};
