import { isJSONparsable } from '@/foundation/helper/values';
import { takeDocumentId } from '@/server/writers/documentNumbers';
import { prefRow, store } from '@/storage/access/preferenceRows';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import type { DocumentHeader } from './workingDocument';

/**
 * What is known of a document before it is saved, besides its lines: its number and header. Each
 * salesperson of the device has a draft of each type, which outlives the app.
 */

const keyOf = (type: string, salesperson: number): string => `draft:${type}:${salesperson}`;
const headerKeyOf = (type: string, salesperson: number): string => `${keyOf(type, salesperson)}:header`;

/** Nothing when none was taken. */
export const keptNumber = (db: CompanyStore, type: string, salesperson: number): string | undefined =>
  prefRow(db, salesperson, keyOf(type, salesperson))?.pref_name ?? undefined;

/** Taken at the first call; the same one until the draft is forgotten. */
export const draftNumber = (db: CompanyStore, type: string, salesperson: number): string =>
  db.write(() => {
    const kept = keptNumber(db, type, salesperson);
    if (kept) return kept;
    const number = takeDocumentId(db, salesperson, type);
    store(db, salesperson, keyOf(type, salesperson), number);
    return number;
  });

/** The next draft takes this number: the document that had it was given up before anybody else saw it. */
export const handOnNumber = (db: CompanyStore, type: string, salesperson: number, number: string): void =>
  store(db, salesperson, keyOf(type, salesperson), number);

export const draftHeader = (db: CompanyStore, type: string, salesperson: number): Partial<DocumentHeader> => {
  const kept = prefRow(db, salesperson, headerKeyOf(type, salesperson))?.pref_name;
  return (isJSONparsable(kept) || {}) as Partial<DocumentHeader>;
};

export const changeDraftHeader = (
  db: CompanyStore,
  type: string,
  salesperson: number,
  change: Partial<DocumentHeader>,
): void => {
  const header = { ...draftHeader(db, type, salesperson), ...change };
  store(db, salesperson, headerKeyOf(type, salesperson), JSON.stringify(header));
};

export const forgetDraft = (db: CompanyStore, type: string, salesperson: number): void => {
  const keys = [keyOf(type, salesperson), headerKeyOf(type, salesperson)];
  db.from('preference_user').where(among('pref_key', keys)).delete();
};
