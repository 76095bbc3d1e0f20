/*
 * Connects the page of extras to the open cart's document: a discount goes into the document, and
 * a tap on attachments leads to its photos.
 */
import type { SavedHeader } from '@/documents/records';
import type { OverallDiscount } from '@/documents/workingDocument';
import { EVENT_DISCOUNT_UPDATED } from '@/foundation/constants/events';
import { EventBus } from '@/foundation/state/EventBus';
import { openPhotos } from '@/navigation/cartRoutes';
import type { CartContent } from '../cartContent';
import { StoredExtras } from './StoredExtras';

interface CartDetailsProps {
  cart: Pick<CartContent, 'document'>;
  /** The saved document that is being edited. */
  order: SavedHeader | undefined;
  onClose: () => void;
}

export const CartDetails = ({ cart: { document }, order, onClose }: CartDetailsProps) => {
  const discountAll = (discount: OverallDiscount) => {
    // The event goes out only if the document reports that it took the discount.
    if (document.discountAll(discount)) EventBus.emit(EVENT_DISCOUNT_UPDATED, {});
  };
  return (
    <StoredExtras
      document={document}
      isEditOrder={order !== undefined}
      onClose={onClose}
      onAttachmentClick={() => {
        // The extras are closed before the photos of this document are opened.
        onClose();
        openPhotos(document.number());
      }}
      onDiscountAmount={discountAll}
    />
  );
};
