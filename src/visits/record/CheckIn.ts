import { endVisit } from '@/fieldwork/changeVisit';
import { forgetChoice, type VisitChoice } from '@/fieldwork/choice';
import { type Place, readVisit, visitId } from '@/fieldwork/visit';
import type { VisitTexts } from '@/fieldwork/visitForm';
import { BIND_TYPE_CI, EDIT_CHECK_IN } from '@/foundation/constants/values';
import { sendAndTell } from '@/outbox/send';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { bindPhotos } from '@/storage/access/uploadBindings';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { editedFields, newRecord, VISIT_STATUS } from './checkInRecord';

/** Stores visits. The office sees each at once; it leaves the phone when it is transferred. */

const stored = async (db: CompanyStore, id: string, store: () => void): Promise<boolean> => {
  try {
    store();
  } catch (error) {
    report(error, 'saving a visit');
    return false;
  }
  // When the browser can't keep it the window says so.
  await flush().catch(() => {});
  void sendAndTell(db, { kind: 'visit', id, as: 'draft' });
  return true;
};

/** Checks out: the visit is saved with its photos, and the next one can begin. Answers its id, if it is stored. */
export const insertCheckIn = async (db: CompanyStore, here: Place): Promise<string | undefined> => {
  const salesperson = activeSalesperson();
  const id = visitId(db, salesperson);
  const store = () =>
    endVisit(db, () => {
      const ending = { id, salesperson, here, status: VISIT_STATUS.saved };
      db.upsert('check_in_table', newRecord(readVisit(db, salesperson), ending));
      bindPhotos(db, salesperson, BIND_TYPE_CI, id);
    });
  return (await stored(db, id, store)) ? id : undefined;
};

/** Stores the visit as it stands, for the documents that are made on it; it lasts. Answers its id. */
export const keepDraftVisit = (db: CompanyStore, here: Place): string => {
  const salesperson = activeSalesperson();
  const id = visitId(db, salesperson);
  const ending = { id, salesperson, here, status: VISIT_STATUS.draft };
  db.upsert('check_in_table', newRecord(readVisit(db, salesperson), ending));
  void sendAndTell(db, { kind: 'visit', id, as: 'draft' });
  return id;
};

/** Stores an edited visit; false: it is as it was. */
export const updateCheckIn = (
  db: CompanyStore,
  check_in_id: string,
  choice: VisitChoice,
  texts: VisitTexts,
): Promise<boolean> =>
  stored(db, check_in_id, () =>
    db.write(() => {
      const before = db.get('check_in_table', check_in_id);
      if (!before) throw new Error('The visit is no longer here');
      db.upsert('check_in_table', { check_in_id, ...editedFields(before, choice, texts) });
      forgetChoice(db, activeSalesperson(), EDIT_CHECK_IN);
    }),
  );
