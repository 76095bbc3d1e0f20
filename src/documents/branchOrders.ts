import { EMPTY, NA, NOT_AVAILABLE } from '@/foundation/constants/values';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The customer's branch of a document, and the position where it was taken. */

type Branch = Row<'customer_salesperson_branch'>;

/** "" if the document has no branch; `undefined` if its branch is no longer stored. */
export const branchOfDocument = (db: CompanyStore, documentId: string): Branch | typeof EMPTY | undefined => {
  const branch_id = db.get('branch_order', documentId)?.branch_id;
  if (!branch_id) return EMPTY;
  // A branch whose code has changed has two rows.
  const rows = db.from('customer_salesperson_branch').where({ branch_id });
  return rows.where({ branch_active: 1 }).first() ?? rows.first();
};

export interface BranchData {
  /** "N/A" if the branch is no longer stored. */
  readonly branch_code: string;
  readonly latitude: number | null;
  readonly longitude: number | null;
  readonly branch: Branch | null;
}

/** `null` if neither a branch nor a position was recorded. */
export const branchDataOfDocument = (db: CompanyStore, documentId: string): BranchData | null => {
  const noted = db.get('branch_order', documentId);
  if (!noted) return null;
  const { latitude, longitude } = noted;
  const branch = branchOfDocument(db, documentId) || null;
  return { branch_code: branch?.branch_code ?? NA, latitude, longitude, branch };
};

interface BranchChoice {
  readonly order_id: string;
  readonly order_type: string;
  readonly salesperson_id: number;
  /** 0 for none. */
  readonly branch_id: number;
}

/**
 * Stores the branch of a document that is being saved and keeps its position. A new document's position may
 * have been recorded before it had a number. Without branch and position no row is stored.
 */
export const keepBranch = (db: CompanyStore, choice: BranchChoice, isNew: boolean): void =>
  db.write(() => {
    const { order_id, salesperson_id } = choice;
    const own = db.from('branch_order').where({ order_id });
    const early = db.from('branch_order').where({ order_id: NOT_AVAILABLE, salesperson_id });
    const place = own.first() ?? (isNew ? early.first() : undefined);
    const latitude = place?.latitude ?? 0;
    const longitude = place?.longitude ?? 0;
    const isKnown = choice.branch_id !== 0 || latitude !== 0 || longitude !== 0;
    if (isKnown) db.upsert('branch_order', { ...choice, latitude, longitude });
    else own.delete();
    if (isNew) early.delete();
  });

/** Gives a document the same branch as the one it was made from. */
export const copyBranch = (db: CompanyStore, from: string, order_id: string): void => {
  const row = db.get('branch_order', from);
  if (row) db.upsert('branch_order', { ...row, order_id });
  else db.from('branch_order').where({ order_id }).delete();
};
