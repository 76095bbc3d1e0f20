import { EDIT_CHECK_IN } from '@/foundation/constants/values';
import { takeInHand } from '@/outbox/entries';
import { navigate } from '@/shell/navigation/go';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { customerOfVisit } from '../record/customerOfVisit';
import { writeChoice } from '../session/choice';

/** Opens a saved visit to be changed; nothing is left of an edit that was given up. */
export const openSavedVisit = (db: CompanyStore, check_in_id: string): void => {
  const visit = db.get('check_in_table', check_in_id);
  if (!visit) return;
  takeInHand(db, 'visit', check_in_id);
  writeChoice(db, activeSalesperson(), EDIT_CHECK_IN, { customer: customerOfVisit(db, visit) });
  navigate('EditCheckin', { checkin: { check_in_id }, from: EDIT_CHECK_IN });
};
