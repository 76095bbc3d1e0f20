import { config } from '@/config';
import type { OrderListObj } from '@/documents/records';
import { isObject } from '@/foundation/TypeChecks';
import { readFileAsBase64 } from '@/platform/files';
import { uploadOrderPdf } from '@/server/action/uploads';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';

/** Uploads a document's PDF, and builds the link where the customer signs it. */

type DocumentIds = Pick<OrderListObj, 'order_id' | 'cust_code'>;

/** The parameters that the upload and the link share. Their order is fixed. */
const namesOf = ({ order_id, cust_code }: DocumentIds, isSelfOrder: boolean) => ({
  salesperson_id: activeSalesperson(),
  client: activeCompany(),
  cust_code: isSelfOrder ? cust_code : '',
  order_id,
});

/** Returns whether the upload succeeded. */
export const sendOrderPdf = async (
  document: DocumentIds,
  { path, html }: { path: string; html: string },
  isSelfOrder: boolean,
): Promise<boolean> => {
  const file = await readFileAsBase64(path);
  if (!file) return false;
  const reply = await uploadOrderPdf({ ...namesOf(document, isSelfOrder), file, html_content: html });
  return isObject(reply) && reply.status === true;
};

export const signingLink = (document: DocumentIds, isSelfOrder: boolean): string =>
  `${config.signatureAddress}?data=${encodeURIComponent(JSON.stringify(namesOf(document, isSelfOrder)))}`;
