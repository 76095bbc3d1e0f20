import type { VisitChoice } from '@/fieldwork/choice';
import type { Place } from '@/fieldwork/visit';
import type { VisitTexts } from '@/fieldwork/visitForm';
import { showAlert } from '@/foundation/helper/alerts';
import { OK } from '@/foundation/helper/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import { MessageBox } from '@/foundation/state/MessageBox';
import { askedOnVisits, missingFields } from './visitFields';

/** Tells why a visit can't be saved yet. */

interface VisitToSave {
  readonly texts: VisitTexts;
  readonly choice: VisitChoice;
  /** Of a new visit: where it began. */
  readonly start?: Place;
}

const isUnknown = ({ latitude, longitude }: Place): boolean => latitude === 0 && longitude === 0;

/** Whether it can be saved; else the user knows why not. */
export const isComplete = ({ texts, choice, start }: VisitToSave): boolean => {
  const say = currentLanguage.language();
  const tell = (message: string): false => {
    MessageBox.show(message, 'danger');
    return false;
  };
  if (!OK(texts.person.trim())) return tell(say.person_meet);
  const missing = missingFields(askedOnVisits(), texts.fields);
  if (missing.length > 0) {
    const names = missing.map(({ name }) => `* ${name.toUpperCase()}`).join('\n');
    showAlert(`${say.missed_req}\n\n${names}`);
    return false;
  }
  if (!(Number(choice.customer.cust_id) > 0)) return tell(say.plz_sel_cust);
  if (start && isUnknown(start) && !isOn(flags.app_checkin_hidemap)) return tell(say.no_gps);
  return true;
};
