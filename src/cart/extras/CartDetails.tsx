import type { OrderListObj } from '@/documents/records';
import type { OverallDiscount } from '@/documents/workingDocument';
import { EVENT_DISCOUNT_UPDATED } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { useTexts } from '@/widgets/useTexts';
import type { CartContent } from '../cartContent';
import { openPhotos } from '../cartRoutes';
import { CartExtra } from './CartExtra';
import { keepExtras } from './keepExtras';

interface CartDetailsProps {
  open: boolean;
  cart: Pick<CartContent, 'document' | 'header'>;
  /** The saved document that is edited. */
  order: OrderListObj | undefined;
  onClose: () => void;
}

/** The extra details of the document in the cart, stored while they are entered. */
export const CartDetails = ({ open, cart: { document, header }, order, onClose }: CartDetailsProps) => {
  const texts = useTexts();
  const discountAll = (discount: OverallDiscount) => {
    if (!document.discountAll(discount)) return;
    EventBus.emit(EVENT_DISCOUNT_UPDATED, {});
  };
  return (
    <CartExtra
      willModalOpen={open}
      lang={texts}
      onEdit={(extras) => keepExtras(document, header, extras)}
      onBackClick={(extras) => {
        keepExtras(document, header, extras);
        onClose();
      }}
      createDo={document.header().makeDeliveryOrder}
      isEditOrder={order !== undefined}
      onDelieryDate={header.order_delivery_date}
      onOrderDate={header.order_date}
      onDelieryNote={header.order_delivery_note}
      udfValues={header.udf_fields}
      shipmentDate={header.order_remark}
      warehouseData={header.warehouse}
      onAttachmentClick={() => {
        onClose();
        openPhotos(document.number());
      }}
      onDiscountAmount={discountAll}
    />
  );
};
