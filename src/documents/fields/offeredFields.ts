/*
 * Works out which document fields the user can fill in and which of them are required. It combines
 * the fields the salesperson switched on, the restrictions for the document type, and the
 * company's flags and stored groups. A requirement survives only if its field can be given, so
 * checkFields, which relies on this result, never holds up a document over a field that isn't
 * there.
 */
import { PREF_DOCUMENT_FIELDS } from '@/foundation/constants/keys';
import {
  PREF_ADDON_ATTACHMENT,
  PREF_ADDON_DDATE,
  PREF_ADDON_DNOTE,
  PREF_ADDON_ODATE,
} from '@/foundation/constants/preferenceValues';
import {
  CREDIT,
  MANDATORY_DNOTE,
  MANDATORY_SHIPMENT,
  MANDATORY_WAREHOUSE,
} from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, listOf } from '@/foundation/state/flags';
import { rowsOf } from '@/storage/access/preferenceRows';
import { recordsOf } from '@/storage/access/toRow';
import { activeSalesperson } from '@/storage/files/companyList';
import { ownWarehouses, type Warehouse } from '@/storage/readers/ownWarehouses';
import type { CompanyStore } from '@/storage/schema/tables';
import { groupsOf, type UdfGroup } from './udf';

/** Document fields that the user can fill in besides the lines. */
export interface OfferedFields {
  /**
   * Also true when the note is required, even if the user hasn't switched it on.
   */
  readonly deliveryNote: boolean;
  readonly orderDate: boolean;
  readonly deliveryDate: boolean;
  readonly attachment: boolean;
  readonly warehouses: readonly Warehouse[];
  readonly shipmentDates: readonly string[];
  readonly groups: readonly UdfGroup[];
  /** Required fields, by their names in `app_cart_req`. Only fields that can be filled in are included. */
  readonly asked: readonly string[];
  /** Neither the user nor the company enabled any field. */
  readonly isNone: boolean;
}

const DATES: readonly string[] = [PREF_ADDON_DDATE, PREF_ADDON_ODATE];

/** Fields that the user enabled. */
const switchedOn = (db: CompanyStore, documentType: string): readonly string[] => {
  // Without an active preference row for this salesperson, nothing counts as switched on.
  const chosen = rowsOf(db, activeSalesperson())
    .where({ pref_name: PREF_DOCUMENT_FIELDS, pref_active: true })
    .first();
  const fields = chosen?.pref_list ?? [];
  // Credit notes have neither of the two dates, even if the user enabled them for documents in
  // general.
  return documentType === CREDIT ? fields.filter((field) => !DATES.includes(field)) : fields;
};

export const offeredFields = (db: CompanyStore, documentType: string, hasBundles = false): OfferedFields => {
  const on = switchedOn(db, documentType);
  const hidden = rulesFor(documentType).restrictions('cart');
  const shows = (field: string, module: string): boolean => on.includes(field) && !hidden.includes(module);

  // A document with bundles gets no warehouses, so a required warehouse isn't asked of it either.
  const warehouses = hasBundles ? [] : ownWarehouses(db);
  const shipmentDates = listOf(flags.app_shipment_date);
  // Groups for all document types. isNone looks at this whole list, so it can be false while
  // `groups` is empty for the type at hand.
  const own = recordsOf(parseJson(db.get('setting_table', 'app_cart_udf')?.switch));
  const canGive: Readonly<Record<string, boolean>> = {
    [MANDATORY_DNOTE]: !hidden.includes('delivery_note'),
    [MANDATORY_WAREHOUSE]: warehouses.length > 0,
    [MANDATORY_SHIPMENT]: shipmentDates.length > 0,
  };
  // A name that canGive doesn't list is dropped as well. If the delivery note and the warehouse
  // are required but the user has no warehouse, only the delivery note remains.
  const asked = listOf(flags.app_cart_req).filter((field) => canGive[field]);
  return {
    deliveryNote: shows(PREF_ADDON_DNOTE, 'delivery_note') || asked.includes(MANDATORY_DNOTE),
    orderDate: shows(PREF_ADDON_ODATE, 'order_date'),
    deliveryDate: shows(PREF_ADDON_DDATE, 'delivery_date'),
    attachment: shows(PREF_ADDON_ATTACHMENT, 'attachment'),
    warehouses,
    shipmentDates,
    groups: groupsOf(own, documentType),
    asked,
    isNone: [on, warehouses, own, asked].every((list) => list.length === 0),
  };
};
