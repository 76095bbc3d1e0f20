import { BIND_TYPE_SO, NOT_AVAILABLE } from '@/foundation/constants/values';
import { among } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';

/** To what photos and files belong. Those taken for a record before it had an id belong to nothing yet. */

export const uploadsOf = (db: CompanyStore, upload_bind_id: string) =>
  db.from('salesperson_upload_v2').where({ upload_bind_id });

/** Gives a record the salesperson's photos of its type that belong to nothing yet; answers how many. */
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

/** Those of a document that is given up, also the ones without an id. */
export const deleteDraftPhotos = (db: CompanyStore, salesperson: number, documentId: string): void => {
  db.from('salesperson_upload_v2')
    .where({ upload_salesperson_id: salesperson, upload_bind_type: BIND_TYPE_SO })
    .where(among('upload_bind_id', [NOT_AVAILABLE, documentId]))
    .delete();
};
