import { type Standing, standings } from '@/outbox/standing';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { VISIT_STATUS } from '../record/checkInRecord';

/** The visits that wait here to be transferred. */

export interface SavedVisit extends Row<'check_in_table'> {
  readonly standing: Standing | undefined;
}

export const savedVisits = (db: CompanyStore, salesperson_id: number): SavedVisit[] => {
  const visits = db.from('check_in_table').where({ salesperson_id, status: VISIT_STATUS.saved }).all();
  const known = standings(
    db,
    'visit',
    visits.map(({ check_in_id }) => check_in_id),
  );
  return visits.map((visit) => ({ ...visit, standing: known.get(visit.check_in_id) }));
};
