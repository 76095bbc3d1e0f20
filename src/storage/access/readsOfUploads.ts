import { NOT_AVAILABLE } from '@/foundation/constants/values';
import { among } from '../engine/conditions';
import { companyDB } from '../files/companyDB';
import { activeSalesperson } from '../files/companyList';
import { toUploadRecord, type UploadRecord } from '../readers/uploadRecord';

/**
 * The photos and files of one type that belong to a document, payment or visit; with `unbound`,
 * those whose owner has no id yet.
 */
export const v3db_getAttachmentById = (
  bindId: string | null = '',
  typeName = '',
  unbound = false,
): UploadRecord[] => {
  const owners = unbound ? [NOT_AVAILABLE, ''] : [bindId?.trim() ? bindId : NOT_AVAILABLE];
  return companyDB()
    .from('salesperson_upload_v2')
    .where({ upload_type_name: typeName })
    .where(among('upload_bind_id', owners))
    .all()
    .map((row) => toUploadRecord(row, activeSalesperson()));
};
