import { clearNoStockIcon } from '@/foundation/helper/noStockIcon';
import { flags } from '@/foundation/state/flags';
import { States } from '@/foundation/state/States';
import { restart, show } from '@/navigation/go';
import type { ParamsFor } from '@/navigation/params';
import type { DefaultCustomer, Item } from '@/startup/entry';
import { Heart } from '@/startup/Heart';
import { storePrefByArrayIfNotExists } from '@/storage/access/preferences';
import { asText } from '@/storage/access/toRow';

const choose = ({ flag, keys: [id, code, name] }: DefaultCustomer): Promise<void> => {
  const { cust_id, cust_code, cust_company_name } = Object(flags[flag] ?? {});
  return storePrefByArrayIfNotExists([
    { key: id, value: asText(cust_id) },
    { key: code, value: asText(cust_code) },
    { key: name, value: asText(cust_company_name) },
  ]);
};

/** What a tap on an item of the menu does. */
export const openItem = async (item: Item): Promise<void> => {
  const { route, screen, params, documentType, customer } = item;
  if (documentType !== undefined) States.getInstance()._currentDoc(documentType);
  if (customer) await choose(customer);
  if (item.isFreshStart) Heart.destroy();
  if (item.isStockAlert) clearNoStockIcon();
  // Which screen takes which parameters is checked where the menu is written.
  if (screen) restart(route, screen, ...([params?.()] as ParamsFor<typeof screen>));
  else show(route);
};
