import { NO, NOT_AVAILABLE, YES, type YesNo } from '@/foundation/constants/values';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { bindPhotos } from '@/storage/access/uploadBindings';
import { ne } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { toUploadRecord, type UploadImageRecord } from '@/storage/readers/uploadRecord';
import type { Row } from '@/storage/schema/tables';

/** Photos and files of documents, payments and visits. */

/** "0" if there were no photos to assign. */
export const updateImageBindId = (isNew: boolean, recordId: string, bindType: string): Promise<YesNo> =>
  withCompanyDB<YesNo>(
    (db) => (isNew && bindPhotos(db, activeSalesperson(), bindType, recordId) > 0 ? YES : NO),
    NO,
  );

const ownerOf = (bindId: string | null | undefined): string => bindId || NOT_AVAILABLE;

/** The current salesperson's uploads that don't belong to a saved record yet. */
export const getSalespersonUploadsByType = (
  upload_bind_type: string,
  upload_type_name: string,
): Promise<UploadImageRecord[]> =>
  withCompanyDB((db) => {
    const upload_salesperson_id = activeSalesperson();
    return db
      .from('salesperson_upload_v2')
      .where({ upload_salesperson_id, upload_bind_type, upload_type_name, upload_bind_id: NOT_AVAILABLE })
      .all()
      .map((row) => toUploadRecord(row, upload_salesperson_id));
  }, []);

export const getSalespersonUploadsById = (
  bindId: string | null | undefined,
  upload_type_name: string,
): Promise<UploadImageRecord[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('salesperson_upload_v2')
        .where({ upload_bind_id: ownerOf(bindId), upload_type_name })
        .all()
        .map((row) => toUploadRecord(row, row.upload_salesperson_id)),
    [],
  );

/** Returns a list with the salesperson's latest photo, for a type if given, or else for a record. */
export const getNewlyAddedPhoto = (
  upload_bind_id?: string | null,
  upload_bind_type?: string | null,
): Promise<UploadImageRecord[]> =>
  withCompanyDB((db) => {
    if (!upload_bind_id && !upload_bind_type) return [];
    const upload_salesperson_id = activeSalesperson();
    return db
      .from('salesperson_upload_v2')
      .where({ upload_salesperson_id })
      .where(upload_bind_type ? { upload_bind_type } : { upload_bind_id: ownerOf(upload_bind_id) })
      .sort('taken_date', 'down')
      .limit(1)
      .all()
      .map((row) => toUploadRecord(row, upload_salesperson_id));
  }, []);

export const getNumberOfUploads = (
  bindId: string | null | undefined,
  upload_bind_type: string,
): Promise<number> =>
  withCompanyDB(
    (db) =>
      db
        .from('salesperson_upload_v2')
        .where({ upload_bind_id: ownerOf(bindId), upload_bind_type })
        .count(),
    0,
  );

/** Attachment types offered by the company. */
export const getUploadTypenameList = (): Promise<Row<'salesperson_upload_type'>[]> =>
  withCompanyDB((db) => db.from('salesperson_upload_type').where({ type_status: 1 }).all(), []);

/** Returns the salesperson's own photos and files that haven't been sent yet, in the format of the request. */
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
