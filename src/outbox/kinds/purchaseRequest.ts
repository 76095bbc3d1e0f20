import { v3api_createPurchaseReq } from '@/server/rest/v3api_post';
import type { Row } from '@/storage/schema/tables';
import { type Kind, storedIn } from '../kind';

/** Requests to buy goods for a location. */
export const purchaseRequest: Kind = {
  ...storedIn('purchase_request_coll', 'doc_id', 'salesperson_id'),
  wireRecord: (db, { id, as }) => {
    const stored = db.get('purchase_request_coll', id);
    return (
      stored && {
        ...stored,
        doc_status: as === 'final' ? 1 : 0,
        cancel_status: as === 'cancelled' ? 1 : 0,
      }
    );
  },
  post: async (record: Row<'purchase_request_coll'>) => ({
    isTaken: (await v3api_createPurchaseReq({ ...record })) === record.doc_id,
  }),
};
