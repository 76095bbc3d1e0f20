import { axios_conf as rest } from '@/foundation/constants/endpoints';
import { type RestFields, unwrapped, v3api_http } from '@/server/rest/client';
import { activeSalesperson } from '@/storage/files/companyList';

/** REST calls. They return false if they fail. */

export const v3api_getStockTransferHistory = (from_location: string, to_location: string) =>
  unwrapped(
    v3api_http.get(rest.req_mbl_stock_tr_history, {
      from_location,
      to_location,
      salesperson_id: activeSalesperson(),
    }),
  );

export const v3api_putPurchaseReqStatus = (fields: RestFields) =>
  unwrapped(v3api_http.put(rest.req_mbl_purchase_req, fields), 'Purchase req.');
