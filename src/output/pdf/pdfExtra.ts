/*
 * Reads the JSON settings in the `app_pdf_extra` row and looks up single keys in them. `pdfExtra`
 * reads the database; the other functions take its result, so one read can serve a whole document.
 */
import { entriesOf } from '@/foundation/helper/entriesOf';
import { parseJson } from '@/foundation/helper/parseJson';
import { isOn } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import type { CompanyStore } from '@/storage/schema/tables';
import { officeText } from '../officeText';

/** The template settings in `app_pdf_extra`, by key. HTML in them is Base64. */
export type PdfExtra = Readonly<Record<string, unknown>>;

export const pdfExtra = (db: CompanyStore): PdfExtra => {
  const extra = parseJson(db.get('setting_table', 'app_pdf_extra')?.switch);
  // Anything but an object gives an empty record, in which each key simply counts as missing.
  return isObject(extra) ? { ...extra } : {};
};

export const isSet = (extra: PdfExtra, key: string): boolean => isOn(extra[key]);

export const listIn = (extra: PdfExtra, key: string): readonly unknown[] => entriesOf(extra[key]) ?? [];

/** "" when it is missing. */
export const htmlIn = (extra: PdfExtra, key: string): string => officeText(extra[key]);
