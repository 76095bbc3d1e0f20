import { wv_OnlineProductCategory } from '@/foundation/constants/endpoints';
import { withStoredPictures } from '@/storage/access/rows/storedPictures';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { anyRecord, listOf, needed, type Shaped, shapeOf } from '../shape';
import { watchWork } from '../watchWork';
import { insertProductCategory } from '../writers/catalogue';
import { insertNetworkItems } from '../writers/products';
import { readPage } from './client';

/** Categories and products that are downloaded and stored when the user opens them. */

const categoryPage = shapeOf({ category: listOf(anyRecord), stocks: needed(listOf(anyRecord)) });

/**
 * Stores the products of a category and all categories, then returns them. Returns `null` if the request
 * fails.
 */
export const restrieveCategoryAndItems = async (
  categoryId: string | number,
  cust_code?: string,
): Promise<Shaped<typeof categoryPage> | null> => {
  const stillAtWork = watchWork();
  const salesperson = activeSalesperson();
  const query = {
    client: activeCompany(),
    categoryId,
    salesperson_id: salesperson > 0 ? salesperson : undefined,
    cust_code: cust_code || undefined,
  };
  const reply = await readPage(wv_OnlineProductCategory, query, categoryPage);
  if (!reply || !stillAtWork()) return null;
  const categories = withStoredPictures(companyDB(), reply.category);
  await Promise.all([insertProductCategory(categories), insertNetworkItems(reply.stocks)]);
  return reply;
};
