import { dropFile, holdFile } from './browserFiles/heldFiles';
import { startFileWorker } from './browserFiles/startFileWorker';
import { report } from './report';

/**
 * Downloaded pictures and documents. They are stored in a browser cache, and the worker in
 * `public/kept-files.js` serves them, so that their paths work as addresses.
 */

const CACHE = 'device-files';

/** Without a trailing slash. */
export const documentsFolder = '/device-files';

/**
 * Downloads a file and replaces an existing one only when complete. Returns the size in bytes, 0 if the
 * server has no such file, or null if the download failed.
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

/** Reads a stored file or any address that the page can access; null if that fails. */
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

/** Creates a temporary file for viewing or sharing. Delete it when it is no longer needed. */
export const fileOfBase64 = async (base64: string, name: string, mimeType: string): Promise<string> => {
  const content = await (await fetch(`data:${mimeType};base64,${base64}`)).blob();
  return holdFile(content, name);
};

/** Null if the file can't be read. */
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
