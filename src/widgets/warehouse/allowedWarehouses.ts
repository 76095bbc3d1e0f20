/*
 * Combines the list of codes in the user's preference with the active rows of the warehouse table.
 */
import { KEY_WAREHOUSE_INVT } from '@/foundation/constants/keys';
import { isJSONparsable } from '@/foundation/helper/values';
import { getPref } from '@/storage/access/preferences';
import { withActiveDB } from '@/storage/files/activeStore';
import type { Row } from '@/storage/schema/tables';

export type Warehouse = Row<'client_warehouse'>;

/** The active warehouses that the logged-in person may use. */
export const allowedWarehouses = async (): Promise<Warehouse[]> => {
  const codes = isJSONparsable(await getPref(KEY_WAREHOUSE_INVT));
  // Anything but an array, such as a missing preference, means no warehouses rather than all, and
  // the database isn't queried.
  if (!Array.isArray(codes)) return [];
  const active = await withActiveDB((db) => db.from('client_warehouse').where({ wh_status: 1 }).all(), []);
  // Codes must match exactly, including case. The result keeps the order of the query, not that of
  // the preference, and codes without an active row are dropped.
  return active.filter(({ wh_code }) => codes.includes(wh_code));
};
