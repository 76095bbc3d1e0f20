import { showAlert } from '@/foundation/helper/alerts';
import { navigate } from '@/navigation/go';
import { heldDB } from '@/storage/files/heldStore';
import { storedProduct } from '../product/catalogueProduct';
import { homeTexts } from './homeTexts';

/** Opens the page of a product as it is stored here; one that isn't can't be ordered. */
export const openStoredProduct = (code: string): void => {
  const item = storedProduct(heldDB(), code);
  if (item) navigate('UserAddProduct', { item });
  else showAlert(homeTexts().not_viewable);
};
