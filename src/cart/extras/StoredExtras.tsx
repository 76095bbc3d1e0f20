import type { EnteredHeader, WorkingDocument } from '@/documents/workingDocument';
import { useTexts } from '@/widgets/useTexts';
import { CartExtra, type CartExtraProps } from './CartExtra';
import { keepExtras } from './keepExtras';

interface StoredExtrasProps
  extends Pick<CartExtraProps, 'isEditOrder' | 'onAttachmentClick' | 'onDiscountAmount'> {
  document: Pick<WorkingDocument, 'type' | 'header' | 'changeHeader'>;
  /** As the document stands, with what holds as long as nothing else is entered. */
  header: EnteredHeader;
  /** With whether all that was entered is stored. */
  onClose: (isStored: boolean) => void;
}

/** The extra details of a document, stored while they are entered. Draw them while they are open. */
export const StoredExtras = ({ document, header, onClose, ...others }: StoredExtrasProps) => {
  const texts = useTexts();
  return (
    <CartExtra
      willModalOpen
      documentType={document.type}
      lang={texts}
      onEdit={(extras) => keepExtras(document, header, extras)}
      onBackClick={(extras) => onClose(keepExtras(document, header, extras))}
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
