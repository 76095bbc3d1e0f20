/*
 * Shows the product browser without a category, passing on the origin and order from the route.
 */
import { useState } from 'react';
import { openCurrentDocument } from '@/documents/openDocument';
import { FROM_CART } from '@/foundation/constants/values';
import { useScreen } from '@/navigation/useScreen';
import { useNeededCustomer } from '@/products/useNeededCustomer';
import { useTexts } from '@/widgets/useTexts';
import { ProductBrowser } from './ProductBrowser';
import type { ListOrigin } from './useDocumentAtHand';

declare module '@/navigation/params' {
  interface ScreenParams {
    CategoryList: ListOrigin & { focus?: boolean };
  }
}

/** Products grouped by category. */
export const CategoryList = () => {
  const { getParam } = useScreen<'CategoryList'>();
  const from = getParam('from');
  const order = getParam('order');
  // The initializer runs on the first render only, so later renders don't open the document again.
  // For an order with an order_id nothing is opened, and useNeededCustomer gets undefined.
  const [begun] = useState(() =>
    from === FROM_CART && !order?.order_id ? openCurrentDocument() : undefined,
  );
  useNeededCustomer(begun);
  return <ProductBrowser title={useTexts().category} from={from} order={order} />;
};
