import {
  wv_GetServiceRequests,
  wv_OnlineProductCategory,
  wv_OnlineProductGroup,
} from '@/foundation/constants/endpoints';
import type { ServerRecord } from '@/storage/access/toRow';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { replyOr } from '../request';
import { watchWork } from '../stillAtWork';
import { insertProductCategory, insertProductGroup } from '../writers/catalogue';
import { insertCustomerList } from '../writers/customers';
import { insertNetworkItems } from '../writers/products';
import { getPage, postPage } from './client';

/** Parts of the catalogue and customers that are fetched when they are looked at, and kept. */

type Id = string | number;

interface CategoryPage {
  readonly category?: readonly ServerRecord[];
  readonly stocks?: readonly ServerRecord[];
}

/** The products of a category and all categories, once they are stored; null when the page can't be read. */
export const restrieveCategoryAndItems = async (
  categoryId: Id,
  cust_code?: string,
): Promise<CategoryPage | null> => {
  const stillAtWork = watchWork();
  const salesperson = activeSalesperson();
  const reply = await replyOr(
    getPage<CategoryPage>(wv_OnlineProductCategory, {
      client: activeCompany(),
      categoryId,
      salesperson_id: salesperson > 0 ? salesperson : undefined,
      cust_code: cust_code || undefined,
    }),
    null,
  );
  if (!reply || !stillAtWork()) return null;
  await Promise.all([insertProductCategory(reply.category), insertNetworkItems(reply.stocks ?? [])]);
  return reply;
};

/** The groups for group 0, else the products of the group; false when the page can't be read. */
export const retriveProductGroupAndItems = async (group_id: Id): Promise<readonly ServerRecord[] | false> => {
  const stillAtWork = watchWork();
  const reply = await replyOr(
    postPage<{ group?: readonly ServerRecord[]; stocks?: readonly ServerRecord[] }>(wv_OnlineProductGroup, {
      client: activeCompany(),
      group_id,
    }),
    null,
  );
  if (!reply || !stillAtWork()) return false;
  const { group = [], stocks = [] } = reply;
  if (Number(group_id) !== 0) {
    await insertNetworkItems(stocks);
    return stocks;
  }
  await insertProductGroup(group);
  return group;
};

/** Stores the customers who have asked for service. */
export const getServiceRequests = async (sched_id?: Id): Promise<void> => {
  const stillAtWork = watchWork();
  const reply = await replyOr(
    getPage<{ customers?: readonly ServerRecord[] }>(wv_GetServiceRequests, {
      client: activeCompany(),
      salesperson_id: activeSalesperson(),
      sched_id,
    }),
    null,
  );
  if (reply?.customers?.length && stillAtWork()) await insertCustomerList({ result: reply.customers });
};
