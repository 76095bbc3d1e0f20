import { EDIT_CHECK_IN } from '@/foundation/constants/values';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { chooseVisit } from './changeVisit';
import { type VisitChoice, writeChoice } from './visitChoice';
import { visitMode } from './visitKeys';

/** Sets the customer of the visit on screen, which is either the current or an edited one. */
export const chooseForVisit = (db: CompanyStore, choice: VisitChoice): void => {
  if (visitMode() === EDIT_CHECK_IN) writeChoice(db, activeSalesperson(), EDIT_CHECK_IN, choice);
  else chooseVisit(db, choice);
};
