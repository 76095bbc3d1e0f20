/*
 * Shows whichever dialog the cart has chosen and passes its results on to the document. The open
 * value is owned by the parent, so nothing closes here until onClose has changed it there. Some
 * dialogs are mounted only while open and so start afresh each time; others stay mounted and get a
 * flag. For "payment" nothing opens here, as the cart renders that dialog itself.
 */
import { returnLimitOf } from '@/documents/lines/returns';
import type { SavedHeader } from '@/documents/records';
import { openCatalog, openGroup, openItemList } from '@/navigation/cartRoutes';
import { companyDB } from '@/storage/files/companyDB';
import { SearchModal, TransparentSearch } from '@/widgets/SearchModal';
import { useTexts } from '@/widgets/useTexts';
import { CartSetting } from './CartSetting';
import type { CartContent } from './cartContent';
import { DeliveryModule } from './delivery/DeliveryModule';
import { CartDetails } from './extras/CartDetails';
import { CartItemSortModal } from './lines/CartItemSortModal';
import { QuickQuantity } from './lines/QuickQuantity';

/** The dialog that is open over the cart. `lineId` opens the quantity dialog of that line. */
export type CartDialog =
  'search' | 'extras' | 'options' | 'sequence' | 'delivery' | 'payment' | { readonly lineId: number };

interface CartDialogsProps {
  open: CartDialog | undefined;
  onClose: () => void;
  cart: CartContent;
  order: SavedHeader | undefined;
  search: string;
  onSearch: (text: string) => void;
}

export const CartDialogs = ({ open, onClose, cart, order, search, onSearch }: CartDialogsProps) => {
  const texts = useTexts();
  const { document, lines } = cart;

  /** Closes first, so that the new screen doesn't open below the dialog. */
  const go = (way: () => void) => () => {
    onClose();
    way();
  };
  // Only the object form carries a line. For the named dialogs this is undefined, and so no line
  // is found below.
  const lineId = typeof open === 'object' ? open.lineId : undefined;
  // Looked up anew on each render, so the dialog shows the current quantity, and loses its line
  // when that is deleted from the cart.
  const quickLine = lines.find((line) => line.cart_id === lineId);

  return (
    <>
      <SearchModal open={open === 'search'} onDismiss={onClose}>
        <TransparentSearch
          preset={search}
          onSearch={onSearch}
          onClear={() => onSearch('')}
          onSubmit={onClose}
        />
      </SearchModal>
      {open === 'extras' && <CartDetails cart={cart} order={order} onClose={onClose} />}
      <CartSetting
        willModalOpen={open === 'options'}
        onBackClick={onClose}
        isItemCatalog={go(() => openCatalog(order))}
        isItemPackage={go(() => openGroup(order, true))}
        isItemGroup={go(() => openGroup(order, false))}
        isItemList={go(() => openItemList(order))}
        lang={texts}
      />
      {open === 'sequence' && (
        <CartItemSortModal open itemList={lines} document={document} onDismiss={onClose} />
      )}
      <DeliveryModule
        open={open === 'delivery'}
        language={texts}
        presetLocation={cart.header.delivery_location ?? ''}
        onClose={onClose}
        onSave={(delivery_location) => {
          // Passes on just this one field of the header, then closes the dialog.
          document.changeHeader({ delivery_location });
          onClose();
        }}
      />
      <QuickQuantity
        line={quickLine}
        max={quickLine ? returnLimitOf(companyDB(), lines, quickLine) : 0}
        onQuantity={(line, quantity) => {
          // The result goes back to the dialog, which can tell from it whether the quantity was
          // accepted. A quantity of 0 also closes it, whatever the result.
          const isSet = document.setQuantity(line.cart_id, quantity);
          if (quantity === 0) onClose();
          return isSet;
        }}
        onClose={onClose}
      />
    </>
  );
};
