/*
 * Runs the creation of customers against a test office and the local database, with delayed or
 * lost requests and with dialogs that are answered by tapping. The last test follows a new
 * customer through an order that is sent after the office changed the code. The office is shared,
 * so each test selects its company first and uses customer names of its own.
 */
import { afterAll, expect, it } from 'vitest';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_ORDER, INVOICE } from '@/foundation/constants/values';
import { tapInDialog } from '@/platform/testDialogs';
import { openTestOffice, workFor } from '@/server/testOffice';
import { contains } from '@/storage/engine/conditions';
import { companyDB } from '@/storage/files/companyDB';
import type { Customer } from '@/storage/schema/tables';
import { EMPTY_FORM } from './customerForm';

/**
 * The office is opened before the modules below are loaded. Static imports would run ahead of this
 * line, hence the dynamic ones.
 */
const office = await openTestOffice();
const { createCustomer } = await import('./createCustomer');
const { customersToList } = await import('../customerList');
const { keepCustomerUnder } = await import('@/documents/chosenCustomer');
const { newDocument } = await import('@/documents/newDocument');
const { HEADER, soldLine } = await import('@/documents/testCompany');
const { send } = await import('@/outbox/send');
const { v3api_getCustomerListBySalesman } = await import('@/server/rest/customerLists');

afterAll(office.close);

const form = { ...EMPTY_FORM, cust_company_name: 'Kedai Baru' };
/**
 * Calls `companyDB` anew each time, so it looks in the company that is active at that moment.
 */
const isHere = () => companyDB().from('customer_table').where({ cust_company_name: 'Kedai Baru' }).exists();

it('does not store a new customer in another company that the user switched to meanwhile', async () => {
  await workFor('serimaju', '2');
  // The delay keeps the request under way while the company is switched.
  await office.misbehave({ match: 'POST mobile/customer', do: 'delay', ms: 100 });
  const creating = createCustomer(form, true);
  await workFor('KinabaluHW', '2');
  expect(await creating).toBe(false);
  expect(isHere()).toBe(false);

  // The same form works once the company stays the same, so the refusal above came from the switch
  // and not from the data.
  expect(await createCustomer(form, true)).toBe(true);
  expect(isHere()).toBe(true);
});

const create = (cust_company_name: string) => createCustomer({ ...EMPTY_FORM, cust_company_name }, true);
/**
 * Counts instead of checking for existence, because a customer that was created twice would
 * otherwise go unnoticed.
 */
const countOf = (name: string) =>
  companyDB().from('customer_table').where(contains('cust_company_name', name)).count();

// When the reply is lost, the office already has the customer, so the retry leads to an offer to
// use it. When the request is lost, the scripted search reply names no customer, and the retry
// creates it without that question.
it.each([
  {
    lost: 'the reply',
    name: 'Kedai Senja ',
    faults: [{ do: 'dropAfter' }],
    pressed: ['RETRY', 'USE THIS CUSTOMER'],
  },
  {
    lost: 'the request',
    name: 'Kedai Subuh',
    faults: [{ do: 'dropBefore' }, { match: 'mobile/customer/search', do: 'answer', reply: { result: 1 } }],
    pressed: ['RETRY'],
  },
] as const)('creates a customer once after losing $lost', async ({ name, faults, pressed }) => {
  await workFor('serimaju', '2');
  // A fault's own `match` replaces the default because it is spread last. This is how the second
  // fault of the lost request applies to the search.
  await office.misbehave(...faults.map((fault) => ({ match: 'POST mobile/customer', ...fault })));
  // Not awaited yet, since it settles only after the dialogs below are answered.
  const creating = create(name);
  for (const button of pressed) await tapInDialog(button);
  expect(await creating).toBe(true);
  expect(countOf(name)).toBe(1);
});

it('remembers a customer without a reply while others are created', async () => {
  await workFor('serimaju', '2');
  // The office has handled the request, but the device never learns of it.
  await office.misbehave({ match: 'POST mobile/customer', do: 'dropAfter' });
  const creating = create('Kedai Malam');
  await tapInDialog('CANCEL');
  expect(await creating).toBe(false);
  expect(await create('Kedai Siang')).toBe(true);

  // Written in capitals to show that the earlier attempt is recognised regardless of case, even
  // with another customer created in between. The count of 1 proves that no second one was stored.
  const again = create('KEDAI MALAM');
  await tapInDialog('USE THIS CUSTOMER');
  expect(await again).toBe(true);
  expect(countOf('Kedai Malam')).toBe(1);
});

it('sends the shipping address in capitals, and the billing address as typed', async () => {
  await workFor('serimaju', '2');
  const typed = { cust_company_name: 'Kedai Lama', billing_city: 'Ipoh', shipping_city: 'Taiping' };
  // False keeps the shipping address apart from the billing one, so that the two can differ in
  // their capitals.
  expect(await createCustomer({ ...EMPTY_FORM, ...typed }, false)).toBe(true);
  const customer = companyDB().from('customer_table').where({ cust_company_name: 'Kedai Lama' }).first();
  expect(customer).toMatchObject({ billing_city: 'Ipoh', shipping_city: 'TAIPING' });
});

it('sends an order for a new customer under the code that the office gives later', async () => {
  await workFor('serimaju', '2');
  const db = companyDB();
  const prefixes = { inv_prefix: 'INV-1', cn_prefix: 'CN-1', do_prefix: 'DO-1' };
  db.upsert('doc_id', { loginId: 2, ...prefixes, doc_suffix: 'A', server_device_id: '7' });
  const name = 'Kedai Pagi';
  expect(await createCustomer({ ...EMPTY_FORM, cust_company_name: name }, true)).toBe(true);
  // This is a query and not its result. It runs here and again after the list was fetched, when it
  // gives the new code.
  const created = customersToList(db).where({ cust_company_name: name });
  const [{ cust_id, cust_code }] = created.all() as [Customer];
  const customer = { cust_id: String(cust_id), cust_code, cust_name: name };
  const noBranch = { branch_id: '', branch_code: '', branch_name: '' };
  // Keeps the customer under the code from its creation, which is outdated by the time the order
  // is finally sent.
  keepCustomerUnder(db, 2, documentKeysOf(INVOICE, ADD_ORDER), { ...customer, ...noBranch });
  const cart = newDocument(db, INVOICE);
  cart.put(soldLine('TEA', 2, 5));
  const id = String(await cart.save(HEADER, { makeDeliveryOrder: true }));
  await send(db, 'document', id, 'draft');

  // The code changes between the draft and the final sending. Fetching the list brings it to the
  // device, so the order has to pick it up from there.
  await office.change('serimaju', 'customers', cust_code, { cust_code: '300-K009' });
  await v3api_getCustomerListBySalesman();
  expect(created.pick('cust_code')).toEqual([{ cust_code: '300-K009' }]);
  expect(await send(db, 'document', id)).toMatchObject({ isTaken: true });
  const received = await office.received('transfer_order');
  // Two objects are expected because the invoice was saved together with a delivery order, and
  // both must carry the new code.
  expect(received.map(({ object }) => object.cust_code)).toEqual(['300-K009', '300-K009']);
});
