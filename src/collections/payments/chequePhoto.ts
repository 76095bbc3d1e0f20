import { keptNumber } from '@/documents/draft';
import {
  BIND_TYPE_PAYMENT,
  BIND_TYPE_PAYMENT_CHEQUE,
  EMPTY,
  NOT_AVAILABLE,
  PAYMENT,
  YES,
} from '@/foundation/constants/values';
import { getTakenPhotoFilename } from '@/foundation/helper/paths';
import { insertImage } from '@/photos/storeUploads';
import { among, ne } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';

/** A payment has at most one photo of its cheque or transfer. Other photos are stored separately. */

const chequePhotos = (db: CompanyStore, upload_bind_id: string) =>
  db.from('salesperson_upload_v2').where({ upload_bind_id, upload_bind_type: BIND_TYPE_PAYMENT_CHEQUE });

/** As a data URL; "" when there is none. A new photo takes precedence over the saved one. */
export const chequePhoto = (db: CompanyStore, paymentId: string): string =>
  chequePhotos(db, paymentId).last()?.upload_image ||
  db.get('salesperson_payment', paymentId)?.payment_dtl[0]?.payment_attachment ||
  '';

export const dropChequePhoto = (db: CompanyStore, paymentId: string): void => {
  chequePhotos(db, paymentId).delete();
};

/** Replaces the previous photo. Resolves with false if it could not be stored. */
export const keepChequePhoto = async (
  db: CompanyStore,
  paymentId: string,
  base64data: string,
): Promise<boolean> => {
  const [, type = 'jpg'] = /^data:image\/([\w+-]+)/.exec(base64data) ?? [];
  const filename = `${getTakenPhotoFilename()}.${type}`;
  const answer = await insertImage({
    filename,
    base64data,
    type_name: NOT_AVAILABLE,
    remark: NOT_AVAILABLE,
    location: NOT_AVAILABLE,
    bind_id: paymentId,
    bind_type: BIND_TYPE_PAYMENT_CHEQUE,
  });
  if (answer !== YES) return false;
  chequePhotos(db, paymentId).where(ne('upload_filename', filename)).delete();
  return true;
};

/** All photos of the new payment. */
export const entryPhotos = (db: CompanyStore, upload_salesperson_id: number) => {
  const owners = [EMPTY, NOT_AVAILABLE, keptNumber(db, PAYMENT, upload_salesperson_id) ?? EMPTY];
  return db
    .from('salesperson_upload_v2')
    .where({ upload_salesperson_id })
    .where(among('upload_bind_type', [BIND_TYPE_PAYMENT, BIND_TYPE_PAYMENT_CHEQUE]))
    .where(among('upload_bind_id', owners));
};
