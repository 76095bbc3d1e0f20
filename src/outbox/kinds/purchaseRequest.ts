/*
 * Sends purchase requests from `purchase_request_coll` and removes them from the device together
 * with their items and reserved number. The stored row is the wire format, apart from the status
 * fields that `wireRecord` sets.
 */
import { KEY_PURCHASE_REQ_ID } from '@/foundation/constants/keys';
import { v3api_createPurchaseReq } from '@/server/rest/v3api_post';
import { releaseNumber } from '@/storage/access/reservedNumber';
import { activeUsername } from '@/storage/files/companyList';
import type { Row } from '@/storage/schema/tables';
import { type Kind, replyTo, storedIn } from '../kind';

/** Requests to purchase goods for a location. */
export const purchaseRequest: Kind = {
  ...storedIn('purchase_request_coll', 'doc_id', 'salesperson_id'),
  wireRecord: (db, { id, as }) => {
    const stored = db.get('purchase_request_coll', id);
    // The requested state overrides the stored statuses: final gives `doc_status` 1 and
    // `cancel_status` 0, cancelled gives 0 and 1, and a draft gives 0 and 0.
    return (
      stored && {
        ...stored,
        doc_status: as === 'final' ? 1 : 0,
        cancel_status: as === 'cancelled' ? 1 : 0,
        // For former drafts, includes the user who finally sent the request.
        ...(as !== 'draft' &&
          stored.doc_status === 1 && {
            last_updated_by: activeUsername(),
          }),
      }
    );
  },
  remove: (db, doc_id) => {
    releaseNumber(db, KEY_PURCHASE_REQ_ID, doc_id);
    const request = db.from('purchase_request_coll').where({ doc_id });
    // The items are reached through the request's row, so they are deleted before it.
    request.linked('items').delete();
    request.delete();
  },
  post: (record: Row<'purchase_request_coll'>, { client }) =>
    replyTo(record.doc_id, (onRefused) => v3api_createPurchaseReq({ ...record }, client, onRefused)),
};
