/*
 * Translates document types into receipt titles, preferring the company's own name for quotations
 * when it has one.
 */
import { CASH, CONSIGNMENT, CREDIT, DORDER, INVOICE, QUOTATION } from '@/foundation/constants/values';
import { hasContent } from '@/foundation/helper/values';
import { flags } from '@/foundation/state/flags';

/**
 * Types without an entry are titled "Sales Order", so a new type needs a row here.
 */
const HEADINGS: Readonly<Record<string, string>> = {
  [INVOICE]: 'Invoice',
  [CASH]: 'Cash Sales',
  [CONSIGNMENT]: 'Consignment',
  [CREDIT]: 'Credit Note',
  [DORDER]: 'Delivery Order',
  [QUOTATION]: 'Quotation',
};

/** The title of a document on receipts; companies can rename quotations. */
export const documentHeading = (type: string): string =>
  type === QUOTATION && hasContent(flags.app_quot_name)
    ? String(flags.app_quot_name)
    : (HEADINGS[type] ?? 'Sales Order');
