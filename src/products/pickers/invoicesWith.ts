import { isSameCode } from '@/foundation/helper/isSameCode';
import type { OutstandingInvoice } from '@/server/rest/replies';

/** Returns the invoices that contain the product, without their other lines. */
export const invoicesWith = (
  product_code: string,
  invoices: readonly OutstandingInvoice[],
): OutstandingInvoice[] =>
  invoices
    .map((invoice) => ({
      ...invoice,
      invoice_details: invoice.invoice_details.filter(({ item_code }) => isSameCode(item_code, product_code)),
    }))
    .filter(({ invoice_details }) => invoice_details.length > 0);
