/*
 * Sends a typed text or user-defined field values to the back office, stores the items of the
 * answer and gives back pages read from the local table. Both searches start the request
 * themselves and pass its promise to `keep`, which applies the same stock filter and sorting as
 * the local searches.
 */
import { searchProductOnline } from '@/server/pages/products';
import { watchWork } from '@/server/watchWork';
import { insertNetworkItems } from '@/server/writers/products';
import { trimmed } from '@/storage/access/rows/recordColumns';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Narrowing, narrowedCodes } from './narrowing';
import type { PagedProducts } from './pagedProducts';
import type { SearchSettings } from './searchSettings';
import { type UdfValues, udfMirrors } from './udfSearch';

/** Searches in the back office. Results are stored, so that local searches find them later. */

type Answer = ReturnType<typeof searchProductOnline>;

/** Returns undefined if the request fails. */
const keep = async (
  db: CompanyStore,
  settings: Narrowing,
  answer: Answer,
): Promise<PagedProducts | undefined> => {
  // Must be called before the wait: if it says no once the answer is in, nothing is stored and the
  // result is undefined.
  const isStillAtWork = watchWork();
  const sent = await answer;
  const items = isStillAtWork() ? await insertNetworkItems(sent) : null;
  const codes = items?.map((item) => trimmed(item, 'product_code'));
  // An empty list of codes is truthy, so an answer without items still gives pages; only null
  // items end as undefined.
  return codes && narrowedCodes(db, codes, settings);
};

export const searchTextOnline = (db: CompanyStore, settings: Narrowing, text: string) =>
  keep(
    db,
    settings,
    searchProductOnline(text, { preset_wh: settings.warehouse, category_id: settings.category }),
  );

export const searchUdfOnline = (db: CompanyStore, settings: SearchSettings, values: UdfValues) => {
  const mirror = JSON.stringify(udfMirrors(settings.udfFields));
  return keep(
    db,
    settings,
    searchProductOnline(JSON.stringify(values), { mirror, category_id: settings.category }),
  );
};
