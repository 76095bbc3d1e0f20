import { composeAsync, isAvailableAsync } from 'expo-mail-composer';
import { fileAddress } from './files';
import { report } from './report';
import { shareFile } from './share';

/** Opens an email with the PDF attached, or the share sheet if there is no mail app. */
export const mailPdf = async (path: string, to: string, subject: string): Promise<void> => {
  try {
    if (!(await isAvailableAsync())) return await shareFile(path, 'application/pdf', subject);
    await composeAsync({ recipients: [to], subject, attachments: [fileAddress(path)] });
  } catch (error) {
    report(error, 'writing a mail');
  }
};
