import type { SavedHeader } from '@/documents/records';
import { EDIT_ORDER, EDIT_ORDER_ADD_ITEM, FROM_CUSTOMER } from '@/foundation/constants/values';
import { flags, isOn, runtime } from '@/foundation/state/flags';
import { searchesByCategory } from '@/navigation/cartRoutes';
import { navigate } from '@/navigation/go';

/**
 * Opens the product search for the chosen customer; the customer list stays open below. `order` is the
 * document that is being edited.
 */
export const openProducts = (order: SavedHeader | undefined): void => {
  const isEdited = runtime.OrderType === EDIT_ORDER;
  if (isOn(flags.app_catalog_lumosearch)) {
    navigate(isEdited ? 'CatalogToOrder' : 'Catalog', {
      focus: true,
      order_id: isEdited ? order?.order_id : undefined,
    });
  } else if (searchesByCategory()) {
    runtime.EditOrderType = EDIT_ORDER_ADD_ITEM;
    const params = { focus: true, from: FROM_CUSTOMER, order: isEdited ? order : {} };
    navigate(isEdited ? 'OrderCategory' : 'CartCategory', params);
  } else {
    navigate(isEdited ? 'SearchToOrder' : 'ProductSearch', { order });
  }
};
