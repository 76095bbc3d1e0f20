import { SERVICE_RATINGS } from '@/foundation/constants/lists';
import { generalRestriction } from '@/foundation/state/documentRules';
import { isOn } from '@/foundation/state/flags';
import { isObject } from '@/foundation/TypeChecks';
import { activeRole } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** The customer's rating of the visit that a document belongs to. */

/** The back office sets this for each role, or for all users. */
export const asksForRating = (): boolean => {
  const restricted = generalRestriction('check_in');
  const ofRole = isObject(restricted)
    ? (restricted as Record<string, unknown>)[String(Number(activeRole()) || 0)]
    : undefined;
  const asks = isObject(ofRole) && 'rating' in ofRole ? ofRole.rating : restricted;
  return isOn(asks);
};

export const rateVisit = (db: CompanyStore, visit: string | undefined, stars: number): void => {
  const name = SERVICE_RATINGS[stars - 1];
  if (!visit || !name) return;
  db.from('check_in_table')
    .where({ check_in_id: visit })
    .update({ service_rating: JSON.stringify({ name, rating: String(stars) }) });
};
