import { convertHTMLtoTEXT, escapeHtml, unescapeHtml } from '@/foundation/helper/html';

/** Trusted HTML, made by the app or the back office. Everything else is plain text and gets escaped. */
export interface Html {
  readonly html: string;
  /**
   * Whether a part of the template that is hidden without a value is shown. By default it is shown if `html`
   * isn't empty.
   */
  readonly shows?: boolean;
}

export type Content = Html | string | number | boolean | null | undefined | readonly Content[];

/** Unescapes first, since some texts were stored escaped. */
export const written = (content: Content): string => {
  if (content === null || content === undefined || content === false) return '';
  if (Array.isArray(content)) return content.map(written).join('');
  if (typeof content === 'object') return (content as Html).html;
  return escapeHtml(unescapeHtml(String(content))).replace(/\r\n?|\n/g, '<br>');
};

/** Builds HTML; values are escaped unless they are `Html` themselves. */
export const html = (parts: TemplateStringsArray, ...values: readonly Content[]): Html => ({
  html: String.raw({ raw: parts }, ...values.map(written)),
});

export const onlyIf = (wanted: unknown, content: Content): Content => (wanted ? content : '');

/** Joins the texts that aren't blank, one per line. */
export const inLines = (texts: readonly (string | null | undefined)[]): string =>
  texts.filter((text) => text?.trim()).join('\n');

/** For names, codes and remarks of products. */
export const itemText = (value: unknown): string =>
  String(value ?? '')
    .trim()
    .replace(/[#\\]/g, ' ');

/** For descriptions, which the back office stores as HTML. */
export const describedText = (value: unknown): string => itemText(convertHTMLtoTEXT(String(value ?? '')));

/** Content that shows its part of the template even when it is empty. */
export const always = (content: Content): Html => ({ html: written(content), shows: true });
