/*
 * Reads one salesperson's visits that have the saved status and adds to each its standing in the
 * outbox.
 */
import { type Standing, withStanding } from '@/outbox/standing';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { VISIT_STATUS } from '../record/checkInRecord';

/** Visits waiting to be transferred. */

export interface ListedVisit extends Row<'check_in_table'> {
  /**
   * Undefined is allowed, so users of the row must cope with a visit without a standing.
   */
  readonly standing: Standing | undefined;
}

export const savedVisits = (db: CompanyStore, salesperson_id: number): ListedVisit[] => {
  const visits = db.from('check_in_table').where({ salesperson_id, status: VISIT_STATUS.saved }).all();
  return withStanding(db, 'visit', visits, ({ check_in_id }) => check_in_id);
};
