import { askWhich, buttonText } from '@/foundation/messages';
import type { Visit } from './visit';
import type { Purpose, VisitChoice } from './visitChoice';
import { visitText } from './visitTexts';

const isOther = (before: Purpose | undefined, given: Purpose | undefined): boolean =>
  before !== undefined && given !== undefined && String(before.id) !== String(given.id);

/**
 * Asks whether a running visit belongs to another job or appointment at the same customer. If not, the user
 * checks out first.
 */
export const askForTask = async (
  visit: Visit,
  cust_code: string,
  { job, appointment }: Omit<VisitChoice, 'customer'>,
): Promise<'stay' | 'check out' | 'go on'> => {
  const isHere = visit.startedAt && visit.customer.cust_code === cust_code;
  const isSame = !isOther(visit.job, job) && !isOther(visit.appointment, appointment);
  if (!isHere || isSame) return 'go on';
  return askWhich<'stay' | 'check out' | 'go on'>(visitText('other_task'), [
    { text: buttonText('cancel'), answer: 'stay', style: 'cancel' },
    { text: visitText('check_out_first'), answer: 'check out' },
    { text: visitText('new_task'), answer: 'go on' },
  ]);
};
