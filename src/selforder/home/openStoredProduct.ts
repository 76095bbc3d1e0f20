import { tell } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { companyDB } from '@/storage/files/companyDB';
import { storedProduct } from '../product/catalogueProduct';
import { homeTexts } from './homeTexts';

/** Opens the page of a product as it is stored here; one that isn't can't be ordered. */
export const openStoredProduct = (code: string): void => {
  const item = storedProduct(companyDB(), code);
  if (item) navigate('UserAddProduct', { item });
  else tell(homeTexts().not_viewable);
};
