/*
 * Prepares the shared state that a screen relies on and then navigates to it. Document type,
 * default customer and alert flag are dealt with first, and navigation comes last, so that the
 * screen finds them in place when it starts.
 */
import { clearNoStockIcon } from '@/foundation/helper/noStockIcon';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { flags } from '@/foundation/state/flags';
import { restart, show } from '@/navigation/go';
import type { ParamsFor } from '@/navigation/params';
import { Heart } from '@/startup/Heart';
import type { DefaultCustomer, Item } from '@/startup/menuTypes';
import { prefTexts, storeRows } from '@/storage/access/preferenceRows';
import { asText } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';

/** Sets the default customer, unless one is chosen already. */
const choose = ({ flag, keys: [id, code, name] }: DefaultCustomer): Promise<void> =>
  withCompanyDB((db) => {
    const owner = activeSalesperson();
    // A missing flag becomes an empty object, so destructuring yields undefined values and does
    // not throw.
    const { cust_id, cust_code, cust_company_name } = Object(flags[flag] ?? {});
    // One stored value out of the three is enough to leave the user's choice untouched, which
    // avoids mixing two customers.
    if (Object.keys(prefTexts(db, owner, [id, code, name])).length > 0) return;
    // Blank values are not stored. A default with an id and a name but an empty code gives two
    // rows.
    const rows = Object.entries({ [id]: cust_id, [code]: cust_code, [name]: cust_company_name })
      .map(([pref_key, value]) => ({ pref_key, pref_name: asText(value) }))
      .filter(({ pref_name }) => pref_name.trim() !== '');
    storeRows(db, owner, rows);
  }, undefined);

/** Opens a menu item. */
export const openItem = async (item: Item): Promise<void> => {
  const { route, screen, params, documentType, customer } = item;
  // Compared with undefined, so a falsy document type such as 0 or '' would still be set.
  if (documentType !== undefined) setDocumentType(documentType);
  // Awaited, so that the customer is stored before the screen opens.
  if (customer) await choose(customer);
  if (item.isFreshStart) Heart.destroy();
  if (item.isStockAlert) clearNoStockIcon();
  // The menu table already checks that the parameters fit the screen.
  if (screen) restart(route, screen, ...([params?.()] as ParamsFor<typeof screen>));
  else show(route);
};
