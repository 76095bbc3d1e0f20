/*
 * Shows the catalogue for one category taken from the screen's parameters, and declares the type
 * of those parameters for the navigation.
 */
import { useScreen } from '@/navigation/useScreen';
import { Catalogue } from './Catalogue';
import type { Category } from './catalogueEntries';
import { catalogueTexts } from './catalogueTexts';

declare module '@/navigation/params' {
  interface ScreenParams {
    UserProductSub: { category: Category };
  }
}

export const UserProductSub = () => {
  // The category may be absent: the title then falls back to the list text, and the id to 0.
  const category = useScreen<'UserProductSub'>().getParam('category');
  return (
    <Catalogue
      title={category?.category_name || catalogueTexts().list}
      category={category?.category_id ?? 0}
      pause={700}
    />
  );
};
