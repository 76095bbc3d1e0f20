import { wv_OnlineProductCategory } from '@/foundation/constants/endpoints';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { watchWork } from '../watchWork';
import { insertProductCategory } from '../writers/catalogue';
import { insertNetworkItems } from '../writers/products';
import { readPage } from './client';

/** Parts of the catalogue that are fetched when they are looked at, and kept. */

interface CategoryPage {
  readonly category?: readonly ServerRecord[];
  readonly stocks?: readonly ServerRecord[];
}

/** The products of a category and all categories, once they are stored; null when the page can't be read. */
export const restrieveCategoryAndItems = async (
  categoryId: string | number,
  cust_code?: string,
): Promise<CategoryPage | null> => {
  const stillAtWork = watchWork();
  const salesperson = activeSalesperson();
  const reply = await readPage<CategoryPage>(wv_OnlineProductCategory, {
    client: activeCompany(),
    categoryId,
    salesperson_id: salesperson > 0 ? salesperson : undefined,
    cust_code: cust_code || undefined,
  });
  if (!reply || !stillAtWork()) return null;
  await Promise.all([insertProductCategory(reply.category), insertNetworkItems(reply.stocks ?? [])]);
  return reply;
};
