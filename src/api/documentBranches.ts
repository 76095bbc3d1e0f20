/*
 * Reads and stores the branch that belongs to a document, using the document number as the link.
 * The readers fall back to an empty value, null or an empty list, and the writers answer YES once
 * the database call has run, with NO as the fallback. insertBranchOrder stores a row from the
 * caller, whereas updateBranchOrderWithId builds it for the current salesperson and leaves storing
 * to keepBranch.
 */
import {
  type BranchData,
  branchDataOfDocument,
  branchOfDocument,
  keepBranch,
} from '@/documents/branchOrders';
import { EMPTY, NO, YES, type YesNo } from '@/foundation/constants/values';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { Draft, Row } from '@/storage/schema/tables';
import { tidied } from './tidied';

/** Branches of documents by document number. */

type Branch = ReturnType<typeof branchOfDocument>;

export const getBranchByOrderId = (documentId: string): Promise<Branch> =>
  withCompanyDB<Branch>((db) => branchOfDocument(db, documentId), EMPTY);

export const getBranchTableDataByOrderId = (documentId: string): Promise<BranchData | null> =>
  withCompanyDB((db) => branchDataOfDocument(db, documentId), null);

export const getBranchOrder = (order_type: string): Promise<Row<'branch_order'>[]> =>
  withCompanyDB((db) => db.from('branch_order').where({ order_type }).all(), []);

export const insertBranchOrder = (row: Draft<'branch_order'>): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    // Callers may pass untidy values, so the row is tidied for its table first.
    db.upsert('branch_order', tidied('branch_order', row));
    return YES;
  }, NO);

export const updateBranchOrderWithId = (
  isNew: boolean,
  order_type: string,
  order_id: string,
  branchId: Id,
): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    const branch_id = wholeNumber(branchId);
    // A position already stored for the document survives this call.
    keepBranch(db, { order_id, order_type, salesperson_id: activeSalesperson(), branch_id }, isNew);
    return YES;
  }, NO);
