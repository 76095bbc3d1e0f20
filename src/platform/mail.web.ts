import { shareFile } from './share';

/** Browsers attach nothing to a letter: the file is shared, and the user chooses his mail program. */
export const mailPdf = (path: string, _to: string, subject: string): Promise<void> =>
  shareFile(path, 'application/pdf', subject);
