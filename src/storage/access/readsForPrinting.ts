/*
 * Finds the active page rows of a document type and keeps count of how often a document was
 * printed. Counts are stored as one row for a pair of document id and print type. Reading the next
 * number stores nothing, so a print that shows its number must ask for it before the print is
 * counted.
 */
import { activeFile, openCompanyFile } from '../files/activeStore';
import { companyDB } from '../files/companyDB';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Row } from '../schema/tables';

/** Page headers, layouts and print counts. */

type Page = Row<'pdf_header_footer'>;

const pagesFor = (doc_type: string): Page[] =>
  companyDB().from('pdf_header_footer').where({ doc_type, active_status: 1 }).all();

export const v3db_getPdfImage = (documentKind: string | number): Page | undefined =>
  pagesFor(String(documentKind))[0];

/** A single page applies to everyone; if there are several, only the salesperson's own one does. */
export const v3db_getBluetoothPdfImage = (documentType: string): Page | undefined => {
  const pages = pagesFor(`bt_${documentType}`);
  if (pages.length === 1) return pages[0];
  return pages.find((page) => page.salesperson_id === activeSalesperson());
};

export const v3db_getBTPrintLayouts = (): Row<'btprinterlayout'>[] =>
  companyDB().from('btprinterlayout').all();

const countOf = (db: CompanyStore, document_id: string, print_type: string): Row<'printcount'> | undefined =>
  db.from('printcount').where({ document_id, print_type }).first();

/**
 * Without a row the number is 1; a stored count of 1 gives 2.
 */
export const nextPrint = (db: CompanyStore, documentId: string, printType: string): number => {
  const counted = countOf(db, documentId, printType);
  return counted ? (counted.print_count || 1) + 1 : 1;
};

const freeId = (db: CompanyStore): string => {
  let id = Date.now();
  // Two rows created in the same millisecond would share an id, and the second upsert would land
  // on the other document's count. Counting up finds the next free one.
  while (db.get('printcount', String(id))) id += 1;
  return String(id);
};

/**
 * There is no await between reading the old count and writing the new one, so two calls can't both
 * store the same number.
 */
export const countPrint = (db: CompanyStore, document_id: string, print_type: string): void => {
  const counted = countOf(db, document_id, print_type);
  // An existing row keeps its id, so it is updated and no second row appears for the pair.
  db.upsert('printcount', {
    random_id: counted?.random_id ?? freeId(db),
    document_id,
    print_type,
    print_count: (counted?.print_count ?? 0) + 1,
  });
};

/** The number of the document's next print, starting at 1. */
export const v3db_getPrintCount = (documentId: string, printType: string): number =>
  nextPrint(companyDB(), documentId, printType);

/** Rejects if the print can't be counted. */
export const v3db_incrementPrintCountAsync = async (documentId: string, printType: string): Promise<void> =>
  countPrint(await openCompanyFile(activeFile()), documentId, printType);
