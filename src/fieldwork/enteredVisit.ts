/*
 * Tells whether a visit has input that changing the customer could lose, and packs it for the
 * question about it. A started visit counts even without texts; before that, one text or new photo
 * is enough.
 */
import type { Entered } from '@/navigation/askWhoseItIs';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { newPhotos, resetVisit } from './changeVisit';
import { readVisit, type Visit } from './visit';
import { visitText } from './visitTexts';

/**
 * `fields` is an array, so its length is tested; the remaining texts are strings.
 */
const hasTexts = ({ texts: { fields, ...lines } }: Visit): boolean =>
  fields.length > 0 || Object.values(lines).some((text) => text !== '');

/** The new or running visit, if anything was entered for it. */
export const enteredVisit = (db: CompanyStore): Entered | undefined => {
  const visit = readVisit(db);
  const isEntered = visit.startedAt || hasTexts(visit) || newPhotos(db, activeSalesperson()).exists();
  if (!isEntered) return undefined;
  return {
    customer: visit.customer,
    otherwise: visitText(visit.startedAt ? 'drops_visit' : 'drops_form'),
    startOver: () => resetVisit(db),
  };
};
