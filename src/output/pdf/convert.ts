import { readFileAsBase64 } from '@/platform/files';
import { printToPdf } from '@/platform/pdf';

export interface PdfSource {
  /** A whole document. What records say must be escaped in it; its scripts don't run. */
  readonly html: string;
  /** Without ".pdf". */
  readonly fileName: string;
  /** Also hand over the content. */
  readonly base64?: boolean;
}

interface PdfFile {
  /** What `PdfView`, `PDFViewer`, `shareFile` and `readFileAsBase64` take. */
  readonly filePath: string;
  readonly base64?: string;
}

/** Two minutes, and more for a document of hundreds of pages. */
const longestRun = (html: string): number => 120_000 + html.length / 20;
const LONGEST_NAME = 80;

/** A name that every system takes. Its end stays when it is too long: there stands the number. */
const cleanName = (name: string): string =>
  `${[...name.replace(/[\s\p{Cc}\\/:*?"<>|%#]+/gu, '_').replace(/^\.+/, '')].slice(-LONGEST_NAME).join('')}.pdf`;

const inTime = async <Result>(work: Promise<Result>, limit: number): Promise<Result> => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The PDF took too long')), limit);
  });
  try {
    return await Promise.race([work, late]);
  } finally {
    clearTimeout(timer);
  }
};

/**
 * Makes a PDF file; rejects when that fails or takes too long. Each run writes a file of its own, also
 * under the same name. Screens mostly want `openPdf`, or `usePdf` when they show it themselves.
 */
export const convert = async ({ html, fileName, base64 = false }: PdfSource): Promise<PdfFile> => {
  const filePath = await inTime(printToPdf(html, cleanName(fileName)), longestRun(html));
  if (!base64) return { filePath };
  const content = await readFileAsBase64(filePath);
  if (content === null) throw new Error('The PDF could not be read');
  return { filePath, base64: content };
};
