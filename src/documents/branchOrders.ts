import { EMPTY } from '@/foundation/constants/flags';
import { withActiveDB } from '@/storage/files/activeStore';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The customer's branch that a document is for. */

type Branch = Row<'customer_salesperson_branch'>;

/** "" when the document is for no branch; nothing when its branch is no longer stored. */
export const branchOfDocument = (db: CompanyStore, documentId: string): Branch | typeof EMPTY | undefined => {
  const branch_id = db.get('branch_order', documentId)?.branch_id;
  return branch_id ? db.from('customer_salesperson_branch').where({ branch_id }).first() : EMPTY;
};

export const getBranchByOrderId = (documentId: string): Promise<Branch | typeof EMPTY | undefined> =>
  withActiveDB<Branch | typeof EMPTY | undefined>((db) => branchOfDocument(db, documentId), EMPTY);
