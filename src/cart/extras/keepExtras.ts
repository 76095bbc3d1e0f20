/*
 * Turns the page's extras into header fields, compares each with the value it had before, and
 * passes only the differing ones to the document.
 */
import type { EnteredHeader, WorkingDocument } from '@/documents/workingDocument';
import type { DocumentExtras } from './documentExtras';

/**
 * Stores the details that the user changed. Defaults are not stored: a document finished tomorrow must not be
 * dated today.
 */
export const keepExtras = (
  document: Pick<WorkingDocument, 'hasBundles' | 'header' | 'changeHeader'>,
  shown: EnteredHeader,
  extras: DocumentExtras,
): boolean => {
  // Stored entries take precedence over the values shown at opening. After "Monday" has been
  // stored, going back to an empty text is therefore recognised as a change.
  const before: EnteredHeader = { ...shown, ...document.header() };
  // With bundles, the warehouse is copied from `before`, so it never counts as changed. An
  // unticked `createDo` becomes `undefined` and so equals a header without that field.
  const now: EnteredHeader = {
    order_date: extras.order_date,
    order_delivery_date: extras.delivery_date,
    order_delivery_note: extras.delivery_note,
    order_remark: extras.selectedShipmentDate,
    udf_fields: extras.udfSelections,
    warehouse: document.hasBundles ? before.warehouse : extras.warehouseData,
    makeDeliveryOrder: extras.createDo || undefined,
  };
  // Compares by content, since custom fields and warehouses are objects that may be equal without
  // being the same instance.
  const isSame = (field: keyof EnteredHeader): boolean =>
    JSON.stringify(now[field]) === JSON.stringify(before[field]);
  const fields = (Object.keys(now) as (keyof EnteredHeader)[]).filter((field) => !isSame(field));
  // Without changes it returns true and leaves the document alone. Otherwise the result of
  // `changeHeader` tells whether storing worked.
  return (
    fields.length === 0 ||
    document.changeHeader(Object.fromEntries(fields.map((field) => [field, now[field]])))
  );
};
