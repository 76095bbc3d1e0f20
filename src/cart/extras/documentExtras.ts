import type { UdfFields } from '@/documents/fields/udf';
import type { DocumentHeader } from '@/documents/workingDocument';
import { usualWarehouse } from '@/storage/readers/ownWarehouses';
import type { CompanyStore } from '@/storage/schema/tables';

/** The entered details of a document. Dates are "YYYY-MM-DD", optionally followed by a time. */
export interface DocumentExtras {
  readonly delivery_date: string;
  readonly order_date: string;
  readonly delivery_note: string;
  readonly udfSelections: readonly UdfFields[];
  readonly warehouseData: DocumentHeader['warehouse'];
  readonly selectedShipmentDate: string;
  /** Whether to create a delivery order with the document. */
  readonly createDo: boolean;
}

/** The initial values. */
export interface InitialExtras {
  readonly onDelieryDate?: string | null;
  readonly onOrderDate?: string | null;
  readonly onDelieryNote?: string | null;
  readonly udfValues?: readonly UdfFields[];
  readonly warehouseData?: DocumentHeader['warehouse'];
  readonly shipmentDate?: string | null;
  readonly createDo?: boolean;
}

/** The warehouse defaults to the one that the user usually takes goods from. */
export const firstExtras = (db: CompanyStore, given: InitialExtras): DocumentExtras => ({
  delivery_date: given.onDelieryDate ?? '',
  order_date: given.onOrderDate ?? '',
  delivery_note: given.onDelieryNote ?? '',
  udfSelections: given.udfValues ?? [],
  warehouseData: given.warehouseData?.wh_code ? given.warehouseData : usualWarehouse(db),
  selectedShipmentDate: given.shipmentDate ?? '',
  createDo: given.createDo ?? false,
});
