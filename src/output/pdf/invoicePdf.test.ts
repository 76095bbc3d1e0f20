/*
 * Checks the invoice PDF from the JSON text of a back office page to the finished HTML and file
 * name, and that unusable texts yield no invoice. The sample texts contain markup, placeholders
 * and replacement patterns, which must come out as ordinary text.
 */
import { expect, it } from 'vitest';
import { unescapeHtml } from '@/foundation/helper/html';
import { runtime } from '@/foundation/state/flags';
import { invoicePdf, readInvoice } from './invoicePdf';

/**
 * Phone, fax and website are empty here, so the PDF must show "N/A" for them.
 */
const company = {
  ...{ name: 'Seri Maju', sub_name: '', address: '1 Jalan Besar', zipcode: '', city: '', state: '' },
  ...{ phone: '', fax: '', email: 'a@seri.example', website: '', extra: '', doc_title: '' },
};
/**
 * The keys 7 and 9 are not row numbers: the rows must still be counted 1 and 2. The second address
 * line is absent and must leave an empty paragraph.
 */
const page = {
  invoice: [
    {
      cust_company_name: 'A<B & 绿茶 @total $&',
      cust_code: 'C1',
      invoice_code: 'IV-000 1/3',
      invoice_formatted_date: '5 March 2026',
      invoice_amount: '1,234.50',
      billing_address1: '7 @address',
      billing_address3: '<script>x</script>',
      termcode: '30 DAYS',
    },
  ],
  details: {
    7: { item_code: 'T1', item_name: 'Tea <5g>', quantity: 3, uom: 'PKT', item_price: 400, discount: 0 },
    9: { item_code: 'M2', item_name: 'Mee', quantity: 1, uom: 'CTN', item_price: 34.5, discount: '5%' },
  },
};

it('has the contents of the back office page, with texts escaped', () => {
  const invoice = readInvoice(JSON.stringify(page));
  if (!invoice) throw new Error('No invoice was read');
  const { html, fileName } = invoicePdf(invoice, { type: 'Debit', company, username: 'sales', logo: 'AAAA' });
  // Tags are cut out before the texts are unescaped; the other way round, "<5g>" would be removed
  // as if it were a tag.
  const text = unescapeHtml(html.replace(/<style[\s\S]*<\/style>|<[^>]*>/g, '|')).replace(
    /[|\s]*\|[|\s]*/g,
    '|',
  );

  expect(fileName).toBe('DOC-IV00013');
  expect(html).toContain('base64,AAAA"');
  expect(html).toContain('<p>7 @address</p><p></p><p>&lt;script&gt;');
  expect(text).toContain('|1 Jalan Besar|Tel: N/A Fax: N/A|E-mail: a@seri.example Website: N/A|DEBIT|');
  expect(text).toContain('|A<B & 绿茶 @total $&|');
  expect(text).toContain('|C1|RM|sales|IV-000 1/3|5 March 2026|');
  // The first PDF's text was taken before the currency changes, so the later checks on it still
  // concern that PDF.
  runtime.currency = 'SGD';
  const foreign = invoicePdf(invoice, { type: 'Debit', company, username: 'sales', logo: 'AAAA' }).html;
  expect(foreign).toContain('<td>SGD</td>');
  expect(foreign).toContain('SGD: ONE THOUSAND');
  expect(text).toContain('|1.|T1|Tea <5g>|3 PKT|400|2.|M2|Mee|1 CTN|34.5|5%|');
  expect(text).toContain('ONE THOUSAND TWO HUNDRED THIRTY FOUR AND FIFTY CENTS ONLY|Total Payable|1,234.50|');
});

// In turn: no text, text that isn't JSON, JSON null, a list without the property, an invoice that
// isn't a list, and an empty list.
it.each([undefined, 'loading', 'null', '[]', '{"invoice":"IV-1"}', '{"invoice":[]}'])(
  'finds no invoice in %s',
  (text) => {
    expect(readInvoice(text)).toBeUndefined();
  },
);
