/*
 * Turns visit values handed in by callers into rows of `check_in_table` and starts sending each
 * stored visit as a draft. A new visit gets a full row, while a change touches only the editable
 * fields and the status; both report the result as YES or NO. That answer comes from the local
 * store alone, because the sending is started but not awaited. Linking an order to a visit updates
 * both rows inside one `db.write`.
 */
import { SaveCustomerForCheckin as startVisit } from '@/fieldwork/SaveCustomerForCheckin';
import type { Purpose } from '@/fieldwork/visitChoice';
import { EMPTY, NO, YES, type YesNo } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { sendAndTell } from '@/outbox/send';
import { messageOf } from '@/platform/messageOf';
import { asNumber } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore, Draft, Row } from '@/storage/schema/tables';
import { VISIT_STATUS } from '@/visits/record/checkInRecord';

/** Stores visits with values from outside code. */

type Id = number | string;
type Text = string | null | undefined;

/**
 * Ids and coordinates may arrive as numbers or as text. The functions below convert them with
 * `asNumber` or `String` before storing, so a new field of type `Id` needs the same step.
 */
export class CheckInObj {
  constructor(
    readonly random_id: Id,
    readonly check_in_id: string,
    readonly check_in_date: Date,
    readonly check_out_date: Date,
    readonly check_in_update_date: Date,
    readonly cust_id: Id,
    readonly cust_name: string,
    readonly person_meet: Text,
    readonly remark1: Text,
    readonly remark2: Text,
    /** The optional text, or a `CheckInRemarkJson` as text. */
    readonly remark3: Text,
    readonly latitude: Id,
    readonly longtitude: Id,
    readonly checkout_latitude: Id,
    readonly checkout_longtitude: Id,
    readonly check_in_location: Text,
    readonly check_out_location: Text,
    readonly sales_person_id: Id,
    readonly schedule: Text,
    readonly branch_code: Text,
    readonly branch_name: Text,
    readonly cust_code: string,
    /** For documents that are made before the visit ends. */
    readonly draft_only = false,
  ) {}
}

/** The company's own fields of a visit. */
export interface CheckInRemarkJson {
  readonly obj: readonly object[];
  /** A line for each field. */
  readonly str: string;
}

/**
 * Unlike `CheckInObj`, this shape allows null for the dates and the customer code, and it lists
 * documents but has no coordinates.
 */
export class CheckInListObj {
  constructor(
    readonly check_in_id: string,
    readonly check_in_date: Date | null,
    readonly check_out_date: Date | null,
    readonly check_in_update_date: Date | null,
    readonly cust_id: number,
    readonly cust_name: string,
    readonly person_met: string | null,
    readonly summary: string | null,
    readonly check_in_status: number | null,
    readonly schedule: string | null,
    readonly documents: readonly string[],
    readonly branch_code: string | null,
    readonly branch_name: string | null,
    readonly cust_code: string | null,
  ) {}
}

/** The fields that can change after a visit has ended. */
const editableFields = (visit: CheckInObj): Draft<'check_in_table'> => ({
  check_in_update_date: visit.check_in_update_date,
  cust_id: asNumber(visit.cust_id),
  cust_code: visit.cust_code,
  cust_name: visit.cust_name,
  person_meet: visit.person_meet,
  remark1: visit.remark1 ?? EMPTY,
  remark2: visit.remark2 ?? EMPTY,
  remark3: visit.remark3 ?? EMPTY,
  schedule: visit.schedule ?? EMPTY,
  branch_code: visit.branch_code ?? EMPTY,
  branch_name: visit.branch_name ?? EMPTY,
});

const sendDraft = (db: CompanyStore, id: string): YesNo => {
  // Not awaited, so YES means that the visit is in the local table, not that the server has it.
  void sendAndTell(db, { kind: 'visit', id, as: 'draft' });
  return YES;
};

interface VisitToStore {
  readonly checkinItem: CheckInObj;
}

/** Stores and sends a visit. Shows an error if it can't be stored. */
export const insertCheckIn = ({ checkinItem: visit }: VisitToStore): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    try {
      // Missing remarks, schedule and branch texts become EMPTY through `editableFields`, while
      // `person_meet` is stored as it came.
      db.upsert('check_in_table', {
        ...editableFields(visit),
        random_id: String(visit.random_id),
        check_in_id: visit.check_in_id,
        check_in_date: visit.check_in_date,
        check_out_date: visit.check_out_date,
        latitude: asNumber(visit.latitude),
        longtitude: asNumber(visit.longtitude),
        checkout_latitude: asNumber(visit.checkout_latitude),
        checkout_longtitude: asNumber(visit.checkout_longtitude),
        check_in_location: visit.check_in_location,
        check_out_location: visit.check_out_location,
        salesperson_id: asNumber(visit.sales_person_id),
        status: visit.draft_only ? VISIT_STATUS.draft : VISIT_STATUS.saved,
      });
      return sendDraft(db, visit.check_in_id);
    } catch (error) {
      // The message is shown without waiting for it, and the caller gets NO instead of a rejected
      // promise.
      void tell(messageOf(error));
      return NO;
    }
  }, NO);

/** Stores a new visit if `isEditing` is false, or else changes the stored one. */
export const updateCheckIn = ({
  checkinItem: visit,
  isEditing,
}: VisitToStore & { readonly isEditing?: boolean }): Promise<YesNo> =>
  isEditing === false
    ? insertCheckIn({ checkinItem: visit })
    : withCompanyDB<YesNo>((db) => {
        // Also taken when `isEditing` is left out, because only an explicit false stores a new
        // visit.
        const stored = db.from('check_in_table').where({ check_in_id: visit.check_in_id });
        // Start and end times, places and salesperson stay as stored. The status becomes saved
        // whatever `draft_only` says, so a draft stops being one with its first change.
        const changed = stored.update({ ...editableFields(visit), status: VISIT_STATUS.saved });
        // A count of 0 means that no stored visit has this id, and then nothing is sent.
        return changed > 0 ? sendDraft(db, visit.check_in_id) : NO;
      }, NO);

/** Links a saved document and the visit during which it was made. */
export const bindCheckinAndOrder = (
  { order_id }: Pick<Row<'order_table'>, 'order_id'>,
  { check_in_id }: Pick<Row<'check_in_table'>, 'check_in_id'>,
): Promise<void> =>
  withCompanyDB(
    (db) =>
      db.write(() => {
        // The order keeps one visit: this array replaces an earlier link.
        db.from('order_table')
          .where({ order_id })
          .update({ checkin: [check_in_id] });
        const documents = db.get('check_in_table', check_in_id)?.documents;
        // An unknown visit or one without a list is skipped, but an empty list is truthy and gets
        // its first entry. With ['A'] stored and order 'B', the list becomes ['A', 'B'].
        if (documents) db.upsert('check_in_table', { check_in_id, documents: [...documents, order_id] });
      }),
    undefined,
  );

/** Checks in at a customer. Returns false if the user wants to continue another visit. */
export const SaveCustomerForCheckin = (
  customer: Parameters<typeof startVisit>[0],
  schedule?: Purpose | null,
  appointment?: Purpose | null,
): Promise<boolean> =>
  startVisit(customer, { schedule: schedule ?? undefined, appointment: appointment ?? undefined });
