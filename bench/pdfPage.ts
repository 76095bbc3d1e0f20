/*
 * Builds a sales order of 300 lines in a company file, saves it, and times its conversion to a PDF
 * five times. The settings, the document type and the customer are stored first, then the cart is
 * filled and saved. The raw times go back to the caller, which picks the median.
 */
import { v3db_insertPref } from '@/api/preferences';
import { from_store } from '@/documents/loadDocument';
import { newDocument } from '@/documents/newDocument';
import { HEADER, product, soldLine } from '@/documents/testCompany';
import { SALES } from '@/foundation/constants/values';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { convert } from '@/output/pdf/convert';
import { documentPdf } from '@/output/pdf/documentPdf';
import { deviceStore } from '@/platform/deviceStore';
import { activeFile, openCompanyFile } from '@/storage/files/activeStore';
import { timeOf } from './measure';

/** Runs in a browser: converts a saved order of 300 lines to a PDF. */

const ROUNDS = 5;

export const measure = async (): Promise<number[]> => {
  currentLanguage.setLang('en');
  deviceStore.set('api', 'bench');
  deviceStore.set('salesperson_id', '7');
  const db = await openCompanyFile(activeFile());
  setDocumentType(SALES);
  db.upsert('doc_id', { loginId: 7, doc_suffix: 'KL', server_device_id: '1', so_prefix: 'SO-1' });
  db.upsert('customer_table', { cust_code: 'C1', cust_id: 1, cust_company_name: 'Bench' });
  for (const [key, value] of Object.entries({ cust_code: 'C1', cust_id: '1' })) v3db_insertPref(key, value);
  const cart = newDocument(db, SALES);
  db.write(() => {
    for (let line = 1; line <= 300; line += 1) {
      const code = `PRODUCT${line}`;
      db.upsert('product_table', product(code));
      cart.put({ ...soldLine(code, line, 1.25), sub_total: line * 1.25 });
    }
  });
  const number = String(await cart.save(HEADER));
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    // The order is read from the database again in each round, so loading it is part of the
    // measured time.
    const create = async () => {
      const document = from_store(db, number);
      // Without this, a failed save would surface as an obscure error in the conversion or as a
      // time for nothing.
      if (!document) throw new Error('The order was not saved');
      await convert(await documentPdf(db, { document, type: SALES }));
    };
    times.push(await timeOf(create));
  }
  return times;
};
