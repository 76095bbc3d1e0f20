/*
 * Lets the browser's file dialog choose a PDF and leaves its content unread until the caller asks
 * for it.
 */
import { askForFiles } from './browserFiles/askForFiles';
import { readFileAsBase64 } from './files.web';
import type { PickedFile } from './pickPdf';

const PDF = 'application/pdf';

const read = async (file: File): Promise<string | null> => {
  const address = URL.createObjectURL(file);
  const content = await readFileAsBase64(address);
  // The address must stay valid until the content has been read, hence the order.
  URL.revokeObjectURL(address);
  return content;
};

/** Lets the user choose a PDF. Returns null if they cancel. */
export const pickPdf = async (): Promise<PickedFile | null> => {
  const [file] = await askForFiles({ accept: PDF });
  return file ? { size: file.size, mimeType: file.type || PDF, read: () => read(file) } : null;
};
