import type { VisitChoice } from '@/fieldwork/visitChoice';
import type { VisitLineName, VisitTexts } from '@/fieldwork/visitForm';
import { hasContent } from '@/foundation/helper/values';
import { tellMissing } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { askedOnVisits, missingFields } from './visitFields';

/** Checks whether a visit can be saved, and shows the user what is missing. */

/** A part of the form: a text line, or a custom field by its code. */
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
}

/** Returns whether the visit can be saved. If not, the user is told why. */
export const isComplete = ({ texts, choice }: VisitToSave, { chooseCustomer, show }: Ways): boolean => {
  const say = currentLanguage.language();
  const refuse = (message: string, open: () => unknown): false => {
    void tellMissing(message, open);
    return false;
  };
  if (!hasContent(texts.person.trim())) return refuse(say.person_meet, () => show({ line: 'person' }));
  const missing = missingFields(askedOnVisits(), texts.fields);
  if (missing.length > 0) {
    const names = missing.map(({ name }) => `* ${name.toUpperCase()}`).join('\n');
    return refuse(`${say.missed_req}\n\n${names}`, () => show({ field: missing[0]?.code }));
  }
  if (!(Number(choice.customer.cust_id) > 0)) return refuse(say.plz_sel_cust, chooseCustomer);
  return true;
};
