import { useState } from 'react';
import { completeHeader } from '@/documents/completeHeader';
import type { WorkingDocument } from '@/documents/workingDocument';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { CartExtra, type CartExtraProps } from './CartExtra';
import { keepExtras } from './keepExtras';

interface StoredExtrasProps
  extends Pick<CartExtraProps, 'isEditOrder' | 'onAttachmentClick' | 'onDiscountAmount'> {
  document: Pick<WorkingDocument, 'type' | 'hasBundles' | 'header' | 'changeHeader'>;
  /** `isStored`: whether all entries were stored. */
  onClose: (isStored: boolean) => void;
}

/** The details of a document, stored as they are entered. Render it only while it is open. */
export const StoredExtras = ({ document, onClose, ...others }: StoredExtrasProps) => {
  const texts = useTexts();
  // Defaults such as the current time change while the page is open, and since the screen below was drawn.
  const [shown] = useState(() => completeHeader(companyDB(), document.type, document.header()));
  return (
    <CartExtra
      willModalOpen
      documentType={document.type}
      hasBundles={document.hasBundles}
      lang={texts}
      onEdit={(extras) => keepExtras(document, shown, extras)}
      onBackClick={(extras) => onClose(keepExtras(document, shown, extras))}
      createDo={document.header().makeDeliveryOrder}
      onDelieryDate={shown.order_delivery_date}
      onOrderDate={shown.order_date}
      onDelieryNote={shown.order_delivery_note}
      udfValues={shown.udf_fields}
      shipmentDate={shown.order_remark}
      warehouseData={shown.warehouse}
      {...others}
    />
  );
};
