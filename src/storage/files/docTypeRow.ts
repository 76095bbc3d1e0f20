import { keepDocTypeIn } from '@/foundation/state/currentDocumentType';
import { report } from '@/platform/report';
import type { CompanyStore } from '../schema/tables';

/** Stores the current document type with the company, for all users, so that it survives a restart. */

const KEY = '@doc_type';
const NO_SALESPERSON = -999;

const write = (db: CompanyStore | undefined, documentType: string): boolean => {
  if (!db) return false;
  try {
    // Each screen sets the type again, and a commit makes all of them read their data anew.
    if (db.get('preference_user', KEY)?.pref_name === documentType) return true;
    db.upsert('preference_user', {
      pref_key: KEY,
      pref_name: documentType,
      pref_salesperson: NO_SALESPERSON,
    });
    return true;
  } catch (error) {
    report(error, 'storing the document type');
    return false;
  }
};

export const keepDocTypeOf = (openDB: () => CompanyStore | undefined): void =>
  keepDocTypeIn({
    read: () => openDB()?.get('preference_user', KEY)?.pref_name ?? undefined,
    write: (documentType) => write(openDB(), documentType),
  });
