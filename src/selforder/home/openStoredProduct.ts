import { tell } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { companyDB } from '@/storage/files/companyDB';
import { storedProduct } from '../product/catalogueProduct';
import { homeTexts } from './homeTexts';

/** Opens a stored product. Products that aren't on the device can't be ordered. */
export const openStoredProduct = (code: string): void => {
  const item = storedProduct(companyDB(), code);
  if (item) navigate('UserAddProduct', { item });
  else tell(homeTexts().not_viewable);
};
