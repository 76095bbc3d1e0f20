import { withCompanyDB } from '../files/activeStore';
import type { Row } from '../schema/tables';

/** What the company offers beside the goods: warehouses and user-defined fields. */

type Setting = Row<'setting_table'>;

export interface CartExtra {
  readonly warehouse: readonly Row<'client_warehouse'>[];
  /** Its `switch` holds the definitions of the document's own fields. */
  readonly udf: Setting | undefined;
}

export const getCartExtra = (): Promise<CartExtra> =>
  withCompanyDB(
    (db) => ({
      warehouse: db.from('client_warehouse').where({ wh_status: 1 }).all(),
      udf: db.get('setting_table', 'app_cart_udf'),
    }),
    { warehouse: [], udf: undefined },
  );
