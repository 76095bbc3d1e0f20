import { BIND_TYPE_PAYMENT_CHEQUE, EMPTY, NOT_AVAILABLE } from '@/foundation/constants/values';
import { type Answer, remove } from './remove';

/** Photos and files that wait for their upload. */

export const deletePhotoByBindId = (bindId: string): Answer =>
  remove((db) => db.from('salesperson_upload_v2').where({ upload_bind_id: bindId }).delete());

/** Deletes those of a type that are bound to nothing. */
export const deletePhotoByBindType = (bindType: string): Answer =>
  remove((db) =>
    db.from('salesperson_upload_v2').where({ upload_bind_type: bindType, upload_bind_id: EMPTY }).delete(),
  );

export const deletePhotoByFilename = (filename: string): Answer =>
  remove((db) => db.from('salesperson_upload_v2').where({ upload_filename: filename }).delete());

/** Deletes photos of cheques whose payment was never saved. */
export const deletePaymentImages = (): Answer =>
  remove((db) =>
    db
      .from('salesperson_upload_v2')
      .where({ upload_bind_type: BIND_TYPE_PAYMENT_CHEQUE, upload_bind_id: NOT_AVAILABLE })
      .delete(),
  );
