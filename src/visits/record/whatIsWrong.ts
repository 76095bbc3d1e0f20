import type { VisitChoice } from '@/fieldwork/choice';
import type { Place } from '@/fieldwork/visit';
import type { VisitLineName, VisitTexts } from '@/fieldwork/visitForm';
import { OK } from '@/foundation/helper/values';
import { tell, tellMissing } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import { askedOnVisits, missingFields } from './visitFields';

/** Tells why a visit can't be saved yet, and leads to what is missing. */

/** A part of the form: a line of text, or a field of the company by its code. */
export interface MissingPart {
  readonly line?: VisitLineName;
  readonly field?: string;
}

interface Ways {
  readonly chooseCustomer: () => unknown;
  readonly show: (missing: MissingPart) => void;
}

interface VisitToSave {
  readonly texts: VisitTexts;
  readonly choice: VisitChoice;
  /** Of a new visit: where it began. */
  readonly start?: Place;
}

const isUnknown = ({ latitude, longitude }: Place): boolean => latitude === 0 && longitude === 0;

/** Whether it can be saved; else the user knows why not. */
export const isComplete = (
  { texts, choice, start }: VisitToSave,
  { chooseCustomer, show }: Ways,
): boolean => {
  const say = currentLanguage.language();
  const refuse = (message: string, open: () => unknown): false => {
    void tellMissing(message, open);
    return false;
  };
  if (!OK(texts.person.trim())) return refuse(say.person_meet, () => show({ line: 'person' }));
  const missing = missingFields(askedOnVisits(), texts.fields);
  if (missing.length > 0) {
    const names = missing.map(({ name }) => `* ${name.toUpperCase()}`).join('\n');
    return refuse(`${say.missed_req}\n\n${names}`, () => show({ field: missing[0]?.code }));
  }
  if (!(Number(choice.customer.cust_id) > 0)) return refuse(say.plz_sel_cust, chooseCustomer);
  const hasPlace = !start || !isUnknown(start) || isOn(flags.app_checkin_hidemap);
  if (!hasPlace) void tell(say.no_gps, 'danger');
  return hasPlace;
};
