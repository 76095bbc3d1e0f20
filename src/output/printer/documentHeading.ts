import { CASH, CONSIGNMENT, CREDIT, DORDER, INVOICE, QUOTATION } from '@/foundation/constants/values';
import { OK } from '@/foundation/helper/values';
import { flags } from '@/foundation/state/flags';

const HEADINGS: Readonly<Record<string, string>> = {
  [INVOICE]: 'Invoice',
  [CASH]: 'Cash Sales',
  [CONSIGNMENT]: 'Consignment',
  [CREDIT]: 'Credit Note',
  [DORDER]: 'Delivery Order',
  [QUOTATION]: 'Quotation',
};

/** What receipts call a document; a company may have its own word for quotations. */
export const documentHeading = (type: string): string =>
  type === QUOTATION && OK(flags.app_quot_name)
    ? String(flags.app_quot_name)
    : (HEADINGS[type] ?? 'Sales Order');
