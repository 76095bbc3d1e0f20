import { wv_OnlineProductCategory } from '@/foundation/constants/endpoints';
import { asText, type ServerRecord } from '@/storage/access/toRow';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { getFilePath } from '../pictures';
import { anyRecord, listOf, needed, type Shaped, shapeOf } from '../shape';
import { watchWork } from '../watchWork';
import { insertProductCategory } from '../writers/catalogue';
import { insertNetworkItems } from '../writers/products';
import { readPage } from './client';

/** Parts of the catalogue that are fetched when they are looked at, and kept. */

const categoryPage = shapeOf({ category: listOf(anyRecord), stocks: needed(listOf(anyRecord)) });

/** Categories come with the addresses of their pictures; those that the device has are shown from there. */
const withOwnPictures = (db: CompanyStore, categories: readonly ServerRecord[]): ServerRecord[] => {
  const stored = db.from('category_table').pick('category_image_url');
  const own = new Set(stored.map(({ category_image_url }) => category_image_url));
  return categories.map((category) => {
    const place = getFilePath(asText(category.category_image_url));
    return own.has(place) ? { ...category, category_image_url: place } : category;
  });
};

/** The products of a category and all categories, once they are stored; null when the page can't be read. */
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
  const categories = withOwnPictures(companyDB(), reply.category);
  await Promise.all([insertProductCategory(categories), insertNetworkItems(reply.stocks)]);
  return reply;
};
