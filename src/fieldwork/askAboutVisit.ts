import type { ChosenCustomer } from '@/documents/workingDocument';
import { EDIT_CHECK_IN, EMPTY } from '@/foundation/constants/values';
import { askWhich, buttonText } from '@/foundation/messages';
import type { CompanyStore } from '@/storage/schema/tables';
import { resetVisit } from './changeVisit';
import { readVisit } from './visit';
import { visitMode } from './visitKeys';
import { visitText } from './visitTexts';

/**
 * Asks a user who is checked in whether selecting another customer corrects the current visit or starts a new
 * one. Returns false if the user cancels.
 */
export const askAboutVisit = async (
  db: CompanyStore,
  picked: Pick<ChosenCustomer, 'cust_code' | 'cust_name'>,
): Promise<boolean> => {
  const { startedAt, customer } = readVisit(db);
  const isOther = customer.cust_code !== EMPTY && customer.cust_code !== picked.cust_code;
  if (visitMode() === EDIT_CHECK_IN || !startedAt || !isOther) return true;
  const names = { before: customer.cust_name, customer: picked.cust_name };
  const answer = await askWhich(visitText('other_customer', names), [
    { text: buttonText('cancel'), answer: 'none', style: 'cancel' },
    { text: visitText('new_visit'), answer: 'new', style: 'destructive' },
    { text: visitText('correct'), answer: 'correct' },
  ]);
  if (answer === 'new') resetVisit(db);
  return answer !== 'none';
};
