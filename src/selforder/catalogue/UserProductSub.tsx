import { useScreen } from '@/navigation/useScreen';
import { Catalogue } from './Catalogue';
import { catalogueTexts } from './catalogueTexts';
import type { Category } from './entries';

declare module '@/navigation/params' {
  interface ScreenParams {
    UserProductSub: { category: Category };
  }
}

/** The products of one category. */
export const UserProductSub = () => {
  const category = useScreen<'UserProductSub'>().getParam('category');
  return (
    <Catalogue
      title={category?.category_name || catalogueTexts().list}
      category={category?.category_id ?? 0}
      pause={700}
    />
  );
};
