import { EDIT_CHECK_IN } from '@/foundation/constants/values';
import type { Entered } from '@/navigation/askWhoseItIs';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { newPhotos, resetVisit } from './changeVisit';
import { readVisit, type Visit } from './visit';
import { visitMode } from './visitKeys';
import { visitText } from './visitTexts';

const hasTexts = ({ texts: { fields, ...lines } }: Visit): boolean =>
  fields.length > 0 || Object.values(lines).some((text) => text !== '');

/** The new visit, if anything was entered for it; another customer of a saved visit is a correction. */
export const enteredVisit = (db: CompanyStore): Entered | undefined => {
  const visit = readVisit(db);
  const isEntered = visit.startedAt || hasTexts(visit) || newPhotos(db, activeSalesperson()).exists();
  if (visitMode() === EDIT_CHECK_IN || !isEntered) return undefined;
  return {
    customer: visit.customer,
    otherwise: visitText(visit.startedAt ? 'drops_visit' : 'drops_form'),
    beginAnew: () => resetVisit(db),
  };
};
