import type { UdfFields } from '@/documents/fields/udf';
import type { DocumentHeader } from '@/documents/workingDocument';
import { usualWarehouse } from '@/storage/readers/ownWarehouses';
import type { CompanyStore } from '@/storage/schema/tables';

/** What the extra details of a document hand back. Dates are texts, "YYYY-MM-DD", perhaps with a time. */
export interface DocumentExtras {
  readonly delivery_date: string;
  readonly order_date: string;
  readonly delivery_note: string;
  readonly udfSelections: readonly UdfFields[];
  readonly warehouseData: DocumentHeader['warehouse'];
  readonly selectedShipmentDate: string;
  /** A delivery order is to be made with the document. */
  readonly createDo: boolean;
}

/** What they begin with. */
export interface InitialExtras {
  readonly onDelieryDate?: string | null;
  readonly onOrderDate?: string | null;
  readonly onDelieryNote?: string | null;
  readonly udfValues?: readonly UdfFields[];
  readonly warehouseData?: DocumentHeader['warehouse'];
  readonly shipmentDate?: string | null;
  readonly createDo?: boolean;
}

/** A document without warehouse begins with the one that the person usually takes goods from. */
export const firstExtras = (db: CompanyStore, given: InitialExtras): DocumentExtras => ({
  delivery_date: given.onDelieryDate ?? '',
  order_date: given.onOrderDate ?? '',
  delivery_note: given.onDelieryNote ?? '',
  udfSelections: given.udfValues ?? [],
  warehouseData: given.warehouseData?.wh_code ? given.warehouseData : usualWarehouse(db),
  selectedShipmentDate: given.shipmentDate ?? '',
  createDo: given.createDo ?? false,
});
