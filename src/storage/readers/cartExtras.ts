import { withCompanyDB } from '../files/activeStore';
import type { Row } from '../schema/tables';

/** The company's warehouses and user-defined fields for documents. */

type Setting = Row<'setting_table'>;

export interface CartExtra {
  readonly warehouse: readonly Row<'client_warehouse'>[];
  /** Its `switch` contains the definitions of the user-defined fields. */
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
