/*
 * Shows the product browser for the category in the route and passes on the origin and order.
 */
import { useScreen } from '@/navigation/useScreen';
import type { Category } from './listEntries';
import { ProductBrowser } from './ProductBrowser';
import type { ListOrigin } from './useDocumentAtHand';

declare module '@/navigation/params' {
  interface ScreenParams {
    ProductList: ListOrigin & { category: Category };
  }
}

/** The products of one category. */
export const ProductList = () => {
  const { getParam } = useScreen<'ProductList'>();
  // If it is missing, the title is empty and the browser lists all categories.
  const category = getParam('category');
  return (
    <ProductBrowser
      title={category?.category_name ?? ''}
      category={category?.category_id}
      from={getParam('from')}
      order={getParam('order')}
    />
  );
};
