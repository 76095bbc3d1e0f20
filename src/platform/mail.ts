import { composeAsync, isAvailableAsync } from 'expo-mail-composer';
import { report } from './report';
import { shareFile } from './share';

/** Opens a letter with a PDF attached; without a mail program the share sheet. */
export const mailPdf = async (path: string, to: string, subject: string): Promise<void> => {
  try {
    if (!(await isAvailableAsync())) return await shareFile(path, 'application/pdf', subject);
    await composeAsync({ recipients: [to], subject, attachments: [`file://${path}`] });
  } catch (error) {
    report(error, 'writing a mail');
  }
};
