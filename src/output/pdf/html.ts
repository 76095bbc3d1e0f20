import { convertHTMLtoTEXT, escapeHtml, unescapeHtml } from '@/foundation/helper/html';

/** HTML that the app or the office made. What people wrote is a plain text, and escaped where it enters a page. */
export interface Html {
  readonly html: string;
  /** Whether it shows the part of a template that waits for a value; else that depends on there being one. */
  readonly shows?: boolean;
}

export type Content = Html | string | number | boolean | null | undefined | readonly Content[];

/** Some texts were stored escaped. */
export const written = (content: Content): string => {
  if (content === null || content === undefined || content === false) return '';
  if (Array.isArray(content)) return content.map(written).join('');
  if (typeof content === 'object') return (content as Html).html;
  return escapeHtml(unescapeHtml(String(content))).replace(/\r\n?|\n/g, '<br>');
};

/** A piece of a page, whose values are escaped unless they are HTML themselves. */
export const html = (parts: TemplateStringsArray, ...values: readonly Content[]): Html => ({
  html: String.raw({ raw: parts }, ...values.map(written)),
});

export const onlyIf = (wanted: unknown, content: Content): Content => (wanted ? content : '');

/** The texts that say something, one below the other. */
export const inLines = (texts: readonly (string | null | undefined)[]): string =>
  texts.filter((text) => text?.trim()).join('\n');

/** Names, codes and remarks of goods. */
export const itemText = (value: unknown): string =>
  String(value ?? '')
    .trim()
    .replace(/[#\\]/g, ' ');

/** Descriptions come from the office as HTML. */
export const describedText = (value: unknown): string => itemText(convertHTMLtoTEXT(String(value ?? '')));

/** For parts of templates that show whether or not there is a value. */
export const always = (content: Content): Html => ({ html: written(content), shows: true });
