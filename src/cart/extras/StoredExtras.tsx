import { useState } from 'react';
import type { EnteredHeader, WorkingDocument } from '@/documents/workingDocument';
import { useTexts } from '@/widgets/useTexts';
import { CartExtra, type CartExtraProps } from './CartExtra';
import { keepExtras } from './keepExtras';

interface StoredExtrasProps
  extends Pick<CartExtraProps, 'isEditOrder' | 'onAttachmentClick' | 'onDiscountAmount'> {
  document: Pick<WorkingDocument, 'type' | 'header' | 'changeHeader'>;
  /** The current details, including defaults that apply until the user enters something else. */
  header: EnteredHeader;
  /** `isStored`: whether all entries were stored. */
  onClose: (isStored: boolean) => void;
}

/** The details of a document, stored as they are entered. Render it only while it is open. */
export const StoredExtras = ({ document, header, onClose, ...others }: StoredExtrasProps) => {
  const texts = useTexts();
  // Defaults such as the current time change while the page is open.
  const [shown] = useState(header);
  return (
    <CartExtra
      willModalOpen
      documentType={document.type}
      lang={texts}
      onEdit={(extras) => keepExtras(document, shown, extras)}
      onBackClick={(extras) => onClose(keepExtras(document, shown, extras))}
      createDo={document.header().makeDeliveryOrder}
      onDelieryDate={header.order_delivery_date}
      onOrderDate={header.order_date}
      onDelieryNote={header.order_delivery_note}
      udfValues={header.udf_fields}
      shipmentDate={header.order_remark}
      warehouseData={header.warehouse}
      {...others}
    />
  );
};
