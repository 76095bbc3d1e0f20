/*
 * Runs one stock transfer through a whole template and compares the resulting HTML and file name.
 * The template is kept as plain text and encoded to Base64 just before the call. It mixes
 * transfer, row and numbered placeholders, so one expected string covers them together.
 */
import { expect, test } from 'vitest';
import { openTestCompany, product } from '@/documents/testCompany';
import { tables } from '@/storage/schema/tables';
import { stockTransferPdf } from './stockTransferPdf';

const encoded = (text: string): string => Buffer.from(text).toString('base64');

const template = {
  ...Object.fromEntries(Object.keys(tables.pdf_header_footer.fields).map((field) => [field, null])),
  pdf_content:
    '@st_code @st_date @grand_qty @username|@0.product_name|@1.product_code|@total|@cust_code|<i data-from_location hidden>@from_location</i><i data-note hidden></i>|@fixedBody',
  fixed_content_body: '<b>@item_rows</b>',
  pdf_content_row: '@index_counter. @product_code @product_desc @quantity;',
};

test("fills the office's template with the valid lines of a stock transfer", async () => {
  const db = await openTestCompany();
  db.upsert('product_table', { ...product('RICE'), product_desc: '<script>5 kg' });
  const line = { product_code: 'RICE', product_name: 'Rice', quantity: 2, cancel_status: '0' };
  const { html, fileName } = stockTransferPdf(
    db,
    {
      st_code: 'ST/../7',
      st_date: '2024-03-03 9:5:7',
      from_location: 'W1',
      note: '',
      total: 0,
      cust_code: '',
      details: [{ ...line, cancel_status: 1 }, line, { ...line, product_code: 'NEW', quantity: '1.5' }],
    },
    {
      template: Object.fromEntries(
        Object.entries(template).map(([field, text]) => [field, text && encoded(text)]),
      ) as never,
      login: { username: 'mei' } as never,
      header: 'x',
      footer: 'x',
    },
  );
  expect(html).toBe(
    'ST/../7 03/03/2024 3.5 mei||RICE|||<i >W1</i><i data-note hidden></i>|<b>1. RICE &lt;script&gt;5 kg 2;2. NEW  1.5;</b>',
  );
  expect(fileName).toBe('StockTransfer_ST____7');
});
