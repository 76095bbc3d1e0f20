import {
  CREDIT,
  MANDATORY_DNOTE,
  MANDATORY_SHIPMENT,
  MANDATORY_WAREHOUSE,
} from '@/foundation/constants/values';
import { getArrayWithUniqueValues } from '@/foundation/helper/records';
import { isObjEmpty } from '@/foundation/helper/values';
import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { Texts } from '@/foundation/texts/UiTexts';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import type { WorkingDocument } from '../workingDocument';
import { offeredFields } from './offeredFields';
import { missingGroups, type UdfFields } from './udf';

/** Checks that all required fields of a document are filled in. */

export interface DocumentFields {
  readonly translated: Texts;
  readonly udf_values: readonly UdfFields[];
  readonly deliveryNote: string;
  /** A record, or a list that starts with it. */
  readonly warehouse: unknown;
  /** Passed only by the cart, which also checks credit notes. */
  readonly shipmentDate?: string;
  readonly hasBundles?: boolean;
}

export interface FieldValidation {
  readonly failed: boolean;
  /** The user chose to fill in the missing fields. */
  readonly showOptions: boolean;
  readonly goodToGo: boolean;
}

const PASSED: FieldValidation = { failed: false, showOptions: false, goodToGo: true };
const MISSING: FieldValidation = { failed: true, showOptions: true, goodToGo: false };
const LEFT: FieldValidation = { failed: true, showOptions: false, goodToGo: false };

/** Only fields that the user can fill in. */
const missingNames = (db: CompanyStore, documentType: string, fields: DocumentFields): string[] => {
  const { translated, udf_values, deliveryNote, warehouse, shipmentDate } = fields;
  const { asked, groups } = offeredFields(db, documentType, fields.hasBundles);
  const chosen = Array.isArray(warehouse) ? warehouse[0] : warehouse;
  return [
    ...(asked.includes(MANDATORY_DNOTE) && deliveryNote.trim() === '' ? [translated.delivery_note] : []),
    ...(asked.includes(MANDATORY_WAREHOUSE) && isObjEmpty(chosen) ? [translated.warehouse] : []),
    ...(asked.includes(MANDATORY_SHIPMENT) && shipmentDate === '' ? [translated.shipment_dates] : []),
    ...missingGroups(groups, udf_values).map((group) => group.name),
  ];
};

/** Lists the missing fields and asks whether to fill them in, unless `silent`. */
export const checkFields = async (
  documentType: string,
  fields: DocumentFields,
  silent = false,
): Promise<FieldValidation> => {
  if (documentType === CREDIT && fields.shipmentDate === undefined) return PASSED;
  const names = await withCompanyDB((db) => missingNames(db, documentType, fields), []);
  if (names.length === 0) return PASSED;
  if (silent) return MISSING;
  const { missed_req, fill_now, cancel } = fields.translated;
  const list = getArrayWithUniqueValues(names).map((name) => `* ${name.toUpperCase()}`);
  const question = [missed_req, '', ...list].join('\n');
  return (await ask(question, { yes: fill_now, no: cancel })) ? MISSING : LEFT;
};

/** Like `checkFields`, for a stored document. */
export const checkDocument = (document: WorkingDocument, silent = false): Promise<FieldValidation> => {
  const { udf_fields, order_delivery_note, warehouse } = document.header();
  const { type, hasBundles } = document;
  const fields = { udf_values: udf_fields ?? [], deliveryNote: order_delivery_note ?? '', warehouse };
  return checkFields(type, { ...fields, hasBundles, translated: currentLanguage.language() }, silent);
};
