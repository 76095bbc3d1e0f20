import { report } from '@/platform/report';
import { getAgingReportFile } from '@/server/pages/statements';
import { officeText } from '../officeText';
import { convert } from './convert';

interface OfficePdf {
  /** Of a finished file, which wins. */
  readonly url?: string;
  /** In Base64. */
  readonly html?: string;
}

/** The path of a PDF that the office has made, or wrote the page for; nothing when it can't be had. */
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
    report(error, 'making a PDF of the office');
    return undefined;
  }
};
