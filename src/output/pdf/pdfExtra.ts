import { isJSONparsable } from '@/foundation/helper/values';
import { isObject } from '@/foundation/TypeChecks';
import { officeText } from '../officeText';

/** What the office sets for its templates in `app_pdf_extra`, by key. HTML in it is Base64. */
export type PdfExtra = Readonly<Record<string, unknown>>;

export const readExtra = (setting: string | null | undefined): PdfExtra => {
  const extra = isJSONparsable(setting);
  return isObject(extra) ? { ...extra } : {};
};

export const isSet = (extra: PdfExtra, key: string): boolean => String(extra[key] ?? '') === '1';

export const listIn = (extra: PdfExtra, key: string): readonly unknown[] => {
  const list = extra[key];
  return Array.isArray(list) ? list : [];
};

/** "" for what is missing. */
export const htmlIn = (extra: PdfExtra, key: string): string => officeText(extra[key]);
