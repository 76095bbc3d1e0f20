/*
 * Checks the texts that four dashboard helpers produce: page addresses, warehouse selections,
 * statement addresses and the PDF of a delivery.
 */
import { expect, test } from 'vitest';
import { deliveryPdf } from './delivery/deliveryPdf';
import { withWarehouse } from './reports/withWarehouse';
import { configuredAddress } from './serverPages/configuredAddress';
import { statementAddress } from './transferred/statementAddress';

// An address that ends in `client=` gets the encoded company and the user as well, one that ends
// in `userId=` gets only the user, and others stay as they are.
test.each([
  ['https://x.test/?a=1&client=', 'https://x.test/?a=1&client=my%20co&userId=7'],
  ['https://x.test/?userId=', 'https://x.test/?userId=7'],
  ['https://x.test/', 'https://x.test/'],
  ['', ''],
])('opens the configured page %s at %s', (link, address) => {
  expect(configuredAddress(link, 'my co', 7)).toBe(address);
});

// "W10" contains "W1" as text but is another warehouse, so codes must be compared whole. One that
// is already selected isn't added twice.
test.each([
  ['', 'W1', 'W1'],
  ['W10', 'W1', 'W10,W1'],
  ['W10,W1', 'W1', 'W10,W1'],
])('with warehouses "%s" selected, adding %s gives "%s"', (chosen, code, all) => {
  expect(withWarehouse(chosen, code)).toBe(all);
});

// Only a web address counts as a statement. Paths and `file:` addresses on the device must give
// `undefined`, and the line break at the end is dropped.
test.each([
  ['statement_id:https://x.test/a.pdf\n', 'https://x.test/a.pdf'],
  ['statement_id:/data/app/company.db', undefined],
  ['statement_id:file:///data/app/company.db', undefined],
  ['statement_id:', undefined],
  ['anything else', undefined],
])('%j contains the statement address %s', (message, address) => {
  expect(statementAddress(message)).toBe(address);
});

test('the PDF of a delivery shows its photos in order and escapes its texts', () => {
  const encoded = (text: string): string => Buffer.from(text).toString('base64');
  const company = { name: '美好 Co', sub_name: '', city: 'KL' };
  const { html, fileName } = deliveryPdf(
    JSON.stringify({
      job_id: 1234,
      job_status: 'On "$&" way',
      job_status_color: '#fff',
      customer_name: 'A<B',
      image: ['https://x.test/?a=1', 'b.png'],
    }),
    {
      template: {
        pdf_content: encoded(
          '@client,@city|@job_status_color @job_status|@customer_name@rider_name|@image_row',
        ),
        pdf_content_row: encoded('<img src="@image_link">'),
      },
      company: company as never,
      companyCode: 'abc',
      logo: '',
    },
  );
  expect(html).toBe(
    '美好 Co,KL|#fff On &quot;$&amp;&quot; way|A&lt;B|<img src="https://x.test/?a=1"><img src="b.png">',
  );
  expect(fileName).toBe('ABC-1234');
});
