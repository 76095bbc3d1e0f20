import { readFileAsBase64 } from '@/platform/files';
import { inTime } from '@/platform/inTime';
import { printToPdf } from '@/platform/pdf';

export interface PdfSource {
  /** A complete document. Values in it must be escaped; its scripts don't run. */
  readonly html: string;
  /** Without ".pdf". */
  readonly fileName: string;
  /** Whether to return the content as well. */
  readonly base64?: boolean;
}

interface PdfFile {
  /** The path that `PdfView`, `PDFViewer`, `shareFile` and `readFileAsBase64` take. */
  readonly filePath: string;
  readonly base64?: string;
}

/** In ms: two minutes, plus time for documents of hundreds of pages. */
const longestRun = (html: string): number => 120_000 + html.length / 20;
const LONGEST_NAME = 80;

/**
 * A name that is valid on every system. Long names lose their beginning, since the document number is at the
 * end.
 */
const cleanName = (name: string): string =>
  `${[...name.replace(/[\s\p{Cc}\\/:*?"<>|%#]+/gu, '_').replace(/^\.+/, '')].slice(-LONGEST_NAME).join('')}.pdf`;

/**
 * Makes a PDF file; rejects if that fails or takes too long. Each call writes a new file, even for the same
 * name. Screens usually need `openPdf`, or `usePdf` to show the PDF themselves.
 */
export const convert = async ({ html, fileName, base64 = false }: PdfSource): Promise<PdfFile> => {
  const filePath = await inTime(
    printToPdf(html, cleanName(fileName)),
    longestRun(html),
    'The PDF took too long',
  );
  if (!base64) return { filePath };
  const content = await readFileAsBase64(filePath);
  if (content === null) throw new Error('The PDF could not be read');
  return { filePath, base64: content };
};
