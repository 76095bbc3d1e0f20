import { clearEventCart } from './cart';
import * as deletion from './deletion';
import { deleteOrderItemById, deletePackageByOrderCartId } from './savedDocuments';
import { inactivePaymentByDocId } from './transfers';

/** Deletes rows in the active company's database. */
export const DeleteCart = {
  ...deletion,
  clearEventCart,
  deleteOrderItemById,
  deletePackageByOrderCartId,
  inactivePaymentByDocId,
};
