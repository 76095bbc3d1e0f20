import { NOT_AVAILABLE } from '@/foundation/constants/values';
import { among } from '../engine/conditions';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore } from '../schema/tables';

/** The document, payment or visit that uploads belong to. It has no id until it is saved. */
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

/** For lists: omits the file contents, which are slow to read. */
export const listUploads = (db: CompanyStore, owner: UploadOwner) =>
  belongingTo(db, owner).pick('upload_filename', 'upload_type_name', 'upload_remark', 'taken_date');

export type ListedUpload = ReturnType<typeof listUploads>[number];

/** Photos are stored with a type that the back office expects but browsers don't know. */
export const shownContent = (content: string): string => content.replace(/^data:png;/, 'data:image/png;');

/** The content as a data URL. */
export const uploadContent = (db: CompanyStore, filename: string): string =>
  shownContent(db.get('salesperson_upload_v2', filename)?.upload_image ?? '');

export const uploadTypes = (db: CompanyStore): string[] =>
  db
    .from('salesperson_upload_type')
    .where({ type_status: 1 })
    .pick('type_name')
    .map(({ type_name }) => type_name);
