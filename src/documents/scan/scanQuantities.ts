/*
 * Opens a new or a stored document and sets the quantity of one listed line in it. `setQuantity`
 * decides between changing a stored line and adding a new one. Only the variant for new documents
 * emits an event afterwards.
 */
import { NO_DISCOUNT } from '@/documents/lines/overallDiscount';
import { newDocument } from '@/documents/newDocument';
import type { LineFields } from '@/documents/records';
import { savedDocument } from '@/documents/savedDocument';
import type { WorkingDocument } from '@/documents/workingDocument';
import { EVENT_COMPANY } from '@/foundation/constants/events';
import { EMPTY } from '@/foundation/constants/values';
import { EventBus } from '@/foundation/state/EventBus';
import { companyDB } from '@/storage/files/companyDB';
import type { Row } from '@/storage/schema/tables';

/** Quantities that the cart's quick list sets. A stored line keeps its price, discounts and remark. */

type ListedLine = Pick<
  Row<'order_cart_table'>,
  'cart_id' | 'quantity' | 'unit_price' | 'unit_uom' | 'product_code' | 'product_name' | 'product_remark'
>;

/**
 * Needed only for a line that the document does not have yet, so the price and unit come from the
 * list.
 */
const newLine = (line: ListedLine): LineFields => ({
  product_code: line.product_code,
  product_name: line.product_name,
  product_remark: line.product_remark,
  product_desc: line.product_remark,
  quantity: line.quantity,
  unit_price: line.unit_price,
  unit_uom: line.unit_uom ?? EMPTY,
  ...NO_DISCOUNT,
  serial_no: EMPTY,
});

const setQuantity = (document: WorkingDocument | undefined, line: ListedLine): void => {
  const isStored = document?.line(line.cart_id) !== undefined;
  // A stored line gets only its new quantity, which leaves its other values alone. An unknown line
  // with quantity 0 also goes this way, so that no empty line is added. Without a document neither
  // branch does anything.
  if (isStored || line.quantity <= 0) document?.setQuantity(line.cart_id, line.quantity);
  else document?.put(newLine(line), line.cart_id);
};

/** Quantity 0 removes the line. */
export const v3db_insertIntoOrderCartFromModalList = (line: ListedLine, documentType: string): void => {
  setQuantity(newDocument(companyDB(), documentType), line);
  EventBus.emit(EVENT_COMPANY, {});
};

/** Quantity 0 marks the line as deleted. */
export const v3db_insertIntoOrderItemFromModalList = (line: ListedLine, documentId: string): void =>
  setQuantity(savedDocument(companyDB(), documentId), line);
