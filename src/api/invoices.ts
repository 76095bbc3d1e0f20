/*
 * Turns the server's invoice records into rows of `invoice_table`. A reply that is already at hand
 * and a download of its own both end in the same writer, so the column mapping has to be changed
 * in one place only.
 */
import { REQ_INVOICE } from '@/foundation/constants/endpoints';
import { TBL_INVOICE } from '@/foundation/constants/tables';
import { DEFAULT_DOWNLOAD_DATE } from '@/foundation/constants/values';
import { by, byAction, listIn } from '@/server/sync/catalogue/parts';
import { dataSet } from '@/server/sync/dataSet';
import { alone } from '@/server/sync/downloads';
import { inResult, intoActiveDB, writerOf } from '@/server/writers/writer';
import { code, each, now, number, rowOf, text, whole } from '@/storage/access/rows/recordColumns';

/** Stores the customers' invoices for `getCustomerInvoiceDataByCustCode`. */

const storeInvoices = writerOf(
  'invoice_table',
  rowOf<'invoice_table'>({
    invoice_id: whole,
    invoice_code: code,
    ...each(text, 'cust_code', 'invoice_date', 'cancelled'),
    ...each(number, 'invoice_amount', 'outstanding'),
    updated_at: now,
  }),
);

/**
 * For a reply that has already arrived; its records are expected under `invoiceList`, as in the
 * download below.
 */
export const insertInvoiceList = intoActiveDB(storeInvoices, inResult('invoiceList'));

/**
 * The requested date decides the spelling: the default date sends the salesperson as
 * `salespersonId`, any other date as `salespersonid`.
 */
export const downloadInvoiceList = alone(
  dataSet({
    label: 'dwn_opt_6',
    // The server uses two spellings of this field.
    request: byAction(REQ_INVOICE, ({ own, date }) => ({
      [date === DEFAULT_DOWNLOAD_DATE ? 'salespersonId' : 'salespersonid']: own,
      date,
    })),
    rowsIn: listIn('invoiceList'),
    store: by(storeInvoices),
    log: TBL_INVOICE,
  }),
);
