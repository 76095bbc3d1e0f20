import { config } from '@/config';
import type { OrderListObj } from '@/documents/records';
import { isObject } from '@/foundation/TypeChecks';
import { readFileAsBase64 } from '@/platform/files';
import { uploadOrderPdf } from '@/server/action/uploads';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';

/** A document's PDF at the office, and the link under which the customer signs it there. */

type DocumentIds = Pick<OrderListObj, 'order_id' | 'cust_code'>;

/** What both the upload and the link say, in this order. */
const namesOf = ({ order_id, cust_code }: DocumentIds, isSelfOrder: boolean) => ({
  salesperson_id: activeSalesperson(),
  client: activeCompany(),
  cust_code: isSelfOrder ? cust_code : '',
  order_id,
});

/** Whether the office has it. */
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
