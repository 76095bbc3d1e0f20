import { NOT_AVAILABLE, YES } from '@/foundation/constants/values';
import { getFormattedDateTime } from '@/foundation/helper/dateTexts';
import { getTakenPhotoFilename } from '@/foundation/helper/paths';
import { runtime } from '@/foundation/state/flags';
import { uploadSingleImage } from '@/server/action/uploads';
import { signDocuments } from '@/server/pages/documents';
import { isOne } from '@/server/verdicts';
import { activeCompany } from '@/storage/files/companyList';
import type { DetailedDocument } from './DocDetails';

const SIGNATURE = 'SIGNATURE';
/** Stands for the customer, who is no salesperson. */
const CUSTOMER = '9999';

/** Sends the signature, then confirms the document at the office; answers what failed. */
export const confirmDocument = async (
  { code = '', type = '' }: DetailedDocument,
  base64data: string,
): Promise<'not_uploaded' | 'not_confirmed' | undefined> => {
  const approver = String(runtime.username ?? '');
  const company = activeCompany();
  const signature = {
    salesperson_id: CUSTOMER,
    filename: `${getTakenPhotoFilename()}signature.png`,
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
  return isOne(reply?.updated) ? undefined : 'not_confirmed';
};
