/*
 * Checks which templates `templatesOfType` offers, using an empty company database filled with one
 * row per case.
 */
import { expect, test } from 'vitest';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { templatesOfType } from './optionPickers';

test('offers the templates of a document type that are general or for this salesperson', async () => {
  const db = await openEmptyCompany();
  const template = { parent_doc_type: 'invoice', active_status: 1, salesperson_id: 0 };
  db.upsert('pdf_header_footer', [
    { ...template, id: 1, doc_type: 'invoice' },
    { ...template, id: 2, doc_type: 'Short' },
    { ...template, id: 3, doc_type: 'of seven', salesperson_id: 7 },
    { ...template, id: 4, doc_type: 'of eight', salesperson_id: 8 },
    { ...template, id: 5, doc_type: 'old', active_status: 0 },
    { ...template, id: 6, doc_type: 'invoice_SelfOrder' },
    { ...template, id: 7, doc_type: 'sales' },
    { ...template, id: 8, doc_type: 'of sales', parent_doc_type: 'sales' },
  ]);
  // Rows 4 to 8 each break one rule: another salesperson, inactive, a self-order name, the name of
  // another document type, and another parent type. The names come back in capitals.
  expect(templatesOfType(db, 'invoice', 7)).toEqual(['INVOICE', 'SHORT', 'OF SEVEN']);
});
