import { NOT_AVAILABLE } from '@/foundation/constants/values';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { among, ne } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore } from '../schema/tables';
import { toUploadRecord, type UploadImageRecord } from './uploadRecord';

/** Photos and files that wait to be sent. What they belong to may have no id yet. */

/** The salesperson's own, as they are sent. */
export const getSalespersonUploads = (upload_bind_id: string): Promise<UploadImageRecord[]> =>
  withCompanyDB((db) => {
    const upload_salesperson_id = activeSalesperson();
    return db
      .from('salesperson_upload_v2')
      .where({ upload_salesperson_id, upload_bind_id })
      .where(ne('upload_image', ''))
      .all()
      .map((row) => toUploadRecord(row, upload_salesperson_id, getFormattedDateTime(row.taken_date)));
  }, []);

/** A document, payment, visit …; one that is being entered may have no id yet. */
export interface UploadOwner {
  readonly bind_id?: string | null;
  readonly bind_type: string;
}

const belongingTo = (db: CompanyStore, { bind_id, bind_type }: UploadOwner) => {
  const uploads = db.from('salesperson_upload_v2');
  if (bind_id) return uploads.where({ upload_bind_id: bind_id });
  return uploads
    .where({ upload_bind_type: bind_type, upload_salesperson_id: activeSalesperson() })
    .where(among('upload_bind_id', [NOT_AVAILABLE, '']));
};

/** For lists: without the pictures, which are long to read. */
export const listUploads = (db: CompanyStore, owner: UploadOwner) =>
  belongingTo(db, owner).pick('upload_filename', 'upload_type_name', 'upload_remark', 'taken_date');

export type ListedUpload = ReturnType<typeof listUploads>[number];

/** Photos are stored with a type that the office knows, but no browser. */
export const shownContent = (content: string): string => content.replace(/^data:png;/, 'data:image/png;');

/** What a photo or file holds, as an address to show. */
export const uploadContent = (db: CompanyStore, filename: string): string =>
  shownContent(db.get('salesperson_upload_v2', filename)?.upload_image ?? '');

/** The names of the kinds of attachment that the company offers. */
export const uploadTypes = (db: CompanyStore): string[] =>
  db
    .from('salesperson_upload_type')
    .where({ type_status: 1 })
    .pick('type_name')
    .map(({ type_name }) => type_name);
