/*
 * Checks what `customerRequest` sends: numbers without separators, joined address lines, and the
 * choice between the two addresses.
 */
import { expect, test } from 'vitest';
import { customerRequest, EMPTY_FORM } from './customerForm';

const FORM = {
  ...EMPTY_FORM,
  cust_company_name: 'Kedai Baru',
  credit_limit: '12,345.00',
  billing_address1: '1 Jalan Besar',
  billing_city: 'Ipoh',
  billing_zipcode: '30000',
  shipping_city: 'Taiping',
};
const asker = { staff_code: 'S1', name: 'Aminah', salesperson_id: 7 };

test('sends plain numbers, and each address as one line', () => {
  // Empty parts still add their blank: without a state, two blanks stand between 30000 and
  // MALAYSIA. The blanks are part of the expected text.
  expect(customerRequest(FORM, false, asker)).toMatchObject({
    credit_limit: 12345,
    billing_address: '1 Jalan Besar Ipoh 30000  MALAYSIA',
    shipping_address: ' Taiping   MALAYSIA',
    salesman: 'Aminah',
  });
  expect(customerRequest(EMPTY_FORM, false, asker).credit_limit).toBe(0);
});

test('uses the billing address for shipping if chosen, whatever else was entered', () => {
  const sent = customerRequest(FORM, true, asker);
  // The form has Taiping here, which must give way to Ipoh.
  expect(sent.shipping_city).toBe('Ipoh');
  expect(sent.shipping_address).toBe(sent.billing_address);
});
