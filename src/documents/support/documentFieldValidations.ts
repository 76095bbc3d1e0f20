/*
 * Gathers the names of required fields that a document leaves empty and turns them into one of
 * three fixed results. Built-in fields are checked against the flags, the company's own ones
 * against the groups in the cart extras, and both lists are joined before the user is asked. No
 * names means a pass; otherwise `silent` or the answer to the alert decides which failure comes
 * back.
 */
import { CREDIT, MANDATORY_DNOTE, MANDATORY_WAREHOUSE } from '@/foundation/constants/flags';
import { alertWithCustomButton } from '@/foundation/helper/alerts';
import { getArrayWithUniqueValues } from '@/foundation/helper/records';
import { isJSONparsable, isObjEmpty } from '@/foundation/helper/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { flags } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { getCartExtra } from '@/storage/readers/cartExtras';
import { missingGroups, type UdfFields, type UdfGroup } from '../udf';

/** Whether a document says all that the company asks for, before it is sent. */

export interface DocumentFields {
  readonly translated: Texts;
  readonly udf_values: readonly UdfFields[];
  readonly deliveryNote: string;
  /** A record, or a list that begins with it. */
  readonly warehouse: unknown;
}

export interface FieldValidation {
  readonly failed: boolean;
  /** The user wants to fill in what is missing. */
  readonly showOptions: boolean;
  readonly goodToGo: boolean;
}

const PASSED: FieldValidation = { failed: false, showOptions: false, goodToGo: true };
const MISSING: FieldValidation = { failed: true, showOptions: true, goodToGo: false };
const LEFT: FieldValidation = { failed: true, showOptions: false, goodToGo: false };

const missingFields = ({ translated, deliveryNote, warehouse }: DocumentFields): string[] => {
  // If the setting isn't a list, neither built-in field counts as required.
  const asked: readonly unknown[] = Array.isArray(flags.app_cart_req) ? flags.app_cart_req : [];
  const chosen = Array.isArray(warehouse) ? warehouse[0] : warehouse;
  return [
    ...(asked.includes(MANDATORY_DNOTE) && deliveryNote.trim() === '' ? [translated.delivery_note] : []),
    ...(asked.includes(MANDATORY_WAREHOUSE) && isObjEmpty(chosen) ? [translated.warehouse] : []),
  ];
};

const missingOwnFields = async (entered: readonly UdfFields[], documentType: string): Promise<string[]> => {
  // Unless this yields a list, no own fields are reported as missing.
  const groups = isJSONparsable((await getCartExtra()).udf?.switch);
  return Array.isArray(groups)
    ? missingGroups(groups as UdfGroup[], entered, documentType).map((group) => group.name)
    : [];
};

/** Tells what is missing and asks whether to fill it in; not when `silent`. */
export const documentFieldValidations = async (
  fields: DocumentFields,
  silent = false,
): Promise<FieldValidation> => {
  const documentType = currentDocument.doc() ?? '';
  // Credit documents pass before either check, so the cart extras aren't even read for them.
  if (documentType === CREDIT) return PASSED;
  const names = [...missingFields(fields), ...(await missingOwnFields(fields.udf_values, documentType))];
  if (names.length === 0) return PASSED;
  // Gives the same result as choosing to fill in: `showOptions` is true although nobody was asked.
  if (silent) return MISSING;
  const { missed_req, fill_now, cancel } = fields.translated;
  const list = getArrayWithUniqueValues(names).map((name) => `* ${name.toUpperCase()}`);
  const answer = await alertWithCustomButton([missed_req, '', ...list].join('\n'), fill_now, cancel);
  // Any answer but 'first' still fails the document, only without `showOptions`.
  return answer === 'first' ? MISSING : LEFT;
};
