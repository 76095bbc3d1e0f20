import { File } from 'expo-file-system';
import { printToFileAsync } from 'expo-print';
import { documentsFolder, newTemporaryFile, readFileAsBase64 } from './files';
import { pdfPage } from './pdfPage';

/** A4 in points. */
const PAPER = { width: 595, height: 842 };
const MARGIN = 28;
const margins = { top: MARGIN, right: MARGIN, bottom: MARGIN, left: MARGIN };

const OWN_PICTURE = new RegExp(`src=["']((?:file://)?${documentsFolder}/[^"']+)["']`, 'g');

/** The print engine can't read the app's files, so pictures are embedded. Missing ones are left blank. */
const withPictures = async (html: string): Promise<string> => {
  const sources = new Map<string, string>();
  for (const [source, path = ''] of html.matchAll(OWN_PICTURE)) {
    if (sources.has(source)) continue;
    const picture = await readFileAsBase64(path);
    sources.set(source, picture ? `src="data:image/png;base64,${picture}"` : '');
  }
  return html.replace(OWN_PICTURE, (source) => sources.get(source) ?? '');
};

/** Prints an HTML document on A4 pages. Returns the path of the new file. */
export const printToPdf = async (html: string, name: string): Promise<string> => {
  const { uri } = await printToFileAsync({
    html: pdfPage(await withPictures(html), MARGIN),
    ...PAPER,
    margins,
  });
  const target = newTemporaryFile(name);
  await new File(uri).move(target);
  return target.uri.replace(/^file:\/\//, '');
};
