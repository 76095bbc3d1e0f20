import { readBlob } from '../files.web';

/**
 * Prepares a page for drawing as SVG, which must be well-formed XML and can neither load files nor run
 * scripts.
 */

const LONGEST_LOAD = 10_000;

const within = <Result>(work: Promise<Result>): Promise<Result | null> =>
  Promise.race([work, new Promise<null>((resolve) => setTimeout(resolve, LONGEST_LOAD, null))]);

const asData = (content: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });

/** A picture that can't be loaded is left blank. */
const holdPicture = async (image: HTMLImageElement): Promise<void> => {
  // Otherwise Safari draws the page without its larger pictures, such as signatures.
  image.decoding = 'sync';
  const source = image.getAttribute('src') ?? '';
  if (source.startsWith('data:')) return;
  const content = source === '' ? null : await within(readBlob(source));
  if (content?.type.startsWith('image/')) image.setAttribute('src', await asData(content));
  else image.removeAttribute('src');
};

const holdStyles = async (link: HTMLLinkElement): Promise<void> => {
  const content = await within(readBlob(link.getAttribute('href') ?? ''));
  const style = link.ownerDocument.createElement('style');
  style.textContent = content ? await content.text() : '';
  link.replaceWith(style);
};

/** Pages are laid out as columns, so page breaks become column breaks and print styles always apply. */
const FOR_COLUMNS: readonly (readonly [RegExp, string])[] = [
  [/@media\s+(only\s+)?print\b/gi, '@media all'],
  [/@media\s+(only\s+)?screen\b/gi, '@media not all'],
  [/(page-)?break-(before|after)\s*:\s*(always|page|left|right|recto|verso)\b/gi, 'break-$2: column'],
  [/\bavoid-page\b/gi, 'avoid'],
];

const forColumns = (css: string): string =>
  FOR_COLUMNS.reduce((text, [pattern, replacement]) => text.replace(pattern, replacement), css);

const XML_NAME = /^[a-z_][\w.-]*$/i;

/** HTML allows names that are invalid in XML, such as "<o:p>" or "@2_remark". */
const keepXmlNames = (page: Document): void => {
  for (const element of page.querySelectorAll('*')) {
    if (element.namespaceURI !== 'http://www.w3.org/1999/xhtml') continue;
    for (const name of element.getAttributeNames()) if (!XML_NAME.test(name)) element.removeAttribute(name);
    if (!XML_NAME.test(element.localName)) element.replaceWith(...element.childNodes);
  }
};

export const cleanPage = async (html: string): Promise<Document> => {
  const page = new DOMParser().parseFromString(html, 'text/html');
  for (const unused of page.querySelectorAll('script, noscript, base, meta, iframe, object, embed')) {
    unused.remove();
  }
  await Promise.all([
    ...[...page.querySelectorAll('img')].map(holdPicture),
    ...[...page.querySelectorAll<HTMLLinkElement>('link[rel~=stylesheet]')].map(holdStyles),
  ]);
  for (const link of page.querySelectorAll('link')) link.remove();
  for (const style of page.querySelectorAll('style')) style.textContent = forColumns(style.textContent);
  for (const element of page.querySelectorAll('[style]')) {
    element.setAttribute('style', forColumns(element.getAttribute('style') ?? ''));
  }
  // Browsers repeat a table's head and foot on each page only if they can't be split.
  const repeated = page.createElement('style');
  repeated.textContent = ':where(thead, tfoot) { break-inside: avoid }';
  page.head.prepend(repeated);
  keepXmlNames(page);
  return page;
};
