import { report } from '@/platform/report';
import { getAgingReportFile } from '@/server/pages/statements';
import { officeText } from '../officeText';
import { convert } from './convert';

interface OfficePdf {
  /** The URL of a finished file; takes precedence over `html`. */
  readonly url?: string;
  /** In Base64. */
  readonly html?: string;
}

/**
 * Downloads a PDF from the back office, or makes it from the page it sent. Returns its path; `undefined` on
 * failure.
 */
export const officePdfFile = async (
  { url, html }: OfficePdf,
  fileName: string,
): Promise<string | undefined> => {
  if (url) return (await getAgingReportFile(url)) ?? undefined;
  const page = officeText(html);
  if (!page) return undefined;
  try {
    return (await convert({ html: page, fileName })).filePath;
  } catch (error) {
    report(error, 'making a PDF of a back office page');
    return undefined;
  }
};
