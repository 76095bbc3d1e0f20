/*
 * Defines the switches for PDF contents and turns the stored values into one settings object.
 * `PDF_SWITCHES` drives both the types and the reading, while `extraFields` adds the fields that
 * the back office offers. `pdfSettings` combines the two with the sort order and the active
 * salesperson, reading afresh at each call.
 */
import * as keys from '@/foundation/constants/keys';
import {
  PDF_SORT_CASC,
  PDF_SORT_CDESC,
  PDF_SORT_NASC,
  PDF_SORT_NDESC,
} from '@/foundation/constants/preferenceValues';
import { isObject } from '@/foundation/TypeChecks';
import type { Texts } from '@/foundation/texts/UiTexts';
import { deviceStore } from '@/platform/deviceStore';
import { readPreference } from '@/storage/access/userPreferences';
import { activeSalesperson } from '@/storage/files/companyList';

/** What a document's PDF shows. Stored per device, for all companies and users. */

type Section = 'general' | 'product' | 'sub_product';

/**
 * `state` names the field in the result of `pdfSettings`, and `key` the entry in the device store.
 * After a change of `key`, values under the old one are no longer read and the switch falls back
 * to off.
 */
interface PdfSwitch {
  readonly state: string;
  readonly key: string;
  /** Switches without a section can't be changed on the screen. */
  readonly section?: Section;
  readonly text?: keyof Texts;
}

/** In display order. */
export const PDF_SWITCHES = [
  { state: 'del_date', key: keys.PDF_DEL_DATE, section: 'general', text: 'del_date' },
  { state: 'del_note', key: keys.PDF_DEL_NOTE, section: 'general', text: 'delivery_note' },
  { state: 'hide_udf', key: keys.PDF_HIDE_UDF, section: 'general', text: 'hide_udf' },
  { state: 'p_code', key: keys.PDF_PCODE, section: 'product', text: 'code' },
  { state: 'p_desc', key: keys.PDF_PDESC, section: 'product', text: 'desc' },
  { state: 'p_remark', key: keys.PDF_PREMARK, section: 'product', text: 'remark' },
  { state: 'hide_zero_qty', key: keys.PDF_HIDE_ZERO_QTY, section: 'product', text: 'hide_zero_qty' },
  { state: 'p_sp_remark', key: keys.PDF_SP_PREMARK, section: 'product', text: 'sp_remark' },
  { state: 'hide_group_name', key: keys.PDF_HIDE_GROUP_NAME, section: 'product', text: 'hide_group_name' },
  { state: 'c_code', key: keys.PDF_CCODE, section: 'sub_product', text: 'code' },
  { state: 'c_desc', key: keys.PDF_CDESC, section: 'sub_product', text: 'desc' },
  { state: 'c_remark', key: keys.PDF_CREMARK },
  { state: 'c_sp_remark', key: keys.PDF_SP_CREMARK, section: 'sub_product', text: 'sp_remark' },
] as const satisfies readonly PdfSwitch[];

/**
 * At most one applies, since a single preference holds the chosen `value`.
 */
export const PDF_SORTS = [
  { value: PDF_SORT_NASC, text: 'p_name_asc' },
  { value: PDF_SORT_NDESC, text: 'p_name_desc' },
  { value: PDF_SORT_CASC, text: 'p_code_asc' },
  { value: PDF_SORT_CDESC, text: 'p_code_desc' },
] as const;

/**
 * The boolean fields follow from `PDF_SWITCHES`, so a new entry there adds its field here too.
 */
export interface PdfContentSwitches
  extends Readonly<Record<(typeof PDF_SWITCHES)[number]['state'], boolean>> {
  /** One of `PDF_SORTS`; any other value keeps the order of the lines. */
  readonly item_sort_type: string;
  /** Whether each additional field of the back office is shown, by field name. */
  readonly extra_udf: Readonly<Record<string, boolean>>;
  readonly salesperson_id: number;
}

interface ExtraField {
  readonly name: string;
  readonly label: string;
}

/** The customer or product fields that the back office offers in `app_pdf_extra`. */
export const extraFields = (offered: unknown, section: 'customer' | 'product'): readonly ExtraField[] => {
  // The offered value has no known shape, so anything but an object gives no fields instead of an
  // error.
  const fields: unknown = isObject(offered) ? { ...offered }[section as never] : undefined;
  if (!isObject(fields)) return [];
  // An entry without a `field` takes the name of its group: `{ udf: [{ field: 'a', label: 'A' }, {
  // label: 'B' }] }` gives `a` with label "A" and `udf` with label "B". Groups that aren't arrays
  // are skipped.
  return Object.entries(fields).flatMap(([name, entries]) =>
    Array.isArray(entries)
      ? entries.map((entry) => ({ name: String(entry?.field || name), label: String(entry?.label ?? '') }))
      : [],
  );
};

/**
 * Anything but '1' counts as off, including a missing value.
 */
const isOn = (key: string): boolean => deviceStore.get(key) === '1';

/** The stored switches; those that were never set are off. */
export const pdfSettings = (offered?: unknown): PdfContentSwitches => {
  // The switches come from the device store, whereas the sort order below goes through
  // `readPreference`.
  const states = PDF_SWITCHES.map(({ state, key }) => [state, isOn(key)] as const);
  const extra = [...extraFields(offered, 'customer'), ...extraFields(offered, 'product')];
  return {
    ...(Object.fromEntries(states) as Record<(typeof PDF_SWITCHES)[number]['state'], boolean>),
    item_sort_type: readPreference('pdfSort'),
    extra_udf: Object.fromEntries(extra.map(({ name }) => [name, isOn(name)])),
    salesperson_id: activeSalesperson(),
  };
};

/**
 * `key` is a `key` of `PDF_SWITCHES` or the name of an extra field, not a `state`.
 */
export const turnPdfSwitch = (key: string, on: boolean): void => deviceStore.set(key, on ? '1' : '0');
