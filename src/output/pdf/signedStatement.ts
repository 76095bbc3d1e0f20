import { isObject } from '@/foundation/TypeChecks';
import { readFileAsBase64 } from '@/platform/files';
import { uploadSignedDocument } from '@/server/action/uploads';
import { activeCustomerCode } from '@/storage/files/companyList';

export interface SignedPeriod {
  readonly dateFrom: string;
  readonly dateTo: string;
}

/** Inserts the signature, and reveals the parts that only a signed statement shows. */
export const withSignature = (html: string, signature: string): string =>
  html.replaceAll('display:none;', '').replaceAll('@signature', () => signature);

/** Returns whether the upload succeeded. */
export const sendStatement = async (path: string, { dateFrom, dateTo }: SignedPeriod): Promise<boolean> => {
  const file = await readFileAsBase64(path);
  if (!file) return false;
  const reply = await uploadSignedDocument({
    file,
    cust_code: activeCustomerCode(),
    date_from: dateFrom,
    date_to: dateTo,
  });
  return isObject(reply) && reply.status === true;
};
