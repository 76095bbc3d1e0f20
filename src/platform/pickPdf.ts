import { File } from 'expo-file-system';
import { report } from './report';

export interface PickedFile {
  /** In bytes. */
  readonly size: number;
  readonly mimeType: string;
  /** Returns base64, or null if the file can't be read. */
  readonly read: () => Promise<string | null>;
}

const PDF = 'application/pdf';

/** Lets the user choose a PDF. Returns null if they cancel. */
export const pickPdf = async (): Promise<PickedFile | null> => {
  try {
    const { result: file } = await File.pickFileAsync({ mimeTypes: PDF });
    if (!file) return null;
    const read = () =>
      file.base64().catch((error) => {
        report(error, 'reading a PDF');
        return null;
      });
    return { size: file.size, mimeType: file.type || PDF, read };
  } catch (error) {
    report(error, 'choosing a PDF');
    return null;
  }
};
