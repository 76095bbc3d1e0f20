import { NOT_AVAILABLE, YES } from '@/foundation/constants/values';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { getTakenPhotoFilename } from '@/foundation/helper/paths';
import { runtime } from '@/foundation/state/flags';
import { uploadSingleImage } from '@/server/action/uploads';
import { signDocuments } from '@/server/pages/documents';
import { isOne } from '@/server/replyFlags';
import { releaseNumber, reservedNumber } from '@/storage/access/reservedNumber';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import type { DetailedDocument } from './DocDetails';

const SIGNATURE = 'SIGNATURE';
/** The id for customers, who aren't salespeople. */
const CUSTOMER = '9999';

/**
 * Uploads the signature, then confirms the document at the back office. Returns the step that failed, if any.
 */
export const confirmDocument = async (
  { code = '', type = '' }: DetailedDocument,
  base64data: string,
): Promise<'not_uploaded' | 'not_confirmed' | undefined> => {
  const approver = String(runtime.username ?? '');
  const company = activeCompany();
  const db = companyDB();
  const key = `@signature:${type}:${code}`;
  // If the reply was lost and the customer signs again, the same file name replaces the first signature.
  const filename = reservedNumber(
    db,
    activeSalesperson(),
    key,
    () => `${getTakenPhotoFilename()}signature.png`,
  );
  const signature = {
    salesperson_id: CUSTOMER,
    filename,
    base64data,
    taken_time: getFormattedDateTime(new Date()),
    location: NOT_AVAILABLE,
    remark: approver,
    type_name: SIGNATURE,
    bind_id: code,
    bind_type: SIGNATURE,
  };
  if ((await uploadSingleImage(signature, company)) !== YES) return 'not_uploaded';
  const reply = await signDocuments([{ type, code }], approver, company);
  if (!isOne(reply?.updated)) return 'not_confirmed';
  releaseNumber(db, key, filename);
  return undefined;
};
