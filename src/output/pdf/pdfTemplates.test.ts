/*
 * Checks which header `chooseSheets` picks for salesperson 7 and a document of type "sales". The
 * lists have two sheets or none, so each case takes the path for several sheets.
 */
import { expect, it } from 'vitest';
import type { Row } from '@/storage/schema/tables';
import { chooseSheets, NO_TEMPLATES } from './pdfTemplates';

const sheet = (salesperson_id: number, pdf_header: string) =>
  ({ doc_type: 'sales', salesperson_id, cust_code: '', pdf_header }) as Row<'pdf_header_footer'>;

// Salesperson 0 makes a sheet general, as `cust_code` is empty. In the last case such a sheet
// counts, so its empty header replaces "company".
it.each([
  ['none if all are for others', [sheet(3, 'north'), sheet(4, 'south')], ''],
  ['the company’s if all are for other documents', [], 'company'],
  ['their own', [sheet(3, 'north'), sheet(7, 'own')], 'own'],
  ['that of the document type', [sheet(3, 'north'), sheet(0, 'orders')], 'orders'],
  ['none if the back office sends an empty one', [sheet(3, 'north'), sheet(0, '')], ''],
])('chooses the letterhead for a salesperson: %s', (_, sheets, header) => {
  const general = { header: 'company', footer: '', templates: NO_TEMPLATES };
  const chosen = chooseSheets(sheets, { type: 'sales', salesperson: 7, customer: 'C1' }, general);
  expect(chosen.header).toBe(header);
});
