import { shareFile } from './share';

/** Browsers can't attach files to an email, so the user shares the file and chooses their mail app. */
export const mailPdf = (path: string, _to: string, subject: string): Promise<void> =>
  shareFile(path, 'application/pdf', subject);
