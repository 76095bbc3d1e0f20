import { useState } from 'react';
import { newDocument } from '@/documents/newDocument';
import { EMPTY, FROM_CART } from '@/foundation/constants/values';
import { currentDocument } from '@/foundation/state/currentDocument';
import { useScreen } from '@/navigation/useScreen';
import { useNeededCustomer } from '@/products/useNeededCustomer';
import { companyDB } from '@/storage/files/companyDB';
import { useTexts } from '@/widgets/useTexts';
import { ProductBrowser } from './ProductBrowser';
import type { ListOrigin } from './useDocumentAtHand';

declare module '@/navigation/params' {
  interface ScreenParams {
    CategoryList: ListOrigin & { focus?: boolean };
  }
}

/** The company's products by their categories. */
export const CategoryList = () => {
  const { getParam } = useScreen<'CategoryList'>();
  const from = getParam('from');
  const order = getParam('order');
  const [begun] = useState(() =>
    from === FROM_CART && !order?.order_id
      ? newDocument(companyDB(), currentDocument.doc() ?? EMPTY)
      : undefined,
  );
  useNeededCustomer(begun);
  return <ProductBrowser title={useTexts().category} from={from} order={order} />;
};
