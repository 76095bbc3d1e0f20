import { linkOwnDocuments } from '@/documents/visitDocuments';
import { endVisit } from '@/fieldwork/changeVisit';
import { type Place, readVisit, visitId } from '@/fieldwork/visit';
import type { VisitChoice } from '@/fieldwork/visitChoice';
import type { VisitTexts } from '@/fieldwork/visitForm';
import { BIND_TYPE_CI } from '@/foundation/constants/values';
import { sendAndTell } from '@/outbox/send';
import { report } from '@/platform/report';
import { flush } from '@/platform/sqlite';
import { bindPhotos } from '@/storage/access/uploadBindings';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { editedFields, newRecord, VISIT_STATUS } from './checkInRecord';

/**
 * Stores visits. Each is sent to the office as a draft at once and stays on the phone until it is
 * transferred.
 */

const stored = async (db: CompanyStore, id: string, store: () => void): Promise<boolean> => {
  try {
    store();
  } catch (error) {
    report(error, 'saving a visit');
    return false;
  }
  // If the browser can't save the data, the window shows a warning.
  await flush().catch(() => {});
  void sendAndTell(db, { kind: 'visit', id, as: 'draft' });
  return true;
};

/**
 * Checks out: saves the visit with its photos and clears the current visit. Returns the id if it was stored.
 */
export const insertCheckIn = async (db: CompanyStore, here: Place): Promise<string | undefined> => {
  const salesperson = activeSalesperson();
  const id = visitId(db, salesperson);
  const store = () =>
    endVisit(db, () => {
      const ending = { id, salesperson, here, status: VISIT_STATUS.saved };
      db.upsert('check_in_table', newRecord(readVisit(db, salesperson), ending));
      // Until now the customer could be corrected back.
      db.upsert('check_in_table', { check_in_id: id, documents: [...linkOwnDocuments(db, id)] });
      bindPhotos(db, salesperson, BIND_TYPE_CI, id);
    });
  return (await stored(db, id, store)) ? id : undefined;
};

/**
 * Stores the current visit as a draft, so that documents can refer to it. The visit continues. Returns its
 * id.
 */
export const keepDraftVisit = (db: CompanyStore, here: Place): string => {
  const salesperson = activeSalesperson();
  const id = visitId(db, salesperson);
  const ending = { id, salesperson, here, status: VISIT_STATUS.draft };
  db.upsert('check_in_table', newRecord(readVisit(db, salesperson), ending));
  void sendAndTell(db, { kind: 'visit', id, as: 'draft' });
  return id;
};

/** Returns false if the visit could not be stored. */
export const updateCheckIn = (
  db: CompanyStore,
  check_in_id: string,
  choice: VisitChoice,
  texts: VisitTexts,
): Promise<boolean> =>
  stored(db, check_in_id, () =>
    db.write(() => {
      const before = db.get('check_in_table', check_in_id);
      if (!before) throw new Error('The visit no longer exists');
      db.upsert('check_in_table', { check_in_id, ...editedFields(before, choice, texts) });
    }),
  );
