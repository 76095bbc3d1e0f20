/*
 * Prepares a saved visit for the edit screen and goes there, doing nothing if the visit is no
 * longer stored.
 */
import { writeChoice } from '@/fieldwork/visitChoice';
import { EDIT_CHECK_IN } from '@/foundation/constants/values';
import { navigate } from '@/navigation/go';
import { stopAutomaticSending } from '@/outbox/outboxTable';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { customerOfVisit } from '../record/customerOfVisit';

/** Opens a saved visit for editing and discards any abandoned edit. */
export const openSavedVisit = (db: CompanyStore, check_in_id: string): void => {
  const visit = db.get('check_in_table', check_in_id);
  if (!visit) return;
  // Comes before the edit begins, so that the visit isn't sent automatically while the user is
  // changing it.
  stopAutomaticSending(db, 'visit', check_in_id);
  writeChoice(db, activeSalesperson(), EDIT_CHECK_IN, { customer: customerOfVisit(db, visit) });
  navigate('EditCheckin', { checkin: { check_in_id }, from: EDIT_CHECK_IN });
};
