import type { VisitChoice } from '@/fieldwork/choice';
import type { Place } from '@/fieldwork/visit';
import type { VisitTexts } from '@/fieldwork/visitForm';
import { OK } from '@/foundation/helper/values';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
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
  const refuse = (message: string): false => {
    tell(message, 'danger');
    return false;
  };
  if (!OK(texts.person.trim())) return refuse(say.person_meet);
  const missing = missingFields(askedOnVisits(), texts.fields);
  if (missing.length > 0) {
    const names = missing.map(({ name }) => `* ${name.toUpperCase()}`).join('\n');
    tell(`${say.missed_req}\n\n${names}`);
    return false;
  }
  if (!(Number(choice.customer.cust_id) > 0)) return refuse(say.plz_sel_cust);
  if (start && isUnknown(start) && !isOn(flags.app_checkin_hidemap)) return refuse(say.no_gps);
  return true;
};
