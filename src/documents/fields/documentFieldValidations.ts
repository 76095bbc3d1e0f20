import {
  CREDIT,
  MANDATORY_DNOTE,
  MANDATORY_SHIPMENT,
  MANDATORY_WAREHOUSE,
} from '@/foundation/constants/values';
import { askToConfirm } from '@/foundation/helper/alerts';
import { getArrayWithUniqueValues } from '@/foundation/helper/records';
import { isObjEmpty } from '@/foundation/helper/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import type { Texts } from '@/foundation/texts/UiTexts';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { offeredFields } from './offeredFields';
import { missingGroups, type UdfFields } from './udf';

/** Whether a document says all that the company asks for, before it is sent. */

interface DocumentFields {
  readonly translated: Texts;
  readonly udf_values: readonly UdfFields[];
  readonly deliveryNote: string;
  /** A record, or a list that begins with it. */
  readonly warehouse: unknown;
  /** Only the cart gives it, which asks it of credit notes too. */
  readonly shipmentDate?: string;
}

interface FieldValidation {
  readonly failed: boolean;
  /** The user wants to fill in what is missing. */
  readonly showOptions: boolean;
  readonly goodToGo: boolean;
}

const PASSED: FieldValidation = { failed: false, showOptions: false, goodToGo: true };
const MISSING: FieldValidation = { failed: true, showOptions: true, goodToGo: false };
const LEFT: FieldValidation = { failed: true, showOptions: false, goodToGo: false };

/** Only of what can be filled in: nobody is held up by a field that he hasn't got. */
const missingNames = (db: CompanyStore, fields: DocumentFields): string[] => {
  const { translated, udf_values, deliveryNote, warehouse, shipmentDate } = fields;
  const { asked, groups } = offeredFields(db);
  const chosen = Array.isArray(warehouse) ? warehouse[0] : warehouse;
  return [
    ...(asked.includes(MANDATORY_DNOTE) && deliveryNote.trim() === '' ? [translated.delivery_note] : []),
    ...(asked.includes(MANDATORY_WAREHOUSE) && isObjEmpty(chosen) ? [translated.warehouse] : []),
    ...(asked.includes(MANDATORY_SHIPMENT) && shipmentDate === '' ? [translated.shipment_dates] : []),
    ...missingGroups(groups, udf_values).map((group) => group.name),
  ];
};

/** Tells what is missing and asks whether to fill it in; not when `silent`. */
export const documentFieldValidations = async (
  fields: DocumentFields,
  silent = false,
): Promise<FieldValidation> => {
  if (currentDocument.doc() === CREDIT && fields.shipmentDate === undefined) return PASSED;
  const names = await withCompanyDB((db) => missingNames(db, fields), []);
  if (names.length === 0) return PASSED;
  if (silent) return MISSING;
  const { missed_req, fill_now, cancel } = fields.translated;
  const list = getArrayWithUniqueValues(names).map((name) => `* ${name.toUpperCase()}`);
  const question = [missed_req, '', ...list].join('\n');
  return (await askToConfirm(question, { yes: fill_now, no: cancel })) ? MISSING : LEFT;
};
