import { BIND_TYPE_SO, NOT_AVAILABLE } from '@/foundation/constants/values';
import { among } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';

/** Links photos and files to records. Those taken before a record has an id are not linked yet. */

export const uploadsOf = (db: CompanyStore, upload_bind_id: string) =>
  db.from('salesperson_upload_v2').where({ upload_bind_id });

/** Links the salesperson's unlinked photos of this type to a record. Returns their number. */
export const bindPhotos = (
  db: CompanyStore,
  salesperson: number,
  upload_bind_type: string,
  upload_bind_id: string,
): number =>
  db
    .from('salesperson_upload_v2')
    .where({ upload_salesperson_id: salesperson, upload_bind_type, upload_bind_id: NOT_AVAILABLE })
    .update({ upload_bind_id });

/** The photos of a document that isn't saved, including those not linked yet. */
export const draftPhotos = (db: CompanyStore, salesperson: number, documentId: string) =>
  db
    .from('salesperson_upload_v2')
    .where({ upload_salesperson_id: salesperson, upload_bind_type: BIND_TYPE_SO })
    .where(among('upload_bind_id', [NOT_AVAILABLE, documentId]));
