import { type Content, type Html, written } from './html';

/**
 * The template language of the back office. "@key" is replaced by a value. A mark in a tag hides it until its
 * key has a value: "cust_tel hidden", "data-cust_tel hidden" or "hidden data-cust_tel".
 */

/** "3.remark" is the remark of the fourth line. */
export type Values = ReadonlyMap<string, Content>;

type Piece = string | { readonly key: string } | { readonly mark: string; readonly text: string };

/** Hides the parts that only a signed document shows. */
export const UNSIGNED = 'display:none;';

/**
 * The signature. While there is none the placeholder stays, since the back office's signing page replaces it.
 */
export const signaturePlace = (signature: string): Content =>
  signature || { html: '@signature', shows: false };

const MARK = /(?<![^\s"'>])@?([^\s"'<>=@]+) hidden\b|\bhidden ([^\s"'<>=@]+)|display:none;|\dhidden-/g;
const CSS_RULE = /^(page|media|font-face|import|charset|supports|keyframes)\b/;
const MAIL_DOMAIN = /^[a-z][\w-]*(\.[\w-]+)+/i;
const LONGEST_KEY = 64;

/** "data-3-remark" and "3_remark" stand for the key "3.remark". */
const keyOfMark = ([text, before, after]: RegExpMatchArray): string =>
  (before ?? after ?? text).replace(/^data-/, '').replace(/^(\d+)[_-]/, '$1.');

/** The longest known key at the start of the text, so that "@address1" isn't read as "@address" and "1". */
const keyAt = (text: string, sources: readonly Values[]): string | undefined => {
  for (let length = Math.min(text.length, LONGEST_KEY); length > 0; length -= 1) {
    const key = text.slice(0, length);
    if (sources.some((values) => values.has(key))) return key;
  }
  return undefined;
};

const piecesOf = (text: string, sources: readonly Values[]): Piece[] => {
  const [start = '', ...rest] = text.split('@');
  let before = start;
  return [
    start,
    ...rest.flatMap((part): Piece[] => {
      const key = keyAt(part, sources);
      const isLiteral = (/\w$/.test(before) && MAIL_DOMAIN.test(part)) || CSS_RULE.test(part);
      before = part;
      if (key !== undefined) return [{ key }, part.slice(key.length)];
      // Unknown keys are removed.
      return [isLiteral ? `@${part}` : part.replace(/^\w+(\.\w+)*/, '')];
    }),
  ];
};

const contentOf = (key: string, sources: readonly Values[]): Content =>
  sources.find((values) => values.has(key))?.get(key);

const shows = (content: Content): boolean => {
  const isShown = content instanceof Object && 'shows' in content ? (content as Html).shows : undefined;
  return isShown ?? written(content) !== '';
};

/**
 * Compiles a template into a function that fills it in one pass. The first source that has a key counts.
 * `known` must contain all keys that will be filled in.
 */
export const compile = (template: string, ...known: readonly Values[]) => {
  const pieces: Piece[] = [];
  let end = 0;
  for (const mark of template.matchAll(MARK)) {
    pieces.push(...piecesOf(template.slice(end, mark.index), known));
    pieces.push({ mark: keyOfMark(mark), text: mark[0] });
    end = mark.index + mark[0].length;
  }
  pieces.push(...piecesOf(template.slice(end), known));
  return (...sources: readonly Values[]): Html => ({
    html: pieces
      .map((piece) => {
        if (typeof piece === 'string') return piece;
        if ('key' in piece) return written(contentOf(piece.key, sources));
        return shows(contentOf(piece.mark, sources)) ? '' : piece.text;
      })
      .join(''),
  });
};

export const fill = (template: string, ...sources: readonly Values[]): Html =>
  compile(template, ...sources)(...sources);

export const valuesOf = (record: Readonly<Record<string, Content>>): Values =>
  new Map(Object.entries(record));
